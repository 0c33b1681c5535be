import QtQuick
import Game.Core
import Game.Kit
import Game.Shell

// Shows a whole picture and its name to players who may want to buy it.
SimplePopup {
    id: popup

    property string picture
    property string name

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: popup.name

        Backdrop {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 620
            height: 1100
            picture: popup.picture

            Particles {
                anchors.fill: parent
                effect: BackgroundPicture.particleEffect(popup.picture)
            }
        }
    }
}
