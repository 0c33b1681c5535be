import QtQuick
import Game.Kit
import Game.Core

LetterTileController {
    id: tile

    readonly property bool filled: letter !== ""
    readonly property bool plain: check === 3
    readonly property bool hinted: filled && plain && hint !== "" // something else may be typed over it
    readonly property bool parted: subTiles.length > 0 && check === 2 // else the syllable says it all

    Accessible.role: Accessible.StaticText
    Accessible.name: LetterLook.say(letter || hint, check)
    Accessible.ignored: !filled && hint === ""

    transform: Scale {
        origin.y: tile.height / 2
        yScale: 1 - tile.flip
    }

    Rectangle {
        id: edge
        anchors.fill: parent
        radius: Corners.closed(tile.width * 0.2)
        color: tile.plain && tile.marked ? Theme.accent : LetterLook.edges[tile.check]
    }

    Rectangle {
        id: face
        // A tile without a letter is a hollow; a letter raises it.
        readonly property real rim: Math.max(2, Math.round(tile.width * 0.026))

        anchors.fill: parent
        anchors.margins: tile.plain ? rim : 0
        anchors.bottomMargin: tile.plain && !tile.filled ? rim : Math.round(tile.width * 0.06)
        radius: tile.plain ? Corners.closed(edge.radius - rim) : edge.radius
        color: tile.plain && !tile.filled ? Theme.backgroundTop : LetterLook.faces[tile.check]

        Behavior on color {
            enabled: tile.smooth
            ColorAnimation { duration: 200 }
        }
    }

    // Without all that a GameText can do: a board has many letters, and opens in one frame.
    Text {
        anchors.fill: face
        anchors.bottomMargin: tile.parted ? tile.height * 0.38 : 0
        anchors.topMargin: tile.hinted ? tile.height * 0.1 : 0
        anchors.rightMargin: tile.hinted ? tile.width * 0.36 : 0
        text: tile.filled ? tile.letter : tile.hint
        textFormat: Text.PlainText
        font.family: Fonts.familyOf(tile.languageId)
        font.pixelSize: Math.max(1, Math.round(tile.height * (tile.parted ? 0.42 : tile.hinted ? 0.46 : 0.58)))
        font.bold: true
        color: tile.filled ? LetterLook.texts[tile.check] : Theme.good
        opacity: tile.filled ? 1 : 0.45
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
    }

    // Few tiles have more to say than their letter; the others open faster without.
    Loader {
        active: tile.parted
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: face.bottom
        anchors.bottomMargin: tile.height * 0.06

        // The parts of a Korean syllable, each with its own colour.
        sourceComponent: Row {
            spacing: Math.round(tile.width * 0.02)

            Repeater {
                model: tile.subTiles

                Rectangle {
                    required property var modelData

                    width: Math.round(Math.min(0.32, 0.86 / tile.subTiles.length) * tile.width)
                    height: Math.round(tile.height * 0.36)
                    radius: width * 0.25
                    color: LetterLook.faces[modelData.check]
                    border.width: 2
                    border.color: "#E6FFFFFF"

                    GameText {
                        anchors.centerIn: parent
                        languageId: tile.languageId
                        text: parent.modelData.key
                        size: Math.round(Math.min(tile.height * 0.26, parent.width * 0.8))
                        bold: true
                        color: LetterLook.texts[parent.modelData.check]
                    }
                }
            }
        }
    }

    Loader {
        active: tile.hinted
        anchors.right: face.right
        anchors.top: face.top
        anchors.margins: Math.round(tile.width * 0.04)

        sourceComponent: Rectangle {
            width: Math.round(tile.width * 0.42)
            height: width
            radius: width * 0.3
            color: Theme.good

            Text {
                anchors.centerIn: parent
                text: tile.hint
                textFormat: Text.PlainText
                font.family: Fonts.familyOf(tile.languageId)
                font.pixelSize: Math.max(1, Math.round(parent.height * 0.76))
                font.bold: true
                color: Theme.textOnAccent
            }
        }
    }

    Loader {
        active: tile.points !== ""
        anchors.right: face.right
        anchors.top: face.top
        anchors.margins: Math.round(tile.width * 0.07)

        sourceComponent: GameText {
            text: tile.points
            size: Math.round(tile.height * 0.2)
            bold: true
            color: LetterLook.texts[tile.check]
        }
    }

    Rectangle {
        visible: opacity > 0
        anchors.fill: parent
        radius: edge.radius
        color: Theme.gold
        opacity: tile.glow * 0.7
    }
}
