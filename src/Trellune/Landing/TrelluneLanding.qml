import QtQuick
import Game.EventGames
import Game.Kit
import Game.Trellune

LandingPageController {
    id: page

    anchors.fill: parent
    topBar: bar
    tower: tower
    board: boardArea
    lives: lives
    rewardTrack: track

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#CFE3F7" }
            GradientStop { position: 0.6; color: "#EFE6F6" }
            GradientStop { position: 1; color: Theme.backgroundBottom }
        }
    }

    // Between the counters above and the button below.
    Tower {
        id: tower
        anchors.fill: parent
        anchors.topMargin: above.height
        anchors.bottomMargin: below.height
        visible: page.boardShare < 1

        transform: Translate {
            y: page.boardShare * tower.height
        }
    }

    component CloudBank: Rectangle {
        id: bank

        property bool atFoot: false

        width: parent.width
        color: "#F6F9FE"

        Image {
            y: bank.atFoot ? -height : bank.height
            width: parent.width
            height: 130
            rotation: bank.atFoot ? 180 : 0
            asynchronous: true
            source: "qrc:/assets/Art/Trellune/clouds.svg"
            sourceSize: Qt.size(Math.ceil(width * Theme.pixelScale), Math.ceil(height * Theme.pixelScale))
        }
    }

    CloudBank {
        id: above
        height: area.y + head.y + head.height
    }

    CloudBank {
        id: below
        anchors.bottom: parent.bottom
        height: parent.height - area.y - foot.y
        atFoot: true
    }

    // While the hero is walking, a tap skips the animation.
    MouseArea {
        anchors.fill: tower
        visible: page.playText === ""
        onPressed: tower.FinishMotion()
    }

    SafeArea {
        id: area

        ScreenBar {
            id: bar

            Amount {
                anchors.left: parent.left
                anchors.leftMargin: 32 + Theme.touch + Theme.spaceLarge
                anchors.verticalCenter: parent.verticalCenter
                visible: page.timeLeft !== ""
                spacing: 12
                iconName: "UI/clock"
                iconColor: Theme.accent
                text: page.timeLeft
                size: 56
            }
        }

        Item {
            id: head
            anchors.top: bar.bottom
            width: parent.width
            height: 150
            LayoutMirroring.enabled: Theme.rightToLeft
            LayoutMirroring.childrenInherit: true

            LivesWidget {
                id: lives
                anchors.left: parent.left
                anchors.leftMargin: Theme.pageMargin
            }

            RewardTrack {
                id: track
                anchors.right: parent.right
                anchors.rightMargin: Theme.pageMargin
                width: 460
            }
        }

        Item {
            id: boardArea
            anchors.top: head.bottom
            anchors.left: parent.left
            anchors.right: parent.right
            anchors.bottom: foot.top
            anchors.margins: Theme.pageMargin
            visible: page.boardShare > 0

            transform: Translate {
                y: (page.boardShare - 1) * page.height
            }

            EventBoard {
                anchors.fill: parent
            }
        }

        Item {
            id: foot
            anchors.left: parent.left
            anchors.right: parent.right
            anchors.bottom: parent.bottom
            height: 230

            GameButton {
                id: play
                objectName: "trellunePlay"
                anchors.centerIn: parent
                width: 720
                visible: page.playText !== ""
                enabled: page.canPlay
                iconName: "UI/play"
                text: page.playText
                harmless: true
                onClicked: page.StartCurrentLevel()

                transform: Scale {
                    origin.x: play.width / 2
                    xScale: play.visible ? 1 : 0

                    Behavior on xScale {
                        NumberAnimation { duration: 300; easing.type: Easing.OutSine }
                    }
                }
            }
        }
    }
}
