import QtQuick
import Game.Classic
import Game.Kit
import Game.Tutorial

FTUETutorialEndWidget {
    id: widget

    container: card
    width: parent ? parent.width : 0
    height: card.height

    WidgetCard {
        id: card
        padding: Theme.spaceLarge

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Theme.space

            Icon {
                anchors.verticalCenter: parent.verticalCenter
                name: "UI/trophy"
                size: 110
                color: Theme.gold
            }

            GameText {
                anchors.verticalCenter: parent.verticalCenter
                width: Math.min(implicitWidth, card.width - 2 * card.padding - 110 - Theme.space)
                text: Texts.tr("ftue_end_title")
                size: Theme.textButton
                bold: true
            }
        }
    }
}
