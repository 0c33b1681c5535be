/*
 * Hooks the testers' tools into the game's start. addTestersPanel() only stores two functions;
 * startCheats() runs later with the services, creates CheatModeManager before the popup that reads
 * it, and then adds the space key and a handle.
 */
#include "Testers/Start.h"

#include "Boot/TestersPanel.h"
#include "Engine/Stage.h"
#include "MainMenu/Testing/CheatModeManager.h"
#include "Modules/Core/VGCore.h"
#include "Modules/Tools/UI/PopupManager.h"
#include "Modules/Tools/VGBuildInfo.h"
#include "Testers/Cheats.h"
#include "Testers/TestNetworkAttribution.h"
#include "Testers/VGQAModeConsole.h"

namespace Vantigo {

static void startCheats(Services &services)
{
    VGBuildInfo::Instance().testEnvironment = true;
    services.make<TestNetworkAttribution>();
    services.make<Pelmora::CheatModeManager>();
    QObject *panel = PopupManager::RegisterPopup(QStringLiteral("Testers/CheatWindow"));
    // With the panel as context, the connection ends when the panel is destroyed.
    QObject::connect(&Stage::instance(), &Stage::keyPressed, panel, [](int key) {
        if (key == Qt::Key_Space)
            Pelmora::Cheats::skipAhead();
    });
    // Guarded, because the function below may be called after the handle is destroyed; it then
    // does nothing.
    const QPointer<QQuickItem> handle =
        createItem(QStringLiteral("Testers/CheatHandle"), Stage::instance().layer(Stage::Layer::Popups),
                   {{"panel", QVariant::fromValue(panel)}});
    coreScreens().toggleCustomQaModeMenu = [handle] {
        if (handle)
            handle->setVisible(!handle->isVisible());
    };
}

void addTestersPanel()
{
    Pelmora::testersPanel() = {.prepareModules = prepareTestersConsole, .start = startCheats};
}

} // namespace Vantigo
