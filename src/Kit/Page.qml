import QtQuick
import Game.Kit

// A whole screen: ground, a header with the way back and a title, and the room below it for the content.
Item {
    id: page

    property string title
    property bool canGoBack: true
    property bool header: true
    // What the content needs. On lower screens, such as those of tablets, all of it is drawn smaller.
    property real leastHeight: 0
    readonly property real fit: leastHeight > 0 && room.height > 0 ? Math.min(1, room.height / leastHeight) : 1
    // What stands at the end of the header, such as a counter.
    property alias headerItems: end.data
    default property alias content: body.data
    // Behind all, up to the edges of the screen.
    property alias backdrop: ground.data
    readonly property alias backButton: back
    property alias titleMakesWay: place.visible // for notices
    readonly property alias body: body

    signal backClicked

    anchors.fill: parent

    Rectangle {
        id: ground
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.backgroundTop }
            GradientStop { position: 1; color: Theme.backgroundBottom }
        }
    }

    // What lies below the page is out of reach. Unlike a MouseArea, this leaves the buttons to the other fingers while
    // one of them rests on the page.
    MultiPointTouchArea {
        anchors.fill: parent
    }

    SafeArea {
        id: room

        Item {
            width: room.width / page.fit
            height: room.height / page.fit
            scale: page.fit
            transformOrigin: Item.TopLeft

            Item {
                id: top
                visible: page.header
                anchors.left: parent.left
                anchors.right: parent.right
                anchors.leftMargin: 32
                anchors.rightMargin: 32
                height: visible ? Theme.headerHeight : 0

                IconButton {
                    id: back
                    visible: page.canGoBack
                    anchors.left: parent.left
                    anchors.verticalCenter: parent.verticalCenter
                    iconName: "UI/back"
                    onClicked: page.backClicked()
                }

                NoticePlace {
                    id: place
                    anchors.left: parent.left
                    anchors.right: end.left
                    anchors.leftMargin: back.visible ? back.width + 16 : 0
                    anchors.rightMargin: end.width > 0 ? 16 : 0
                    height: parent.height
                }

                TextMetrics {
                    id: wanted
                    font: title.font
                    text: page.title
                }

                GameText {
                    id: title
                    // In the middle of the screen as long as both sides leave room there.
                    readonly property real side: Math.max(back.visible ? back.width : 0, end.width) + 24
                    readonly property bool centred: wanted.advanceWidth < parent.width - 2 * side

                    anchors.left: parent.left
                    anchors.right: parent.right
                    anchors.leftMargin: centred ? side : back.visible ? back.width + 24 : 0
                    anchors.rightMargin: centred ? side : end.width + 24
                    anchors.verticalCenter: parent.verticalCenter
                    opacity: place.titleOpacity
                    text: page.title
                    size: Theme.textTitle
                    bold: true
                    horizontalAlignment: Text.AlignHCenter
                }

                Row {
                    id: end
                    anchors.right: parent.right
                    anchors.verticalCenter: parent.verticalCenter
                    spacing: 16
                }
            }

            Item {
                id: body
                anchors.top: top.bottom
                anchors.left: parent.left
                anchors.right: parent.right
                anchors.bottom: parent.bottom
            }
        }
    }
}
