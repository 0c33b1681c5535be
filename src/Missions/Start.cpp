#include "Core/GameEvents/GameResults.h"
#include "Economy/EconomySources.h"
#include "Engine/Services.h"
#include "Missions/DailyMissionsManager.h"
#include "Missions/MissionClaims.h"
#include "Missions/MissionProgressNotification.h"
#include "Missions/MissionsGuide.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Tabs/BottomPanelController.h"
#include "Tabs/BottomPanelManager.h"
#include "Tabs/ScreenPanel.h"

namespace Pelmora {

static TabNotice missionsNotice()
{
    return lockedByLevel(LockedFeatureType::DailyMissions,
                         {.hasNews = MissionClaims::hasClaimable(), .lock = {}, .timeLeft = MissionClaims::timeLeft()});
}

// Connects everything that players do to the missions.
void startMissions(Services &services)
{
    auto &missions = services.make<DailyMissionsManager>();
    GameResults::instance().listen(ResultListener::Missions, &missions, [&](const GameResult &result) {
        for (const AchievementType mission : result.missions)
            missions.OnDailyMissionCompleted(mission, 1);
    });
    economySources().reportMissionProgress = [&](AchievementType type, int amount) {
        missions.OnDailyMissionCompleted(type, amount);
    };
    QObject::connect(PlayerStatsManager::Instance(), &PlayerStatsManager::OnMissionProgress, &missions,
                     &DailyMissionsManager::OnDailyMissionCompleted);
    services.make<MissionsGuide>();
    QObject::connect(&missions, &DailyMissionsManager::OnProgressNotification, &missions,
                     &MissionProgressNotification::Show);
    QObject::connect(&missions, &DailyMissionsManager::OnMissionClaimed, &missions,
                     &BottomPanelController::RefreshSetup);
    QObject::connect(&missions, &DailyMissionsManager::missionsReplaced, &missions,
                     &BottomPanelController::RefreshTabs);
    BottomPanelManager::Instance()->RegisterPanelToDictionary(
        services.make<ScreenPanel>(PageRecord{PanelType::weeklyMissions,
                                              {2, QStringLiteral("UI/missions"), QStringLiteral("tab_missions"), true},
                                              QStringLiteral("Missions/MissionsPage"),
                                              missionsNotice}));
    services.atEnd([] { economySources().reportMissionProgress = [](AchievementType, int) {}; });
}

} // namespace Pelmora
