import QtQuick
import Game.Core
import Game.Kit
import Game.Offers
import Game.Shell

RewardBundlePopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame
    countdownIndicator: countdown

    // Where a picture has its subject, as a part of its height; others have it in the middle.
    readonly property var subjects: ({
            "Balloon Valley": 0.29,
            "Dragon Boats": 0.69,
            "Easter Morning": 0.7,
            "Starry Orbit": 0.59,
            "Valentines Day": 0.32
        })

    Backdrop {
        parent: popupFrame.backdrop // so that it fades in and out with the popup
        anchors.fill: parent
        picture: popup.background
    }

    PopupFrame {
        id: popupFrame
        title: popup.title

        Item {
            width: parent.width
            height: width * 0.375

            Image {
                anchors.fill: parent
                source: popup.banner ? "qrc:/assets/Art/Shop/" + popup.banner + ".svg" : ""
                sourceSize: Qt.size(width * Theme.pixelScale, height * Theme.pixelScale)
                asynchronous: true
            }

            Rectangle {
                visible: popup.valuePercent > 0
                anchors.centerIn: parent
                width: value.implicitWidth + 72
                height: 130
                radius: height / 2
                color: Theme.gold
                border.width: 6
                border.color: Theme.surface
                rotation: -4

                GameText {
                    id: value
                    anchors.centerIn: parent
                    text: Texts.tr("bundle_value").replace("%X%", Numbers.percent(popup.valuePercent, Texts.languageId))
                    size: Theme.textButton
                    bold: true
                }
            }
        }

        // A single reward is shown larger.
        Flow {
            id: rewards
            readonly property int count: popup.rewards.length
            readonly property int columns: count < 4 ? count : count === 4 ? 2 : 3
            // Names of pictures may need two lines.
            readonly property real nameHeight: popup.rewards.some(each => each.picture) ? 88 : 56
            readonly property real tile: count === 1 ? 420 : columns === 2 ? 300 : (parent.width - 2 * spacing) / 3
            // Number of rewards in an incomplete first row. They are wider, so that the row has no gap.
            readonly property int first: count > columns ? count % columns : 0

            anchors.horizontalCenter: parent.horizontalCenter
            width: columns * tile + (columns - 1) * spacing
            spacing: Theme.space

            Repeater {
                model: popup.rewards

                Rectangle {
                    id: reward
                    required property var modelData
                    required property int index

                    objectName: "bundleReward" + index

                    width: index < rewards.first ? Math.floor((rewards.width - (rewards.first - 1) * rewards.spacing) / rewards.first)
                        : rewards.tile
                    height: (rewards.count === 1 ? 294 : 184) + rewards.nameHeight
                    radius: Theme.radiusMedium
                    color: Theme.accentPale

                    Icon {
                        visible: name !== ""
                        anchors.horizontalCenter: parent.horizontalCenter
                        y: 20
                        name: reward.modelData.icon
                        size: parent.height - rewards.nameHeight - 34
                    }

                    // A strip of the picture, around what it is about.
                    Item {
                        visible: reward.modelData.picture !== ""
                        anchors.horizontalCenter: parent.horizontalCenter
                        y: 16
                        height: parent.height - rewards.nameHeight - 26
                        width: parent.width - 32
                        clip: true

                        Image {
                            readonly property real middle: popup.subjects[reward.modelData.theme] ?? 0.5

                            y: Math.min(0, Math.max(parent.height - height, parent.height / 2 - middle * height))
                            width: parent.width
                            height: width * 20 / 9
                            source: reward.modelData.picture
                            sourceSize: Qt.size(width * Theme.pixelScale, height * Theme.pixelScale)
                            asynchronous: true
                        }
                    }

                    Icon {
                        visible: !!reward.modelData.rarity
                        anchors.right: parent.right
                        anchors.rightMargin: 24
                        y: parent.height - rewards.nameHeight - 10 - size - 8
                        name: visible ? "Themes/badge-" + reward.modelData.rarity : ""
                        size: 84
                    }

                    GameText {
                        anchors.bottom: parent.bottom
                        anchors.bottomMargin: 5
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: parent.width - 24
                        height: rewards.nameHeight
                        text: reward.modelData.text
                        wrapMode: reward.modelData.picture ? Text.Wrap : Text.NoWrap
                        shrinks: true
                        lineHeight: Theme.lineHeight(0.9)
                        bold: true
                        horizontalAlignment: Text.AlignHCenter
                    }

                    PressArea {
                        enabled: !!reward.modelData.theme
                        target: reward
                        label: reward.modelData.text
                        harmless: true
                        onClicked: popup.showPicture(reward.modelData.theme)
                    }
                }
            }
        }

        Countdown {
            id: countdown
            anchors.horizontalCenter: parent.horizontalCenter
            visible: text !== ""
            size: Theme.textBody
        }

        actions: GameButton {
            objectName: "buyBundle"
            kind: GameButton.Gold
            about: popup.title
            text: popup.price
            enabled: popup.canBuy
            onClicked: popup.buy()
        }
    }
}
