import QtQuick
import Game.Core
import Game.Kit

RewardPopup {
    id: popup

    readonly property var pictures: ({
            THEME: "UI/themes",
            PLAYER_AVATAR: "UI/user",
            PLAYER_TITLE: "UI/crown",
            GEM: "GameResources/GEM",
            REMOVE_ADS_TOKEN: "GameResources/REMOVE_ADS_TOKEN"
        })

    anchors.fill: parent
    frame: popupFrame
    continueButton: button

    PopupFrame {
        id: popupFrame
        title: Texts.tr("reward_popup_title")
        closable: false

        Item {
            width: parent.width
            height: 480

            Rectangle {
                id: disc
                anchors.centerIn: parent
                width: 440
                height: 440
                radius: width / 2
                color: Theme.accentPale
            }

            Icon {
                visible: !own.visible
                anchors.centerIn: parent
                name: popup.pictures[popup.rewardType] || "UI/gift"
                size: 260
                color: Theme.accent
            }

            // Theme pictures are as tall as a phone, so they are shown as a card in front of the disc.
            SoftShadow {
                under: frame
                visible: frame.visible
            }

            Rectangle {
                id: frame
                visible: own.visible && popup.rewardType === "THEME"
                anchors.centerIn: parent
                width: own.paintedWidth + 24
                height: own.paintedHeight + 24
                radius: Theme.radiusSmall
                color: Theme.surface
            }

            Image {
                id: own
                visible: source.toString() !== ""
                anchors.centerIn: parent
                width: 400
                height: frame.visible ? 456 : 400
                source: popup.sprite
                sourceSize: Qt.size(width * Theme.pixelScale, height * Theme.pixelScale)
                asynchronous: true
                fillMode: Image.PreserveAspectFit
            }
        }

        GameText {
            width: parent.width
            text: popup.rewardName
            size: Theme.textTitle
            bold: true
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        actions: GameButton {
            id: button
            kind: GameButton.Good
            text: Texts.tr("continue")
            harmless: true
        }
    }
}
