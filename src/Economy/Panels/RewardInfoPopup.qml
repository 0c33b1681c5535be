import QtQuick
import Game.Economy
import Game.Kit

RewardInfoPopup {
    id: popup

    anchors.fill: parent
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: popup.title

        Item {
            width: parent.width
            height: 360

            Rectangle {
                anchors.centerIn: parent
                width: 340
                height: 340
                radius: width / 2
                color: Theme.accentPale
            }

            Icon {
                anchors.centerIn: parent
                name: popup.resourceId ? "GameResources/" + popup.resourceId : ""
                size: 240
            }
        }

        GameText {
            width: parent.width
            text: popup.description
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
