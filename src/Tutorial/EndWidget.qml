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
        spacing: Theme.space

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: "UI/trophy"
            size: 150
            color: Theme.gold
        }

        GameText {
            width: parent.width
            text: Texts.tr("ftue_end_title", Texts.languageId)
            size: Theme.textTitle
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
