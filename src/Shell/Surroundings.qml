import QtQuick
import Game.Kit
import Game.Shell

// The area next to the game in a wide window, and below it while space for a banner is reserved. Continues the player's
// theme or the game's background there, darker and without motion.
Item {
    id: surroundings

    readonly property real column: 1080
    readonly property bool seen: width > column + 1
    readonly property int copies: Math.ceil((width / column - 1) / 2) // on each side

    // Waits before a change, because between two levels there is briefly no game background.
    property string picture: BackgroundPicture.world || BackgroundPicture.chosen
    Behavior on picture {
        SequentialAnimation {
            PauseAnimation { duration: 700 }
            PropertyAction {}
        }
    }

    anchors.fill: parent

    Rectangle {
        anchors.bottom: parent.bottom
        width: parent.width
        height: 300
        color: Theme.backgroundBottom
    }

    Rectangle {
        anchors.fill: parent
        visible: surroundings.seen
        gradient: Gradient {
            GradientStop { position: 0; color: "#4A3670" }
            GradientStop { position: 1; color: "#2B1D47" }
        }
    }

    Loader {
        anchors.fill: parent
        active: surroundings.seen
        asynchronous: true
        sourceComponent: Item {
            clip: true

            // Without a theme, shows the same kind of tiles that drift by in the game.
            Repeater {
                model: surroundings.picture === "" ? 12 * surroundings.copies : 0

                Rectangle {
                    required property int index
                    readonly property int side: index % 2 ? 1 : -1
                    readonly property int place: Math.floor(index / 2)

                    width: 150 + 53 * index % 110
                    height: width
                    x: parent.width / 2 - width / 2 + side * (surroundings.column / 2 + 170 + 380 * Math.floor(place / 3)
                        + 61 * index % 90)
                    y: (place % 3 + 0.5) * parent.height / 3 - width / 2 + (137 * index % 300 - 150)
                    rotation: 47 * index % 50 - 25
                    radius: width * 0.22
                    color: [Theme.accentLight, Theme.correct, Theme.misplaced][index % 3]
                    opacity: 0.16
                }
            }

            // Every other copy is mirrored, so that the edges match.
            Repeater {
                model: surroundings.picture === "" ? 0 : 2 * surroundings.copies

                Backdrop {
                    required property int index
                    readonly property int place: (index % 2 ? 1 : -1) * (Math.floor(index / 2) + 1)

                    // A little wider than its place, so that no dark line shows between two of them.
                    x: (parent.width - width) / 2 + place * surroundings.column
                    width: surroundings.column + 4
                    height: parent.height
                    mirror: place % 2 !== 0
                    picture: surroundings.picture
                    opacity: status === Image.Ready ? 1 : 0

                    Behavior on opacity {
                        NumberAnimation { duration: Theme.motionSlow }
                    }
                }
            }

            Rectangle {
                anchors.fill: parent
                visible: surroundings.picture !== ""
                color: "#A82B1D47"
            }

            Item {
                id: game
                anchors.horizontalCenter: parent.horizontalCenter
                width: surroundings.column
                height: parent.height
            }

            SoftShadow {
                under: game
                drop: 0
                opacity: 0.8
            }
        }
    }
}
