#pragma once

#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Missions/DailyMissionsData.h"

#include <QObject>

namespace Pelmora {

// The missions of the week. Features report what players do with reportMission().
class DailyMissionsManager : public QObject, public Service<DailyMissionsManager>
{
    Q_OBJECT

public:
    static constexpr int PlayerLevelToUnlockFeature = 2;

    // Creates new missions once the game has started, and on Mondays.
    explicit DailyMissionsManager(QObject *parent = nullptr);

    DailyMissionsData dailyMissionsData;

    void OnDailyMissionCompleted(AchievementType achievementType, int progress);

    void EnableProgressNotification(const DailyMission &mission) { emit OnProgressNotification(mission); }

    QString GetMissionName(const DailyMission &mission) const;
    MissionRewardData GetMissionRewardDataByType(MissionRewardType type) const
    {
        return dailyMissionsData.GetMissionRewardDataByType(type);
    }
    WeeklyReward GetWeeklyReward() const { return dailyMissionsData.GetWeeklyReward(); } // random at each call

    bool CanEnableTutorial() const; // whether the first mission can be claimed

signals:
    void OnProgressNotification(const Pelmora::DailyMission &mission); // with its new progress
    void OnMissionClaimed();
    void missionsReplaced();
    void OnMissionsPanelEnabled();
    void OnMissionsPanelDisabled();

private:
    Task<> followWeeks();
    void checkWeek();
    void makeMissions();
};

} // namespace Pelmora
