#include "MainMenu/Start.h"

#include "Core/Popups/PopUpLayer.h"
#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "MainMenu/MainMenuController.h"
#include "MainMenu/NoInternetPrompt.h"
#include "MainMenu/UpdatePrompt.h"
#include "Modules/Tools/VGUpdatePopup.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/ShellSources.h"
#ifdef TESTERS_PANEL
#include "MainMenu/Testing/CheatModeManager.h"
#include "Modules/Core/VGCore.h"
#endif

namespace Pelmora {

void startMainMenu([[maybe_unused]] Services &services)
{
    Scenes::instance().registerScene(QStringLiteral("MainMenuScene"), QStringLiteral("MainMenu/MainMenuScene"));
    shellSources().openMainMenu = [](const MainMenuVisit &visit) {
        MainMenuController::Instance()->OpenMainMenu(visit);
    };
    SaveDataManager::Instance()->CloudSaveController->Context.GameLoaded = [] {
        return MainMenuController::GameLoaded;
    };
    Vantigo::VGUpdatePopup::Instance().Show = showUpdatePrompt;
    connectNoInternetPrompt();
#ifdef TESTERS_PANEL
    services.make<CheatModeManager>();
    const QPointer<View> panel =
        createView<View>(QStringLiteral("MainMenu/CheatPanel"), Stage::instance().layer(Stage::Layer::Popups));
    Vantigo::coreScreens().toggleCustomQaModeMenu = [panel] {
        if (panel)
            panel->setActive(!panel->isActive());
    };
#endif
}

} // namespace Pelmora
