import QtQuick
import Game.Economy
import Game.Kit

EnergyController {
    id: lives

    property color ground: Theme.surface

    visible: active
    implicitWidth: counter.implicitWidth
    implicitHeight: counter.implicitHeight

    Counter {
        id: counter
        anchors.fill: parent
        iconName: "GameResources/ENERGY"
        text: lives.balance
        ground: lives.ground
        onClicked: lives.clicked()

        Rectangle {
            visible: lives.unlimitedLivesActive
            parent: counter.icon
            anchors.right: parent.right
            anchors.bottom: parent.bottom
            width: 48
            height: 48
            radius: 24
            color: Theme.accent

            GameText {
                anchors.centerIn: parent
                text: "∞"
                size: 44
                bold: true
                color: Theme.textOnAccent
            }
        }
    }

    Rectangle {
        visible: lives.refillTime !== ""
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.top: parent.bottom
        anchors.topMargin: -14
        width: time.implicitWidth + 36
        height: 44
        radius: 22
        color: Theme.accentDeep

        GameText {
            id: time
            anchors.centerIn: parent
            text: lives.refillTime
            size: Theme.textTiny
            bold: true
            color: Theme.textOnAccent
        }
    }
}
