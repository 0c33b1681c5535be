import QtQuick
import Game.Kit
import Game.Core

LetterTileController {
    id: tile

    readonly property bool filled: letter !== ""
    readonly property bool plain: check === 3
    // The player typed a letter over the hint, which moves to the corner.
    readonly property bool hinted: filled && plain && hint !== ""
    // The parts are shown only if the whole syllable is wrong; otherwise its own colour says enough.
    readonly property bool parted: subTiles.length > 0 && check === 2
    // Shown only after the reveal, because points would give the letter away.
    readonly property bool scored: points !== "" && !plain
    // The letter moves up for what is shown below it. Sizes keep that readable: at least 11 px in a window 360 px wide.
    readonly property real below: parted ? partsHeight : scored ? pointsSize : 0
    readonly property int partsHeight: Math.max(42, Math.round(height * 0.42))
    readonly property real partedSize: Math.min(0.42 * height, 0.88 * (0.94 * height - partsHeight))
    readonly property int pointsSize: Math.max(33, Math.round(height * 0.25))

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
        radius: Corners.closed(tile.height * 0.2)
        color: tile.plain && tile.marked ? Theme.accent : LetterLook.edges[tile.check]
    }

    Rectangle {
        id: face
        // An empty tile looks sunken, a tile with a letter raised.
        readonly property real rim: Math.max(2, Math.round(tile.height * 0.026))

        anchors.fill: parent
        anchors.margins: tile.plain ? rim : 0
        anchors.bottomMargin: tile.plain && !tile.filled ? rim : Math.round(tile.height * 0.06)
        radius: tile.plain ? Corners.closed(edge.radius - rim) : edge.radius
        color: tile.plain && !tile.filled ? Theme.backgroundTop : LetterLook.faces[tile.check]

        Behavior on color {
            enabled: tile.smooth
            ColorAnimation { duration: 200 }
        }
    }

    // A plain Text instead of the slower GameText, because a board has many letters and must open in one frame.
    Text {
        anchors.fill: face
        anchors.bottomMargin: tile.below + (tile.parted ? 0.02 * tile.height : 0)
        anchors.topMargin: tile.hinted ? tile.height * 0.1 : 0
        anchors.rightMargin: tile.hinted ? tile.height * 0.36 : 0
        text: tile.filled ? tile.letter : tile.hint
        textFormat: Text.PlainText
        font.family: Fonts.familyOf(tile.languageId)
        font.pixelSize: Math.max(1, Math.round(tile.parted ? tile.partedSize
            : tile.height * (tile.hinted ? 0.46 : tile.scored ? 0.44 : 0.58)))
        font.bold: true
        color: tile.filled ? LetterLook.texts[tile.check] : Theme.good
        opacity: tile.filled ? 1 : 0.45
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
    }

    // Only a few tiles show more than a letter; Loaders keep the others fast.
    Loader {
        active: tile.parted
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: face.bottom
        anchors.bottomMargin: tile.height * 0.03

        // The parts of a Korean syllable, each in its own colour. They fill the width because they are the most useful
        // information.
        sourceComponent: Row {
            id: parts
            readonly property int count: tile.subTiles.length

            spacing: Math.round(tile.height * 0.03)

            Repeater {
                model: tile.subTiles

                Rectangle {
                    id: part
                    required property var modelData

                    Accessible.role: Accessible.StaticText
                    Accessible.name: LetterLook.say(modelData.key, modelData.check)

                    width: Math.floor(Math.min(1.1 * height, (0.94 * tile.width - (parts.count - 1) * parts.spacing)
                        / parts.count))
                    height: tile.partsHeight
                    radius: height * 0.22
                    color: LetterLook.faces[modelData.check]
                    border.width: 2
                    border.color: "#E6FFFFFF"

                    Text {
                        anchors.centerIn: parent
                        text: part.modelData.key
                        textFormat: Text.PlainText
                        font.family: Fonts.familyOf(tile.languageId)
                        font.pixelSize: Math.max(1, Math.floor(Math.min(part.height * 0.8, part.width * 0.88)))
                        font.bold: true
                        color: LetterLook.texts[part.modelData.check]
                    }
                }
            }
        }
    }

    Loader {
        active: tile.hinted
        anchors.right: face.right
        anchors.top: face.top
        anchors.margins: Math.round(tile.height * 0.04)

        sourceComponent: Rectangle {
            width: Math.round(tile.height * 0.42)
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
        active: tile.scored && tile.points.trim() !== ""
        anchors.horizontalCenter: face.horizontalCenter
        anchors.bottom: face.bottom
        anchors.bottomMargin: -Math.round(tile.height * 0.02)

        sourceComponent: GameText {
            text: tile.points
            size: tile.pointsSize
            height: tile.pointsSize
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
