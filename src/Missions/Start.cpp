/*
 * Sets up the missions feature at start-up. The manager gets its progress from two sources, game
 * results and mission reports, and its signals then drive the progress notification and the bottom
 * panel. The missions page is registered with a function that works out its notice.
 */
#include "Core/GameEvents/GameResults.h"
#include "Core/GameEvents/MissionReport.h"
#include "Engine/Services.h"
#include "Missions/DailyMissionsManager.h"
#include "Missions/MissionClaims.h"
#include "Missions/MissionProgressNotification.h"
#include "Missions/MissionsGuide.h"
#include "Tabs/BottomPanelController.h"
#include "Tabs/BottomPanelManager.h"
#include "Tabs/ScreenPanel.h"

namespace Pelmora {

// hasNews and timeLeft are read again on each call, so the notice follows the current claims. The
// lock stays empty here, and lockedByLevel gets the feature it concerns.
static TabNotice missionsNotice()
{
    return lockedByLevel(LockedFeatureType::DailyMissions,
                         {.hasNews = MissionClaims::hasClaimable(), .lock = {}, .timeLeft = MissionClaims::timeLeft()});
}

void startMissions(Services &services)
{
    auto &missions = services.make<DailyMissionsManager>();
    GameResults::instance().listen(ResultListener::Missions, &missions, [&](const GameResult &result) {
        // Each listed mission counts as one step: a result with two missions makes two calls with
        // progress 1.
        for (const AchievementType mission : result.missions)
            missions.OnDailyMissionCompleted(mission, 1);
    });
    onMissionReport([&](AchievementType type, int progress) { missions.OnDailyMissionCompleted(type, progress); });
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
    // The report handler holds a reference to the manager, so an empty one replaces it at the end.
    // Otherwise a late report could reach a destroyed manager.
    services.atEnd([] { onMissionReport({}); });
}

} // namespace Pelmora
