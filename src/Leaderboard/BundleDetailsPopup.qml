import QtQuick
import Game.Core
import Game.Kit

// Lists what is in a reward. Callers set `iconName` and `bundle`, a list of {id, amount}.
SimplePopup {
    id: popup

    property string iconName
    property var bundle: []

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("reward")

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: popup.iconName !== ""
            name: popup.iconName === "" ? "" : "GameResources/" + popup.iconName
            size: 260
        }

        RewardRow {
            anchors.horizontalCenter: parent.horizontalCenter
            bundle: popup.bundle
        }
    }
}
