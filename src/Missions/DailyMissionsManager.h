#pragma once

#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Missions/DailyMissionsData.h"

#include <QObject>

namespace Pelmora {

// The missions of the week. Every feature reports here what the player does: those above by a call, for those below
// start-up connects their signals.
class DailyMissionsManager : public QObject, public Service<DailyMissionsManager>
{
    Q_OBJECT

public:
    static constexpr int PlayerLevelToUnlockFeature = 2;

    explicit DailyMissionsManager(
        QObject *parent = nullptr); // new missions come once the game has started, and on Mondays

    DailyMissionsData dailyMissionsData;

    void OnDailyMissionCompleted(AchievementType achievementType, int progress);
    static void Report(AchievementType achievementType, int progress = 1); // the same, also from a screen without them

    void EnableProgressNotification(const DailyMission &mission) { emit OnProgressNotification(mission); }

    QString GetMissionName(const DailyMission &mission) const;
    MissionRewardData GetMissionRewardDataByType(MissionRewardType type) const
    {
        return dailyMissionsData.GetMissionRewardDataByType(type);
    }
    WeeklyReward GetWeeklyReward() const { return dailyMissionsData.GetWeeklyReward(); } // another one at each call

    bool CanEnableTutorial() const; // there is a first mission to claim

signals:
    void OnProgressNotification(const Pelmora::DailyMission &mission); // as it stands after the progress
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
