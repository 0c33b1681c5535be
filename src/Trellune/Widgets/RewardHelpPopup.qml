import QtQuick
import Game.Core
import Game.Kit

SimplePopup {
    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("reward")

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: "GameResources/BOX"
            size: 260
        }

        GameText {
            width: parent.width
            text: Texts.tr("trellune_help_rewards")
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
