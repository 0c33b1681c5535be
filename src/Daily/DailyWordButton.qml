import QtQuick
import Game.Daily
import Game.Kit

// Today's word of one length: a small board, the player's progress and the button to play.
Item {
    id: button

    required property var card // a DailyWordCard

    readonly property string letters: Texts.tr("difficulty_%1letter".arg(card.length))

    readonly property string standing: card.won ? Texts.fill(Texts.tr("daily_word_won"), "count", card.guesses)
        : card.lost ? Texts.tr("daily_word_lost")
        : card.guesses > 0 ? Texts.fill(Texts.fill(Texts.tr("daily_word_begun"), "row", card.guesses + 1), "rows", card.rows)
        : Texts.tr("daily_word_new")
    readonly property bool isLow: height < 280 // the text is next to the play button, not above it

    signal clicked

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    implicitHeight: 300

    Item {
        id: body
        anchors.fill: parent

        SoftShadow {
            under: ground
            drop: 8
        }

        Rectangle {
            id: ground
            anchors.fill: parent
            radius: Theme.radiusLarge
            color: Theme.surface
        }

        Column {
            id: words
            x: Theme.space
            y: 20
            width: parent.width - 2 * Theme.space

            GameText {
                width: parent.width
                text: button.letters
                size: Theme.textButton
                bold: true
            }

            GameText {
                anchors.left: parent.left
                width: parent.width - (button.isLow ? action.width + 12 : 0)
                text: button.standing
                wrapMode: Text.Wrap
                lineHeight: Theme.lineHeight(0.9)
                maximumLineCount: 2
                size: Theme.textSmall
                color: button.card.won ? Theme.goodDeep : Theme.textSoft
            }
        }

        MiniBoard {
            anchors.left: parent.left
            anchors.leftMargin: Theme.space
            anchors.right: action.left
            anchors.rightMargin: Theme.spaceSmall
            anchors.top: words.bottom
            anchors.topMargin: 12
            anchors.bottom: parent.bottom
            anchors.bottomMargin: Theme.space
            columns: button.card.length
            rows: button.card.rows
            marks: button.card.marks
        }

        Rectangle {
            id: action
            anchors.right: parent.right
            anchors.rightMargin: Theme.space
            anchors.bottom: parent.bottom
            anchors.bottomMargin: Theme.space
            width: button.isLow ? 88 : 104
            height: width
            radius: width / 2
            color: button.card.won ? Theme.goodPale : button.card.lost ? Theme.surfaceLow : Theme.accent

            Icon {
                anchors.centerIn: parent
                name: button.card.won ? "UI/check" : button.card.lost ? "UI/eye" : "UI/play"
                size: 56
                color: button.card.won ? Theme.goodDeep : button.card.lost ? Theme.textSoft : Theme.textOnAccent
            }
        }

        // On the upper edge, where it takes no room from the text.
        Rectangle {
            objectName: "streak"
            visible: button.card.streak > 1
            anchors.right: parent.right
            anchors.rightMargin: Theme.space
            y: -18
            width: streak.width + 28
            height: 50
            radius: height / 2
            color: Theme.warningPale
            border.width: 4
            border.color: Theme.surface

            Amount {
                id: streak
                anchors.centerIn: parent
                spacing: 2
                iconName: "UI/flame"
                iconColor: Theme.warning
                text: Numbers.written(button.card.streak, Texts.languageId)
                size: 36
                textSize: Theme.textTiny
                color: Theme.warningDeep
            }
        }
    }

    PressArea {
        target: body
        label: Spoken.all([button.letters, button.standing])
        harmless: true
        onClicked: button.clicked()
    }
}
