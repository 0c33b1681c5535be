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
        onLogClicked: tester.ToggleLogsUI()
    }

    QAManualConfig {
        active: tester.screen === VGQAModeConsole.ManualConfig
        onCancelled: tester.configCancelled()
        onDebugClicked: tester.ToggleDebugMenu()
    }

    QAFloatingMenu {
        visible: tester.screen === VGQAModeConsole.Nothing
        adsOn: tester.adsOn
        isPaused: tester.isPaused
        hasCustomMenu: expanded && tester.hasCustomMenu()
        onAdsClicked: tester.toggleAds()
        onLogClicked: tester.ToggleLogsUI()
        onDebugClicked: tester.ToggleDebugMenu()
        onCustomMenuClicked: tester.toggleCustomMenu()
        onPauseClicked: tester.togglePause()
        onHomeClicked: tester.returnHome()
    }

    // At the upper edge, out of the way: the modules may ask the player something.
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
}
