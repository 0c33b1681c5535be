import QtQuick
import Game.Kit
import Game.Core

// The touch area reaches the neighbouring keys, so that taps between two keys aren't lost.
KeyboardButton {
    id: key

    readonly property bool erases: label === "Delete"
    readonly property real gap: 5
    property string caption // replaces the label of a key that types no letter
    // Letters of this key that are still possible when the one on its label is known to be wrong: か also types が.
    property string openForms
    readonly property int look: openForms === "" ? check : 2

    Accessible.role: Accessible.Button
    Accessible.name: caption || (erases ? Spoken.icon("UI/delete-key") : LetterLook.say(label, look))
    Accessible.onPressAction: TapGuard.tap(key)

    TapHandler {
        // Lets each finger press its own key, because fast players use two thumbs.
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
        radius: Theme.radiusSmall
        color: key.look === 3 ? Theme.keyEdge : LetterLook.edges[key.look]

        Rectangle {
            id: face
            anchors.fill: parent
            anchors.topMargin: key.pressed ? 7 : 0
            anchors.bottomMargin: key.pressed ? 1 : 8
            radius: parent.radius
            // No colour animation: in between, the label would be unreadable.
            color: key.pressed && key.look === 3 ? (key.erases ? Theme.outline : Theme.surfaceLow)
                : key.erases ? Theme.surfaceLowest : LetterLook.faces[key.look]
        }

        GameText {
            readonly property bool wide: key.label.length > 1 && key.caption === ""

            visible: !key.erases
            anchors.centerIn: face
            anchors.horizontalCenterOffset: wide ? -0.2 * size : 0
            anchors.verticalCenterOffset: key.openForms === "" ? 0 : -0.18 * key.height
            width: face.width - 8
            horizontalAlignment: Text.AlignHCenter
            elide: Text.ElideNone
            languageId: key.languageId
            text: key.caption || key.label
            size: Math.round(Math.min(key.width * (wide ? 0.4 : 0.54), key.height * (key.caption ? 0.33 : 0.42)))
            // The kana modifier key shows marks that are as wide as letters, but mostly empty.
            font.letterSpacing: wide ? -0.45 * size : 0
            bold: true
            color: LetterLook.texts[key.look]
            opacity: key.look === 2 ? 0.8 : 1
            Accessible.ignored: true
        }

        // The letters that the key can still type
        Loader {
            active: key.openForms !== ""
            anchors.horizontalCenter: face.horizontalCenter
            anchors.bottom: face.bottom
            anchors.bottomMargin: 4

            sourceComponent: Rectangle {
                width: forms.implicitWidth + 12
                height: 1.15 * forms.size
                radius: 12
                color: Theme.key

                GameText {
                    id: forms
                    anchors.centerIn: parent
                    languageId: key.languageId
                    text: key.openForms
                    size: Math.max(Theme.textLeast, Math.round(Math.min(key.width * 0.3, key.height * 0.24)))
                    bold: true
                    color: Theme.text
                }
            }
        }

        Loader {
            active: key.erases
            anchors.centerIn: face

            sourceComponent: Icon {
                name: "UI/delete-key"
                size: Math.round(Math.min(key.height * 0.42, key.width * 0.6))
            }
        }
    }
}
