#pragma once

#include "DailyMissions/DailyMissionsData.h"
#include "Engine/Service.h"
#include "Engine/Task.h"

#include <QObject>

namespace Pelmora {

// The missions of the week. Every feature reports here what the player does.
class DailyMissionsManager : public QObject, public Service<DailyMissionsManager>
{
    Q_OBJECT

public:
    static constexpr int PlayerLevelToUnlockFeature = 2;

    explicit DailyMissionsManager(QObject *parent = nullptr);

    DailyMissionsData dailyMissionsData;

    void Start(); // the game is ready: makes new missions when the week has changed

    void OnDailyMissionCompleted(AchievementType achievementType, int progress);

    QString GetMissionName(const DailyMission &mission) const;
    MissionRewardData GetMissionRewardDataByType(MissionRewardType type) const;
    WeeklyReward GetWeeklyReward() const; // another one at each call

    bool CanEnableTutorial() const;
    void StartDailyMissionsTutorial(); // when there is a first mission to claim

signals:
    void OnProgressNotification(const Pelmora::DailyMission &mission); // as it stands after the progress
    void OnTutorialStart();
    void OnMissionClaimed();
    void OnMissionsPanelEnabled();
    void OnMissionsPanelDisabled();

private:
    void makeMissions();
};

} // namespace Pelmora
