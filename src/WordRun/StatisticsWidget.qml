import QtQuick
import Game.Classic
import Game.Kit
import Game.WordRun

WordRunStatisticsWidget {
    id: widget

    container: card
    width: parent ? parent.width : 0
    height: card.height
    onRevealing: animated => {
        if (!animated)
            return;
        for (const figure of [average, streak, best])
            figure.count();
    }

    WidgetCard {
        id: card

        Row {
            id: figures
            readonly property real cell: (width - 2 * spacing) / 3

            width: parent.width
            spacing: Theme.spaceSmall

            ResultFigure {
                id: average
                width: figures.cell
                value: widget.average
                label: Texts.tr("word_run_average")
                iconName: "UI/keyboard"
                color: Theme.accentPale
                iconColor: Theme.accent
                textColor: Theme.accentDeep
            }

            ResultFigure {
                id: streak
                width: figures.cell
                value: widget.streak
                label: Texts.tr("end_game_streak")
                iconName: "UI/flame"
                color: Theme.warningPale
                iconColor: Theme.warning
                textColor: Theme.warningDeep
            }

            ResultFigure {
                id: best
                width: figures.cell
                value: widget.best
                label: Texts.tr("end_game_best_streak")
                iconName: "UI/crown"
                color: Theme.goodPale
                iconColor: Theme.good
                textColor: Theme.goodDeep
            }
        }
    }
}
