/*
 * Registers the event's two scenes, creates its manager and connects it to the rest of the game
 * through the function slots of EventGameLocks. The slots hold a reference to the manager, so they
 * are emptied when the services end. Initialize runs last, once scenes and slots are in place.
 */
#include "Engine/Scenes.h"
#include "Engine/Services.h"
#include "Missions/DailyMissionsData.h"
#include "Shell/RemoteConfigManager.h"
#include "Trellune/TrelluneManager.h"

namespace Pelmora {

void startTrellune(Services &services)
{
    Scenes &scenes = Scenes::instance();
    scenes.registerScene(QStringLiteral("TrelluneLanding"), QStringLiteral("Trellune/TrelluneLanding"));
    scenes.registerScene(QStringLiteral("TrelluneGame"), QStringLiteral("Trellune/TrelluneGame"));
    auto &manager = services.make<Trellune::TrelluneManager>();
    EventGameLocks::IsTrelluneLocked = [&manager] { return manager.IsLocked(); };
    EventGameLocks::TrelluneHasRoom = [&manager](const RequiredAchievement &goal, TimeSpan timeLeft) {
        // False as long as no event has been set up.
        return manager.Events() && manager.Events()->HasRoomFor(goal, timeLeft);
    };
    EventGameLocks::OpenTrellune = [&manager] {
        if (RemoteConfigManager::TrelluneEnabled())
            manager.LoadLandingPageScene();
    };
    services.atEnd([] {
        EventGameLocks::IsTrelluneLocked = {};
        EventGameLocks::TrelluneHasRoom = {};
        EventGameLocks::OpenTrellune = {};
    });
    manager.Initialize();
}

} // namespace Pelmora
