import QtQuick
import Game.Kit
import Game.Shell

// Lies under every other scene, and stays.
Item {
    TapFeedback {
        id: feedback
    }

    Connections {
        target: Theme

        function onTapped() {
            feedback.tap();
        }
    }
}
