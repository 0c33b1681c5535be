import QtQuick
import Game.Kit

// Resources beside each other, each with its amount.
Row {
    id: row

    property var bundle: [] // of {id, amount}
    property int size: 150

    spacing: Theme.spaceLarge

    Repeater {
        model: row.bundle

        Column {
            required property var modelData

            Icon {
                name: "GameResources/" + parent.modelData.id
                size: row.size
            }

            GameText {
                anchors.horizontalCenter: parent.horizontalCenter
                text: parent.modelData.amount
                size: Math.round(row.size * 0.36)
                bold: true
            }
        }
    }
}
