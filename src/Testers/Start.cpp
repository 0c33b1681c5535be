#include "Testers/Start.h"

#include "Boot/TestersPanel.h"
#include "Engine/Stage.h"
#include "Engine/View.h"
#include "MainMenu/Testing/CheatModeManager.h"
#include "Modules/Core/VGCore.h"
#include "Testers/VGQAModeConsole.h"

namespace Vantigo {

static void startCheats(Services &services)
{
    services.make<Pelmora::CheatModeManager>();
    const QPointer<View> panel =
        createView<View>(QStringLiteral("MainMenu/CheatPanel"), Stage::instance().layer(Stage::Layer::Popups));
    coreScreens().toggleCustomQaModeMenu = [panel] {
        if (panel)
            panel->setActive(!panel->isActive());
    };
}

void addTestersPanel()
{
    Pelmora::testersPanel() = {.prepareModules = prepareTestersConsole, .start = startCheats};
}

} // namespace Vantigo
