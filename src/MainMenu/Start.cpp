/*
 * Connects the main menu to the modules beneath it by filling in their hooks at start-up. These
 * hooks let the shell open the menu, cloud saving ask whether the game has loaded, and the update
 * and connection checks show their prompts. The save data and game events managers must already
 * exist, as they are used without a check.
 */
#include "Core/GameEvents/GameEventsManager.h"
#include "Core/GameEvents/GameResults.h"
#include "Core/Popups/PopUpLayer.h"
#include "Engine/Scenes.h"
#include "Engine/Services.h"
#include "MainMenu/EventButtons.h"
#include "MainMenu/MainMenuController.h"
#include "MainMenu/NoInternetPrompt.h"
#include "MainMenu/UpdatePrompt.h"
#include "Modules/Tools/VGUpdatePopup.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/Notices/AnnouncementManager.h"
#include "Shell/ShellSources.h"

namespace Pelmora {

void startMainMenu(Services &services)
{
    services.make<EventButtonPlaces>();
    // Looks the menu up when called, not now, because it exists only as long as its scene.
    shellSources().openMainMenu = [](const MainMenuVisit &visit) {
        MainMenuController::Instance()->OpenMainMenu(visit);
    };
    // A function instead of a value, so that cloud saving sees the flag's current state.
    SaveDataManager::Instance()->CloudSaveController->Context.GameLoaded = [] {
        return MainMenuController::GameLoaded;
    };
    Vantigo::VGUpdatePopup::Instance().Show = showUpdatePrompt;
    // Announcements are optional. Where they exist, normal results and those of the two event
    // games all end in `WordEnded`.
    if (AnnouncementManager *announcements = AnnouncementManager::Instance()) {
        GameEventsManager *events = GameEventsManager::Instance();
        GameResults::instance().listen(ResultListener::Announcements, events,
                                       [=](const GameResult &result) { announcements->WordEnded(result.didWin); });
        QObject::connect(events, &GameEventsManager::OnTrelluneGameOver, events,
                         [=](bool isWon) { announcements->WordEnded(isWon); });
        QObject::connect(events, &GameEventsManager::OnSeltraneGameOver, events,
                         [=](bool isWon) { announcements->WordEnded(isWon); });
    }
    connectNoInternetPrompt();
}

} // namespace Pelmora
