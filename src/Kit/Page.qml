import QtQuick
import Game.Kit

// A full screen: a background, a header with back button and title, and the content below it.
Item {
    id: page

    property string title
    property bool canGoBack: true
    property bool header: true
    // The minimum height for the content. On lower screens, such as tablets, the content is scaled down.
    property real leastHeight: 0
    readonly property real fit: leastHeight > 0 && room.height > 0 ? Math.min(1, room.height / leastHeight) : 1
    // Items at the end of the header, such as a counter.
    property alias headerItems: end.data
    default property alias content: body.data
    // Behind everything, up to the edges of the screen.
    property alias backdrop: ground.data
    readonly property alias backButton: back
    property alias titleMakesWay: place.visible // whether notices may temporarily replace the title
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

    // Blocks touches on what is below the page. Unlike a MouseArea, it doesn't keep other fingers from pressing buttons
    // while one finger rests on the page.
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
                    // Centred on the screen if there is enough room on both sides.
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
