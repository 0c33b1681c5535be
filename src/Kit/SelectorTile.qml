import QtQuick

// One of several options, shown as a card with a picture and a name.
Item {
    id: tile

    property string iconName
    property url picture // instead of an icon
    property string text
    // For a choice of languages, which are written in their own scripts.
    property string languageId: Theme.languageId
    property bool selected: false
    property bool locked: false

    signal clicked

    implicitWidth: 300
    implicitHeight: 300
    opacity: enabled ? 1 : 0.45

    Item {
        id: body
        anchors.fill: parent

        SoftShadow {
            under: card
        }

        Rectangle {
            id: card
            anchors.fill: parent
            radius: Theme.radiusLarge
            color: tile.selected ? Theme.accentPale : Theme.surface
            border.width: tile.selected ? 8 : 0
            border.color: Theme.accent
        }

        Image {
            visible: tile.picture != ""
            anchors.fill: parent
            anchors.margins: 20
            anchors.bottomMargin: label.visible ? 84 : 20
            source: tile.picture
            sourceSize.width: Math.ceil(tile.width * Theme.pixelScale)
            fillMode: Image.PreserveAspectFit
            asynchronous: true
        }

        Icon {
            visible: tile.picture == "" && tile.iconName !== ""
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.verticalCenter: parent.verticalCenter
            anchors.verticalCenterOffset: label.visible ? -34 : 0
            name: tile.iconName
            size: Math.round(Math.min(tile.width, tile.height) * 0.46)
            color: tile.selected ? Theme.accent : Theme.text
            opacity: tile.locked ? 0.35 : 1
        }

        GameText {
            id: label
            visible: text !== ""
            anchors.bottom: parent.bottom
            anchors.bottomMargin: 22
            anchors.horizontalCenter: parent.horizontalCenter
            width: parent.width - 40
            text: tile.text
            languageId: tile.languageId
            size: 42
            bold: true
            color: tile.selected ? Theme.accent : Theme.text
            horizontalAlignment: Text.AlignHCenter
            Accessible.ignored: true
        }

        Rectangle {
            visible: tile.selected || tile.locked
            x: Theme.rightToLeft ? 14 : parent.width - width - 14
            y: 14
            width: 60
            height: 60
            radius: 30
            color: tile.locked ? Theme.textSoft : Theme.accent

            Icon {
                anchors.centerIn: parent
                name: tile.locked ? "UI/lock" : "UI/check"
                size: 36
                color: Theme.textOnAccent
            }
        }
    }

    PressArea {
        target: body
        label: Spoken.all([tile.text, tile.locked && Spoken.icon("UI/lock")])
        onClicked: tile.clicked()

        Accessible.selectable: true
        Accessible.selected: tile.selected
    }
}
