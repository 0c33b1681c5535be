import QtQuick
import Game.Classic
import Game.Daily
import Game.Kit

DailyStatisticsWidget {
    id: widget

    container: card
    width: parent ? parent.width : 0
    height: card.height
    onRevealing: animated => {
        if (!animated)
            return;
        streak.count();
        best.count();
        wins.count();
    }

    WidgetCard {
        id: card
        title: widget.title

        Row {
            id: figures
            readonly property real cell: (width - 2 * spacing) / 3

            width: parent.width
            spacing: Theme.spaceSmall

            ResultFigure {
                id: streak
                width: figures.cell
                value: widget.currentStreak
                label: Texts.tr("end_game_streak")
                iconName: "UI/flame"
                color: Theme.warningPale
                iconColor: Theme.warning
                textColor: Theme.warningDeep
            }

            ResultFigure {
                id: best
                width: figures.cell
                value: widget.maxStreak
                label: Texts.tr("end_game_best_streak")
                iconName: "UI/crown"
                color: Theme.accentPale
                iconColor: Theme.accentLight
                textColor: Theme.accentDeep
            }

            ResultFigure {
                id: wins
                width: figures.cell
                value: widget.winRate
                percent: true
                label: Texts.tr("end_game_win_rate")
                iconName: "UI/trophy"
                color: Theme.goodPale
                iconColor: Theme.good
                textColor: Theme.goodDeep
            }
        }
    }

    PressArea {
        target: card
        label: widget.title
        harmless: true
        onClicked: widget.OnPointerClick()
    }
}
