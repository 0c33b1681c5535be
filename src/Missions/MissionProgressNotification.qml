import QtQuick
import Game.Kit
import Game.Missions

MissionProgressNotification {
    id: notification

    readonly property int padding: 24
    readonly property bool isDone: value >= target

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    // Wide enough for three lines, even if each breaks before a long word.
    leastWidth: Math.max(320, (ink.advanceWidth + 200) / 3 + 2 * padding)

    width: Math.min(place.width, 640)
    height: words.height + 12
    x: place.x + (place.width - width) / 2
    y: place.y + Math.max(4, (place.height - height) / 2) - (1 - shown) * 40
    z: -1 // below an ad
    opacity: shown

    TextMetrics {
        id: ink
        font: name.font
        text: notification.name
    }

    Card {
        anchors.fill: parent
        radius: Theme.radiusMedium
    }

    Column {
        id: words
        x: notification.padding
        y: 4
        width: parent.width - 2 * x

        GameText {
            id: name
            width: parent.width
            text: notification.name
            size: Theme.textTiny
            bold: true
            wrapMode: Text.Wrap
            maximumLineCount: 3
            lineHeight: Theme.lineHeight(0.78)
            horizontalAlignment: Text.AlignHCenter
        }

        Item {
            width: parent.width
            height: 36

            GameProgressBar {
                anchors.left: parent.left
                anchors.right: count.left
                anchors.rightMargin: Theme.spaceSmall
                anchors.verticalCenter: parent.verticalCenter
                height: 22
                color: notification.isDone ? Theme.good : Theme.warning
                value: notification.value / notification.target
            }

            GameText {
                id: count
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                text: notification.isDone ? Texts.tr("completed")
                    : Numbers.fraction(notification.value, notification.target, Texts.languageId)
                size: Theme.textTiny
                bold: true
                color: notification.isDone ? Theme.goodDeep : Theme.text
            }
        }
    }
}
