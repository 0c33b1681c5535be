import QtQuick

// Briefly shows what is in a chest.
Rectangle {
    id: tip

    property var rewards: [] // list of {icon, text}

    function show(contents) {
        rewards = contents;
        hiding.restart();
    }

    visible: hiding.running
    width: row.width + 48
    height: 168
    radius: Theme.radiusMedium
    color: Theme.text

    PauseAnimation {
        id: hiding
        duration: 1500
    }

    Row {
        id: row
        anchors.centerIn: parent
        spacing: Theme.space

        Repeater {
            model: tip.rewards

            Amount {
                required property var modelData

                below: true
                iconName: modelData.icon
                text: modelData.text
                size: 92
                textSize: Theme.textSmall
                color: Theme.textOnAccent
            }
        }
    }
}
