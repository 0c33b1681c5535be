import QtQuick
import Game.Calendar
import Game.Classic
import Game.Kit

DailyPointRewardWidget {
    id: widget

    container: card
    loss: cross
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
                visible: !widget.isLost
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                text: Numbers.gain(widget.points, Texts.languageId)
                size: Theme.textTitle
                bold: true
                color: widget.points > 0 ? Theme.warningDeep : Theme.textSoft
            }

            Item { // stays in place while the cross is shaken
                visible: widget.isLost
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                width: cross.width
                height: cross.height

                Icon {
                    id: cross
                    objectName: "pointsLoss"
                    name: "UI/cross"
                    size: 72
                    color: Theme.danger

                    Accessible.role: Accessible.StaticText
                    Accessible.name: amount.text
                }
            }
        }
    }
}
