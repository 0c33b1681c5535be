import QtQuick
import Game.Kit
import Game.MainMenu

RatingPopup {
    id: rating

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("rating_title")

        GameText {
            width: parent.width
            text: Texts.tr("rating_message")
            color: Theme.textSoft
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            topPadding: Theme.space
            spacing: 4

            Repeater {
                model: 5

                Item {
                    id: star
                    required property int index

                    objectName: "star" + (index + 1)
                    width: 152
                    height: 152

                    Icon {
                        id: picture
                        anchors.centerIn: parent
                        name: "UI/star"
                        size: 140
                        color: star.index < rating.stars ? Theme.gold : Theme.surfaceLowest
                    }

                    PressArea {
                        target: picture
                        label: Numbers.fraction(star.index + 1, 5, Texts.languageId)
                        harmless: true
                        onClicked: rating.stars = star.index + 1
                    }
                }
            }
        }

        actions: GameButton {
            objectName: "sendRating"
            enabled: rating.stars > 0
            text: Texts.tr("rating_send")
            harmless: true
            onClicked: rating.send()
        }
    }
}
