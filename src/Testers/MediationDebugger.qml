import QtQuick
import Game.Kit
import Game.Testers

LocalMediationDebugger {
    id: popup

    active: false
    anchors.fill: parent

    PopupFrame {
        title: "Mediation debugger"
        spacing: 0
        onCloseClicked: popup.Hide()

        GameText {
            width: parent.width
            text: popup.units.length > 0 ? "Network: test ads" : "No ad has been asked for yet."
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
            bottomPadding: Theme.space
        }

        Repeater {
            model: popup.units

            ListRow {
                required property var modelData

                width: parent.width
                iconName: modelData.isLoaded ? "UI/check" : "UI/warning"
                iconColor: modelData.isLoaded ? Theme.good : Theme.warning
                title: modelData.format + ": " + modelData.state
                subtitle: modelData.unit
                clickable: false
            }
        }
    }
}
