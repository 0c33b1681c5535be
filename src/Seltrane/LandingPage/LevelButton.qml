import QtQuick
import Game.Kit
import Game.Seltrane

LevelButton {
    id: level

    readonly property bool playable: state === LevelButton.Playable
    readonly property bool purchasable: state === LevelButton.Purchasable
    readonly property Item aim: body // the tutorial's hand avoids its corners, which are next to other levels

    objectName: "boardLevel" + number
    visible: xScale > 0
    transform: Scale {
        origin.x: level.width / 2
        xScale: level.xScale
    }

    Loader {
        id: body
        anchors.fill: parent
        asynchronous: true // creating all buttons of a board takes more than one frame
        sourceComponent: Item {
            Rectangle {
                anchors.fill: parent
                radius: Theme.radiusMedium
                color: level.playable ? Theme.goodDeep : Theme.accentDeep
            }

            ShadedRect {
                id: face
                anchors.fill: parent
                anchors.bottomMargin: Theme.edge
                radius: Theme.radiusMedium
                light: level.playable ? Theme.goodLight : level.purchasable ? Theme.accentLight : "#8F7CB4"
                shade: level.playable ? Theme.good : level.purchasable ? Theme.accent : "#75619D"
            }

            Rectangle {
                visible: level.borderColor.valid && !level.playable
                anchors.fill: face
                anchors.margins: 10
                radius: Theme.radiusMedium - 8
                color: "transparent"
                border.width: 6
                border.color: level.borderColor
                opacity: level.purchasable ? 1 : 0.5
            }

            GameText {
                visible: !level.playable
                anchors.horizontalCenter: parent.horizontalCenter
                y: parent.height * (level.purchasable ? 0.14 : 0.16)
                text: level.number
                size: parent.height * 0.24
                bold: true
                color: Theme.textOnAccent
                opacity: level.purchasable ? 1 : 0.7
            }

            Icon {
                visible: !level.purchasable
                anchors.centerIn: parent
                anchors.verticalCenterOffset: level.playable ? 0 : parent.height * 0.16
                name: level.playable ? "UI/play" : "UI/lock"
                size: parent.height * (level.playable ? 0.46 : 0.26)
                color: Theme.textOnAccent
                opacity: level.playable ? 1 : 0.7

                SequentialAnimation on scale {
                    running: level.playable && level.visible
                    loops: 5
                    NumberAnimation { to: 1.12; duration: 600; easing.type: Easing.InOutSine }
                    NumberAnimation { to: 1; duration: 600; easing.type: Easing.InOutSine }
                }
            }

            Rectangle {
                visible: level.purchasable
                anchors.horizontalCenter: parent.horizontalCenter
                y: parent.height * 0.52
                width: price.width + 36
                height: parent.height * 0.3
                radius: height / 2
                color: "#40000000"

                Amount {
                    id: price
                    anchors.centerIn: parent
                    spacing: 6
                    iconName: "GameResources/EVENT_TOKEN_VQ"
                    text: level.cost
                    size: level.height * 0.22
                    textSize: level.height * 0.18
                    color: Theme.textOnAccent
                }
            }
        }
    }

    PressArea {
        target: body
        label: Spoken.all([Texts.fill(Texts.tr("player_level"), "level", level.number),
            level.purchasable ? Spoken.amount("EVENT_TOKEN_VQ", level.cost) : !level.playable && Spoken.icon("UI/lock")])
        enabled: level.purchasable || level.playable
        harmless: !level.purchasable
        onClicked: level.clicked()
    }
}
