import QtQuick
import Game.Classic
import Game.Endless
import Game.Kit

EndlessStatisticsWidget {
    id: widget

    container: card
    width: parent ? parent.width : 0
    height: card.height
    onRevealing: animated => {
        if (!animated)
            return;
        guesses.count();
        rating.count();
    }

    WidgetCard {
        id: card
        title: widget.title

        Row {
            id: figures
            readonly property real cell: (width - spacing) / 2

            width: parent.width
            spacing: Theme.spaceSmall

            ResultFigure {
                id: guesses
                width: figures.cell
                value: widget.attempts
                label: Texts.tr("end_game_guesses")
                iconName: "UI/keyboard"
                color: Theme.accentPale
                iconColor: Theme.accentLight
                textColor: Theme.accentDeep
            }

            ResultFigure {
                id: rating
                width: figures.cell
                value: widget.percentage
                percent: true
                label: Texts.tr("end_game_rating")
                iconName: "UI/lightning"
                color: Theme.warningPale
                iconColor: Theme.warning
                textColor: Theme.warningDeep
            }
        }
    }
}
