import QtQuick
import Game.Kit
import Game.Missions

MissionProgressNotification {
    id: notification

    // In the header, where it covers no guesses: between the way back and the counters.
    readonly property real place: 32 + Theme.touch + 12

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    width: 360
    height: Theme.headerHeight - 12
    x: Theme.rightToLeft ? parent.width - place - width : place
    y: shown * (Theme.coveredAbove(parent) + 6) - (1 - shown) * (height + 40)
    z: -1 // below an ad
    opacity: shown > 0 ? 1 : 0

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
            text: notification.value >= notification.target ? Texts.tr("completed")
                                                            : Numbers.fraction(notification.value, notification.target, Texts.languageId)
        }
    }
}
