import QtQuick
import Game.Kit
import Game.Missions

MissionProgressNotification {
    id: notification

    property int row: 0

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    readonly property real away: (1 - shown) * (width + 80)

    width: 640
    height: 148
    x: Theme.rightToLeft ? 24 - away : parent.width - width - 24 + away
    y: Theme.safeTop + Theme.headerHeight + 16 + row * (height + 16)

    Card {
        anchors.fill: parent
        radius: Theme.radiusMedium
    }

    Column {
        x: Theme.space
        y: 18
        width: parent.width - 2 * Theme.space
        spacing: 10

        GameText {
            width: parent.width
            text: notification.name
            size: Theme.textSmall
            bold: true
        }

        GameProgressBar {
            width: parent.width
            height: 46
            color: notification.value >= notification.target ? Theme.good : Theme.warning
            value: notification.value / notification.target
            text: notification.value >= notification.target ? Texts.tr("completed", Texts.languageId)
                                                            : notification.value + " / " + notification.target
        }
    }
}
