import QtQuick

// A raised surface that grows with its content. With `sunken`, it is darker than the page instead.
Item {
    id: card

    property color color: sunken ? Theme.surfaceLow : Theme.surface
    property bool sunken: false
    property real padding: Theme.spaceLarge
    property real radius: Theme.radiusLarge
    default property alias content: holder.data

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    implicitWidth: holder.childrenRect.width + 2 * padding
    implicitHeight: holder.childrenRect.height + 2 * padding

    SoftShadow {
        under: surface
        visible: !card.sunken
    }

    Rectangle {
        id: surface
        anchors.fill: parent
        radius: card.radius
        color: card.color
    }

    Item {
        id: holder
        anchors.fill: parent
        anchors.margins: card.padding
    }
}
