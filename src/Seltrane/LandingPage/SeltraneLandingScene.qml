import QtQuick
import Game.EventGames
import Game.Kit
import Game.PlayerStats
import Game.Seltrane

SeltraneLanding {
    id: page

    anchors.fill: parent
    topBarController: bar
    boardController: board
    progressBar: progress
    safeArea: area
    onConfetti: place => burst.play(place)

    EventPage {
        game: "Seltrane"
    }

    SafeArea {
        id: area

        ScreenBar {
            id: bar

            GameText {
                visible: name.height === 0
                anchors.left: parent.left
                anchors.leftMargin: 32 + Theme.touch + Theme.space
                anchors.verticalCenter: parent.verticalCenter
                width: 480
                text: Texts.tr("seltrane_name")
                size: Theme.textButton
                bold: true
            }
        }

        // Only tall screens have room for the name.
        Item {
            id: name
            anchors.top: bar.bottom
            anchors.horizontalCenter: parent.horizontalCenter
            height: area.height > 2150 ? 170 : 0

            GameText {
                visible: parent.height > 0
                anchors.horizontalCenter: parent.horizontalCenter
                width: area.width - 2 * Theme.pageMargin
                text: Texts.tr("seltrane_name")
                horizontalAlignment: Text.AlignHCenter
                size: Theme.textDisplay
                bold: true
                color: Theme.accent
            }
        }

        // Time left
        Rectangle {
            id: clock
            anchors.top: name.bottom
            anchors.horizontalCenter: parent.horizontalCenter
            width: clockRow.width + 56
            height: 76
            radius: height / 2
            color: Theme.surface

            Amount {
                id: clockRow
                anchors.centerIn: parent
                spacing: Theme.spaceSmall
                iconName: "UI/clock"
                text: page.timeLeft
                size: 48
                color: Theme.accentDeep
            }
        }

        LandingPicture {
            id: board
            anchors.top: clock.bottom
            anchors.bottom: progress.top
            anchors.topMargin: Theme.spaceLarge
            anchors.bottomMargin: Theme.space
            width: parent.width
        }

        EventProgress {
            id: progress
            anchors.bottom: parent.bottom
            anchors.bottomMargin: Theme.spaceHuge
            anchors.horizontalCenter: parent.horizontalCenter
            width: parent.width - 2 * Theme.pageMargin - 80
            height: 210

            GameProgressBar {
                id: track
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width
                height: 56
                value: progress.filled
                ground: Theme.surface
                animated: false
            }

            Repeater {
                model: progress.milestones

                Item {
                    id: gift
                    required property var modelData

                    x: (Theme.rightToLeft ? 1 - modelData.place : modelData.place) * progress.width - width / 2
                    anchors.verticalCenter: track.verticalCenter
                    width: 130
                    height: 130

                    Rectangle {
                        anchors.fill: parent
                        radius: width / 2
                        color: gift.modelData.completed ? Theme.good : Theme.surface
                        border.width: 6
                        border.color: gift.modelData.completed ? Theme.goodDeep : Theme.outline
                    }

                    Icon {
                        anchors.centerIn: parent
                        name: gift.modelData.completed ? "UI/check" : "GameResources/" + gift.modelData.icon
                        size: gift.modelData.completed ? 76 : 92
                        color: Theme.textOnAccent
                    }

                    Rectangle {
                        visible: !gift.modelData.completed
                        anchors.horizontalCenter: parent.horizontalCenter
                        anchors.verticalCenter: parent.bottom
                        width: 72
                        height: 52
                        radius: height / 2
                        color: gift.modelData.color || "transparent"

                        GameText {
                            anchors.centerIn: parent
                            text: gift.modelData.amount
                            size: Theme.textSmall
                            bold: true
                            color: gift.modelData.color ? Theme.textOnAccent : Theme.text
                        }
                    }
                }
            }
        }

        MouseArea {
            anchors.fill: parent
            visible: !page.takesInput
            onPressed: page.FinishMotion()
        }
    }

    Confetti {
        anchors.fill: parent
        running: board.celebrates
    }

    Item {
        id: burst

        function play(place) {
            x = place.x;
            y = place.y;
            shower.restart();
        }

        Repeater {
            model: 22

            Rectangle {
                required property int index
                readonly property real angle: index * 2.4
                readonly property real reach: 130 + 170 * ((index * 7) % 10) / 10

                x: Math.cos(angle) * reach * burst.spread - width / 2
                y: Math.sin(angle) * reach * burst.spread + 160 * burst.spread * burst.spread - height / 2
                width: 22
                height: 30
                radius: 6
                rotation: 400 * burst.spread * (index % 2 ? 1 : -1)
                opacity: burst.spread > 0 ? 1 - burst.spread : 0
                color: [Theme.gold, Theme.goodLight, Theme.accentLight, Theme.dangerLight][index % 4]
            }
        }

        property real spread: 0

        NumberAnimation {
            id: shower
            target: burst
            property: "spread"
            from: 0
            to: 1
            duration: 900
            easing.type: Easing.OutQuad
        }
    }
}
