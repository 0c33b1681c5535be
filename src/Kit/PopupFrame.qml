import QtQuick

// A popup over the dimmed screen: title, close button, content and a row of buttons below it. The content is laid out
// in a column: use `width: parent.width` there. It scrolls if it is too high.
Item {
    id: popup

    property string title
    property bool closable: true
    default property alias content: column.data
    // Buttons in `actions` share the width equally.
    property alias actions: actionRow.data
    property alias spacing: column.spacing
    // For the game's own animations.
    readonly property alias backdrop: dimmer
    readonly property alias panel: panel
    readonly property alias closeButton: closeButton
    property Item wayOut: closeButton // the button that the back key stands for
    readonly property alias scroll: scroll

    property bool isCovered: false // whether another popup covers it

    signal closeClicked

    readonly property real padding: 56
    readonly property real headHeight: title !== "" || closable ? 152 : padding

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    anchors.fill: parent

    Rectangle {
        id: dimmer
        anchors.fill: parent
        anchors.bottomMargin: -300 // also covers the space of a banner, which is hidden while a popup is open
        color: Theme.dim
    }

    // Blocks taps on what is below the popup.
    MouseArea {
        anchors.fill: parent
    }

    Item {
        id: panel
        width: Math.min(940, popup.width - 2 * Theme.pageMargin)
        height: popup.headHeight + scroll.height + foot.height
        anchors.centerIn: parent
        opacity: popup.isCovered ? 0 : 1

        Behavior on opacity {
            NumberAnimation { duration: 150 }
        }

        SoftShadow {
            under: sheet
            drop: 20
            opacity: 0.6
        }

        Rectangle {
            id: sheet
            anchors.fill: parent
            radius: Theme.radiusHuge
            color: Theme.surface
        }

        GameText {
            visible: text !== ""
            anchors.left: parent.left
            anchors.right: parent.right
            anchors.leftMargin: popup.closable ? 152 : popup.padding
            anchors.rightMargin: anchors.leftMargin
            anchors.top: parent.top
            anchors.topMargin: 20
            height: 120
            text: popup.title
            size: Theme.textTitle
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }

        IconButton {
            id: closeButton
            visible: popup.closable
            anchors.right: parent.right
            anchors.top: parent.top
            anchors.margins: 20
            iconName: "UI/close"
            flat: true
            color: Theme.textSoft
            onClicked: popup.closeClicked()
        }

        Flickable {
            id: scroll
            readonly property real room: popup.height - Theme.coveredAbove(popup) - Theme.coveredBelow(popup)
                - 2 * Theme.pageMargin - popup.headHeight - foot.height

            anchors.left: parent.left
            anchors.right: parent.right
            anchors.leftMargin: popup.padding
            anchors.rightMargin: popup.padding
            y: popup.headHeight
            height: Math.min(contentHeight, room)
            contentWidth: width
            contentHeight: column.height
            interactive: contentHeight > height
            // Otherwise don't clip, because shadows extend beyond the content.
            clip: interactive
            boundsBehavior: Flickable.StopAtBounds

            Column {
                id: column
                width: scroll.width
                spacing: Theme.space
            }
        }

        Item {
            id: foot
            anchors.left: parent.left
            anchors.right: parent.right
            anchors.bottom: parent.bottom
            anchors.leftMargin: popup.padding
            anchors.rightMargin: popup.padding
            height: actionRow.children.length > 0 ? actionRow.height + Theme.spaceLarge + popup.padding : popup.padding

            Row {
                id: actionRow
                readonly property real share: (width - spacing * (children.length - 1)) / Math.max(children.length, 1)

                width: parent.width
                y: Theme.spaceLarge
                spacing: Theme.space
                onShareChanged: shareWidth()
                onChildrenChanged: shareWidth()

                function shareWidth() {
                    for (let i = 0; i < children.length; ++i)
                        children[i].width = share;
                }
            }
        }
    }
}
