import QtQuick

// Shows how much of something the player has: an icon, the amount and, with `plus`, a button to get more.
Item {
    id: counter

    property string iconName
    property string text
    property bool plus: false
    property bool clickable: true
    property color color: Theme.text
    property color ground: Theme.surface
    readonly property alias icon: icon

    signal clicked

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    implicitWidth: Math.max(180, 100 + label.implicitWidth + (plus ? 84 : 36))
    implicitHeight: Theme.touch

    Item {
        id: body
        anchors.fill: parent

        SoftShadow {
            under: pill
            drop: 4
        }

        Rectangle {
            id: pill
            anchors.left: parent.left
            anchors.right: parent.right
            anchors.leftMargin: 16
            anchors.verticalCenter: parent.verticalCenter
            height: 80
            radius: height / 2
            color: counter.ground
        }

        Icon {
            id: icon
            anchors.left: parent.left
            anchors.verticalCenter: parent.verticalCenter
            name: counter.iconName
            size: 88
            color: counter.color
        }

        GameText {
            id: label
            anchors.left: icon.right
            anchors.leftMargin: 6
            anchors.right: parent.right
            anchors.rightMargin: counter.plus ? 80 : 20
            anchors.verticalCenter: parent.verticalCenter
            text: counter.text
            bold: true
            color: counter.color
            horizontalAlignment: Text.AlignHCenter
            Accessible.ignored: true
        }

        Rectangle {
            visible: counter.plus
            anchors.right: pill.right
            anchors.rightMargin: 10
            anchors.verticalCenter: parent.verticalCenter
            width: 60
            height: 60
            radius: 30
            color: Theme.good

            Icon {
                anchors.centerIn: parent
                name: "UI/plus"
                size: 38
                color: Theme.textOnAccent
            }
        }
    }

    PressArea {
        target: body
        enabled: counter.clickable
        label: Spoken.amount(counter.iconName, counter.text)
        harmless: true
        onClicked: counter.clicked()
    }
}
