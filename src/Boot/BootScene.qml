import QtQuick
import Game.Kit
import Game.Modules
import Game.Shell

// The scene below all others. It is never closed.
Item {
    TapFeedback {
        id: feedback
    }

    // Draws nothing: the game's own loading screen covers everything until the menu is ready.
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
