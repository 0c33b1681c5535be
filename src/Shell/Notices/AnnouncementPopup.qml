import QtQuick
import Game.Core
import Game.Kit
import Game.Shell

AnnouncementPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame
    countdown: clock

    // Announcements name icons with or without their folder; without one, it is a reward's icon.
    function picture(id) {
        return id === "" || id.includes("/") ? id : "GameResources/" + id;
    }

    PopupFrame {
        id: popupFrame
        title: Texts.tr(popup.titleKey)
        closable: popup.canDismiss

        Countdown {
            id: clock
            anchors.horizontalCenter: parent.horizontalCenter
            visible: text !== ""
        }

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: popup.imageId !== ""
            name: popup.picture(popup.imageId)
            size: 300
            color: Theme.accent
        }

        GameText {
            width: parent.width
            visible: text !== ""
            text: Texts.tr(popup.messageKey)
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        Repeater {
            model: popup.list

            Row {
                id: line
                required property var modelData

                width: popupFrame.scroll.width
                spacing: Theme.space

                Icon {
                    id: sprite
                    anchors.verticalCenter: parent.verticalCenter
                    name: popup.picture(line.modelData.spriteId)
                    size: 144
                    color: Theme.accent
                }

                GameText {
                    anchors.verticalCenter: parent.verticalCenter
                    width: parent.width - sprite.width - parent.spacing
                    text: Texts.tr(line.modelData.messageKey)
                    wrapMode: Text.Wrap
                }
            }
        }

        actions: GameButton {
            objectName: "announcementGo"
            visible: popup.ctaLabelKey !== ""
            text: Texts.tr(popup.ctaLabelKey)
            harmless: true
            onClicked: popup.goOn()
        }
    }
}
