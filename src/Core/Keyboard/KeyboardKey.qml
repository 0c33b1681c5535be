import QtQuick
import Game.Kit
import Game.Core

// The area reaches to the next key, so that no tap between two keys is lost.
KeyboardButton {
    id: key

    readonly property bool erases: label === "Delete"
    readonly property real gap: 5

    TapHandler {
        // Each finger presses a key of its own: fast players use two thumbs.
        gesturePolicy: TapHandler.ReleaseWithinBounds
        onPressedChanged: {
            if (pressed) {
                Theme.tapped();
                key.press();
            } else {
                key.release();
            }
        }
    }

    Rectangle {
        anchors.fill: parent
        anchors.margins: key.gap
        radius: 20
        color: key.check === 3 ? Theme.keyEdge : LetterLook.edges[key.check]

        Rectangle {
            id: face
            anchors.fill: parent
            anchors.topMargin: key.pressed ? 7 : 0
            anchors.bottomMargin: key.pressed ? 1 : 8
            radius: parent.radius
            color: key.pressed && key.check === 3 ? Theme.surfaceLow
                : key.erases ? Theme.surfaceLow : LetterLook.faces[key.check]

            Behavior on color {
                ColorAnimation { duration: key.pressed ? 0 : 200 }
            }
        }

        GameText {
            visible: !key.erases
            anchors.centerIn: face
            languageId: key.languageId
            text: key.label
            size: Math.round(Math.min(key.width * 0.54, key.height * 0.42))
            bold: true
            color: LetterLook.texts[key.check]
            opacity: key.check === 2 ? 0.6 : 1
        }

        Icon {
            visible: key.erases
            anchors.centerIn: face
            name: "UI/delete-key"
            size: Math.round(key.height * 0.42)
        }
    }
}
