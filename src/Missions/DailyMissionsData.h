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
    QString Title; // key of its name
    QString Icon;
    FIELDS(MissionRewardType, Title, Icon)
};

// What may be in the chest for a whole week of missions.
struct WeeklyReward
{
    QList<MissionReward> MissionRewards;
    FIELDS(MissionRewards)
};

// The missions to draw from: assets/Settings/Missions.json.
struct DailyMissionsData
{
    QList<DailyMission> dailyMissions;
    QList<MissionRewardData> missionRewards;
    QList<WeeklyReward> weeklyRewards;
    FIELDS(dailyMissions, missionRewards, weeklyRewards)

    QList<DailyMission> InitializeMissions() const; // a new set; counts it in the save data
    QList<DailyMission> GenerateFTUEMissions() const;
    QList<DailyMission> GenerateRandomMission(int missionCount) const; // at most one of a kind
    // Puts others in place of those that the player can't do, in this language or on his level, and that have not
    // begun. False: there are none.
    bool ReplaceImpossible(QList<DailyMission> &missions) const;
    MissionRewardData GetMissionRewardDataByType(MissionRewardType type) const;
    WeeklyReward GetWeeklyReward() const;
};

// The currency that a mission pays in; empty for one that no wallet knows.
QString missionRewardCurrency(MissionRewardType type);

// Whether the player can play an event game, and the way there. Each game fills in its own at start-up; one that did
// not is locked.
struct EventGameLocks
{
    static inline std::function<bool()> IsTrelluneLocked;
    static inline std::function<bool()> IsSeltraneLocked;
    // Whether its events leave room for a goal in the time that is left.
    using HasRoom = std::function<bool(const RequiredAchievement &goal, TimeSpan timeLeft)>;
    static inline HasRoom TrelluneHasRoom;
    static inline HasRoom SeltraneHasRoom;
    static inline std::function<void()> OpenTrellune;
    static inline std::function<void()> OpenSeltrane;
};

} // namespace Pelmora
