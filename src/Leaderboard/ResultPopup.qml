import QtQuick
import Game.Kit
import Game.Leaderboard

ResultPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: popup.title
        closable: false
        spacing: Theme.spaceLarge

        ShadedRect {
            width: parent.width
            height: 530
            radius: Theme.radiusLarge
            light: Qt.lighter(popup.resultColor, 1.25)
            shade: popup.resultColor

            Icon {
                anchors.horizontalCenter: parent.horizontalCenter
                y: Theme.spaceLarge
                name: popup.rank <= 3 ? "Trophies/gold" : "Trophies/blue"
                size: 300
            }

            GameText {
                anchors.bottom: parent.bottom
                anchors.bottomMargin: Theme.spaceSmall
                width: parent.width
                text: "#" + Numbers.written(popup.rank, Texts.languageId)
                size: Theme.textDisplay
                bold: true
                color: Theme.textOnAccent
                horizontalAlignment: Text.AlignHCenter
            }
        }

        RewardRow {
            anchors.horizontalCenter: parent.horizontalCenter
            bundle: popup.bundle
        }

        actions: GameButton {
            objectName: "collectResult"
            kind: GameButton.Good
            text: Texts.tr(popup.bundle.length > 0 ? "level_up_claim" : "continue")
            harmless: true
            onClicked: popup.Collect()
        }
    }
}
