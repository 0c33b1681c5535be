import QtQuick
import Game.Economy
import Game.Kit

// A box that drops in, shakes and opens.
Item {
    id: box

    required property string modelData
    property bool opened: false

    Icon {
        id: icon
        anchors.centerIn: parent
        size: Math.min(parent.width, parent.height)
        transformOrigin: Item.Bottom
        name: "GameResources/" + box.modelData + (box.opened && box.modelData.startsWith("GIFT_BOX_") ? "_OPEN" : "")

        SequentialAnimation {
            running: true
            NumberAnimation { target: icon; property: "scale"; from: 0; to: 1; duration: 260; easing.type: Easing.OutBack }
            SequentialAnimation {
                loops: 2
                NumberAnimation { target: icon; property: "rotation"; to: -7; duration: 55 }
                NumberAnimation { target: icon; property: "rotation"; to: 7; duration: 110 }
                NumberAnimation { target: icon; property: "rotation"; to: 0; duration: 55 }
            }
            NumberAnimation { target: icon; property: "scale"; to: 0.86; duration: 100; easing.type: Easing.OutQuad }
            NumberAnimation { target: icon; property: "scale"; to: 1.12; duration: 120; easing.type: Easing.OutBack }
            NumberAnimation { target: icon; property: "scale"; to: 1; duration: 160 }
        }
    }
}
