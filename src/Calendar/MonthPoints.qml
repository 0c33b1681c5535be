import QtQuick
import Game.Calendar
import Game.Kit

PointsBar {
    id: month

    height: 216

    onChestOpened: index => {
        const chest = chestRow.itemAt(index);
        if (chest)
            chest.open();
    }

    Card {
        anchors.fill: parent
    }

    Item {
        anchors.fill: parent
        anchors.margins: Theme.space

        Icon {
            id: star
            anchors.left: parent.left
            name: "UI/star"
            size: 48
            color: Theme.warning
        }

        GameText {
            anchors.left: star.right
            anchors.leftMargin: 12
            anchors.verticalCenter: star.verticalCenter
            text: Numbers.fraction(month.points, month.maxPoints, Texts.languageId)
            size: Theme.textSmall
            bold: true
        }

        GameText {
            objectName: "claimAll"
            visible: month.canClaimAll
            anchors.right: parent.right
            anchors.verticalCenter: star.verticalCenter
            text: Texts.tr("calendar_claim_all")
            size: Theme.textSmall
            bold: true
            color: Theme.accent

            PressArea {
                anchors.margins: -20
                label: parent.text
                harmless: true
                onClicked: month.claimAll()
            }
        }

        Item {
            id: track
            anchors.bottom: parent.bottom
            width: parent.width
            height: 104

            GameProgressBar {
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width
                height: 36
                animated: false
                color: Theme.warning
                value: month.maxPoints > 0 ? month.points / month.maxPoints : 0
            }

            Repeater {
                id: chestRow
                model: month.chests

                Item {
                    id: chest
                    required property var modelData
                    required property int index

                    readonly property real place: (track.width - width) * modelData.points / month.maxPoints

                    function open() {
                        pulse.restart();
                    }

                    objectName: "chest" + modelData.points
                    x: Theme.rightToLeft ? track.width - width - place : place
                    width: 104
                    height: 104

                    SequentialAnimation {
                        id: pulse
                        NumberAnimation { target: look; property: "scale"; to: 1.3; duration: 200; easing.type: Easing.OutBack }
                        NumberAnimation { target: look; property: "scale"; to: 1; duration: 200 }
                    }

                    Item {
                        id: look
                        anchors.fill: parent

                        Rectangle {
                            anchors.fill: parent
                            radius: width / 2
                            color: chest.modelData.available ? Theme.gold : Theme.surface
                            border.width: 4
                            border.color: chest.modelData.available ? Theme.warning : Theme.outline
                        }

                        Icon {
                            anchors.centerIn: parent
                            anchors.verticalCenterOffset: chest.modelData.claimed ? 0 : -14
                            name: "GameResources/" + chest.modelData.icon
                            size: chest.modelData.claimed ? 64 : 56
                            opacity: chest.modelData.claimed ? 0.6 : 1
                        }

                        GameText {
                            visible: !chest.modelData.claimed
                            anchors.horizontalCenter: parent.horizontalCenter
                            anchors.bottom: parent.bottom
                            anchors.bottomMargin: 2
                            text: chest.modelData.points
                            size: Theme.textLeast
                            bold: true
                        }
                    }

                    PressArea {
                        target: look
                        enabled: chest.modelData.available
                        harmless: true
                        label: Spoken.amount(chest.modelData.icon, chest.modelData.points)
                        onClicked: month.claim(chest.index)
                    }
                }
            }
        }
    }
}
