import QtQuick
import Game.Calendar
import Game.Classic
import Game.Kit

DailyPointRewardWidget {
    id: widget

    container: card
    width: parent ? parent.width : 0
    height: card.height

    WidgetCard {
        id: card

        Item {
            width: parent.width
            height: 80

            Icon {
                id: star
                anchors.left: parent.left
                anchors.verticalCenter: parent.verticalCenter
                name: "UI/star"
                size: 64
                color: widget.points > 0 ? Theme.warning : Theme.textSoft
            }

            GameText {
                anchors.left: star.right
                anchors.leftMargin: Theme.spaceSmall
                anchors.right: amount.left
                anchors.rightMargin: Theme.spaceSmall
                anchors.verticalCenter: parent.verticalCenter
                text: Texts.tr("calendar_points")
            }

            GameText {
                id: amount
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                text: Numbers.gain(widget.points, Texts.languageId)
                size: Theme.textTitle
                bold: true
                color: widget.points > 0 ? Theme.warningDeep : Theme.textSoft
            }
        }
    }
}
