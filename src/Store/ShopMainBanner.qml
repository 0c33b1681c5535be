import QtQuick
import Game.Kit

// A picture with a title, above all items.
Item {
    id: banner

    property string titleKey
    property string picture

    width: parent ? parent.width : 0
    height: width * 0.375

    SoftShadow {
        under: art
    }

    Image {
        id: art
        anchors.fill: parent
        source: "qrc:/assets/Art/Shop/" + banner.picture + ".svg"
        sourceSize: Qt.size(width * Theme.pixelScale, height * Theme.pixelScale)
        asynchronous: true
    }

    GameText {
        anchors.centerIn: parent
        width: parent.width * 0.56
        height: parent.height - 2 * Theme.spaceLarge
        text: Texts.tr(banner.titleKey)
        size: Theme.textTitle
        bold: true
        wrapMode: Text.Wrap
        shrinks: true
        horizontalAlignment: Text.AlignHCenter
    }
}
