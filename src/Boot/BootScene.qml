import QtQuick
import Game.Kit
import Game.Modules
import Game.Shell

// Lies under every other scene, and stays.
Item {
    TapFeedback {
        id: feedback
    }

    // Draws nothing: the game's own loading screen lies over all until the menu is there.
    VGLoadingScreen {
        active: false
    }

    Connections {
        target: Theme

        function onTapped() {
            feedback.tap();
        }
    }
}
