import QtQuick
import Game.Kit
import Game.Modules
import Game.Testers

VGQAModeConsole {
    id: tester

    anchors.fill: parent

    // Opening one closes the other.
    function toggleWindow(chosen) {
        for (const each of [overlay, logWindow])
            each.active = each === chosen && !each.active;
    }

    QAPasskey {
        active: tester.screen === VGQAModeConsole.Passkey
        onVerified: loading.active = tester.passkeyVerified()
        onLogClicked: tester.toggleWindow(logWindow)
    }

    QAManualConfig {
        active: tester.screen === VGQAModeConsole.ManualConfig
        onCancelled: tester.configCancelled()
        onDebugClicked: tester.toggleWindow(overlay)
    }

    QAFloatingMenu {
        visible: tester.screen === VGQAModeConsole.Nothing
        adsOn: tester.adsOn
        isPaused: tester.isPaused
        hasCustomMenu: expanded && tester.hasCustomMenu()
        onAdsClicked: tester.toggleAds()
        onLogClicked: tester.toggleWindow(logWindow)
        onDebugClicked: tester.toggleWindow(overlay)
        onCustomMenuClicked: tester.toggleCustomMenu()
        onPauseClicked: tester.togglePause()
        onHomeClicked: {
            tester.toggleWindow(null);
            tester.returnHome();
        }
    }

    // At the upper edge, and in nobody's way: the modules may ask the player something.
    VGLoadingScreen {
        id: loading
        active: false
        actionWhenLoaded: VGLoadingScreen.ClosePanel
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
