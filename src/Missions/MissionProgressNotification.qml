import QtQuick
import Game.Kit
import Game.Missions

MissionProgressNotification {
    id: notification

    property int column: 0 // they stand side by side in the header, where they cover no guesses

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    readonly property real place: (column + 1) * (width + 12)
    readonly property real away: (1 - shown) * (place + 40)

    width: (parent.width - 4 * 12) / 3
    height: Theme.headerHeight - 12
    x: Theme.rightToLeft ? place - width - away : parent.width - place + away
    y: Theme.safeTop + 6

    Card {
        anchors.fill: parent
        radius: Theme.radiusMedium
    }

    Column {
        x: 16
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width - 2 * x
        spacing: 8

        GameText {
            width: parent.width
            text: notification.name
            size: Theme.textTiny
            bold: true
            wrapMode: Text.Wrap
            maximumLineCount: 2
            lineHeight: 0.85
            horizontalAlignment: Text.AlignHCenter
        }

        GameProgressBar {
            width: parent.width
            height: 42
            color: notification.value >= notification.target ? Theme.good : Theme.warning
            value: notification.value / notification.target
            text: notification.value >= notification.target ? Texts.tr("completed", Texts.languageId)
                                                            : notification.value + " / " + notification.target
        }
    }
}
