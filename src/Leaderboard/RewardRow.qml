import QtQuick
import Game.Kit

// Resources next to each other, each with its amount.
Row {
    id: row

    property var bundle: [] // {id, amount} each
    property int size: 150

    spacing: Theme.spaceLarge

    Repeater {
        model: row.bundle

        Amount {
            required property var modelData

            below: true
            iconName: "GameResources/" + modelData.id
            text: modelData.amount
            size: row.size
            textSize: Math.round(row.size * 0.36)
        }
    }
}
