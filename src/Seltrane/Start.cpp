/*
 * Registers the event's two scenes, creates its manager and connects the EventGameLocks functions
 * to it, so that other code can ask about the event and open it without knowing the manager.
 * Initialize() runs last, when the scenes and functions are in place.
 */
#include "Engine/Scenes.h"
#include "Engine/Services.h"
#include "Missions/DailyMissionsData.h"
#include "Shell/RemoteConfigManager.h"
#include "Seltrane/EventHandler.h"
#include "Seltrane/SeltraneManager.h"

namespace Pelmora {

void startSeltrane(Services &services)
{
    Scenes::instance().registerScene(QStringLiteral("SeltraneLanding"),
                                     QStringLiteral("Seltrane/SeltraneLandingScene"));
    Scenes::instance().registerScene(QStringLiteral("SeltraneGame"), QStringLiteral("Seltrane/SeltraneGameScene"));
    auto &manager = services.make<Seltrane::SeltraneManager>();
    EventGameLocks::IsSeltraneLocked = [&manager] { return manager.IsLocked(); };
    // Without an EventHandler, the event is switched off or locked and has no room for a goal.
    EventGameLocks::SeltraneHasRoom = [&manager](const RequiredAchievement &goal, TimeSpan timeLeft) {
        return manager.EventHandler && manager.EventHandler->HasRoomFor(goal, timeLeft);
    };
    // The switch is read at each call, so a later change of it counts.
    EventGameLocks::OpenSeltrane = [&manager] {
        if (RemoteConfigManager::SeltraneIsEnabled())
            manager.LoadLandingPageScene();
    };
    // The functions hold a reference to the manager, so they are emptied when the services end.
    services.atEnd([] {
        EventGameLocks::IsSeltraneLocked = {};
        EventGameLocks::SeltraneHasRoom = {};
        EventGameLocks::OpenSeltrane = {};
    });
    manager.Initialize();
}

} // namespace Pelmora
