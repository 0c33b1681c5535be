import QtQuick
import Game.Kit
import Game.Modules
import Game.Testers

VGQAModeConsole {
    id: tester

    anchors.fill: parent

    QAPasskey {
        active: tester.screen === VGQAModeConsole.Passkey
        onVerified: loading.active = tester.passkeyVerified()
        onLogClicked: logWindow.active = true
    }

    QAManualConfig {
        active: tester.screen === VGQAModeConsole.ManualConfig
        onCancelled: tester.configCancelled()
        onDebugClicked: overlay.active = !overlay.active
    }

    QAFloatingMenu {
        visible: tester.screen === VGQAModeConsole.Nothing
        adsOn: tester.adsOn
        isPaused: tester.isPaused
        hasCustomMenu: tester.hasCustomMenu
        onAdsClicked: tester.toggleAds()
        onLogClicked: logWindow.active = !logWindow.active
        onDebugClicked: overlay.active = !overlay.active
        onCustomMenuClicked: tester.toggleCustomMenu()
        onPauseClicked: tester.togglePause()
        onHomeClicked: {
            overlay.active = false;
            tester.returnHome();
        }
    }

    // At the upper edge, and in nobody's way: the modules may ask the player something.
    VGLoadingScreen {
        id: loading
        active: false
        width: parent.width

        GameProgressBar {
            width: parent.width
            value: loading.progress
        }
    }

    DebugOverlay {
        id: overlay
        active: false
    }

    LogWindow {
        id: logWindow
        active: false
    }
}
