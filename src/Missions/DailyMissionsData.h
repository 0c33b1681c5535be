#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "SaveData/Records/DailyMission.h"

#include <QString>

#include <functional>

namespace Pelmora {

struct MissionRewardData
{
    Pelmora::MissionRewardType MissionRewardType = Pelmora::MissionRewardType::Gems;
    QString Title; // text key of its name
    QString Icon;
    FIELDS(MissionRewardType, Title, Icon)
};

// The possible contents of the chest for completing a week's missions.
struct WeeklyReward
{
    QList<MissionReward> MissionRewards;
    FIELDS(MissionRewards)
};

// All available missions: assets/Settings/Missions.json.
struct DailyMissionsData
{
    QList<DailyMission> dailyMissions;
    QList<MissionRewardData> missionRewards;
    QList<WeeklyReward> weeklyRewards;
    FIELDS(dailyMissions, missionRewards, weeklyRewards)

    QList<DailyMission> InitializeMissions() const; // a new set; also counts it in the save
    QList<DailyMission> GenerateFTUEMissions() const;
    QList<DailyMission> GenerateRandomMission(int missionCount) const; // never two of the same type
    // Replaces missions that haven't been started and that the player can't do in this language or at this level.
    // Returns false if there are none.
    bool ReplaceImpossible(QList<DailyMission> &missions) const;
    MissionRewardData GetMissionRewardDataByType(MissionRewardType type) const;
    WeeklyReward GetWeeklyReward() const;
};

// The currency of a mission's reward; empty if it isn't stored in the wallet.
QString missionRewardCurrency(MissionRewardType type);

// Whether the player can play an event game, and how to open it. Each game sets its functions at start-up. Until then
// it is locked.
struct EventGameLocks
{
    static inline std::function<bool()> IsTrelluneLocked;
    static inline std::function<bool()> IsSeltraneLocked;
    // Whether its events last long enough for a goal, given the time left in the week.
    using HasRoom = std::function<bool(const RequiredAchievement &goal, TimeSpan timeLeft)>;
    static inline HasRoom TrelluneHasRoom;
    static inline HasRoom SeltraneHasRoom;
    static inline std::function<void()> OpenTrellune;
    static inline std::function<void()> OpenSeltrane;
};

} // namespace Pelmora
