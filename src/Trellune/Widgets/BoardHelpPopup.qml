import QtQuick
import Game.Core
import Game.Kit

SimplePopup {
    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: "Ranks/shield-gold"
            size: 260
        }

        GameText {
            width: parent.width
            text: Texts.tr("trellune_help_board")
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
