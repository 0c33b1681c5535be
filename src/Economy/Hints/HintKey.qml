import QtQuick
import Game.Economy
import Game.Kit

HintButton {
    id: hint

    readonly property bool ad: payment === 0
    readonly property bool owned: payment === 2

    width: 150
    height: 150

    // The button stays opaque, because there may be a picture behind it. It fades only if it stays disabled, so that it
    // doesn't flicker while a guess is revealed.
    property real faded

    onEnabledChanged: {
        if (enabled)
            faded = 0;
    }

    NumberAnimation on faded {
        running: !hint.enabled
        to: 1
        duration: 2000
        easing.type: Easing.InQuint
    }

    Item {
        id: body
        anchors.fill: parent

        SoftShadow {
            under: edge
            drop: 6
        }

        Rectangle {
            id: edge
            anchors.fill: parent
            anchors.bottomMargin: 16
            radius: Theme.radiusMedium
            color: Theme.outline
        }

        Rectangle {
            anchors.fill: edge
            anchors.bottomMargin: 8
            radius: Theme.radiusMedium
            color: Qt.tint(Theme.surface, Qt.alpha(Theme.surfaceLow, hint.faded))
        }

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 12
            opacity: 1 - 0.5 * hint.faded
            name: hint.iconName
            size: 88
        }

        // The price: an ad, an owned hint, or gems.
        Rectangle {
            visible: hint.faded < 1
            opacity: 1 - hint.faded
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.bottom: parent.bottom
            width: Math.max(72, price.width + 28)
            height: 48
            radius: 24
            color: hint.ad ? Theme.good : hint.owned ? Theme.accent : Theme.text

            Amount {
                id: price
                anchors.centerIn: parent
                spacing: 6
                iconName: hint.owned ? "" : hint.ad ? "UI/video" : "GameResources/" + hint.currency
                text: hint.ad ? "" : hint.amount
                size: 34
                textSize: 34
                color: Theme.textOnAccent
            }
        }
    }

    PressArea {
        target: body
        costsGems: !hint.ad && !hint.owned
        label: Spoken.all([Spoken.icon(hint.iconName), hint.ad ? Spoken.icon("UI/video") : hint.owned ? hint.amount
            : Spoken.amount("GameResources/" + hint.currency, hint.amount)])
        onClicked: hint.clicked()
    }
}
