/*
 * Rates an endless level with a random percentage, from a range that gets no better with more
 * guesses. The widget counts the guesses of the running game.
 */
#include "Endless/EndlessResults.h"

#include "Core/GameLogic/BaseGameController.h"
#include "Engine/Device.h"
#include "Engine/Scenes.h"
#include "Engine/Texts.h"

namespace Pelmora {

double EndlessStatisticsWidget::GetPercentage(int attempts)
{
    struct Range
    {
        double lowest, highest;
    };
    constexpr Range ByGuesses[] = {{99.1, 99.9}, {98.2, 99.1}, {90.1, 98.2}, {80.1, 90.1}, {60, 80.1},
                                   {25, 60},     {25, 60},     {25, 60},     {10, 25}};
    if (attempts < 1)
        return 0;
    // Nine or more guesses share the last range. Two guesses and a random 0.5 give 98.2 + 0.9 *
    // 0.5 = 98.65.
    const Range range = ByGuesses[std::min(attempts, int(std::size(ByGuesses))) - 1];
    return range.lowest + (range.highest - range.lowest) * randomUnit();
}

Task<> EndlessStatisticsWidget::UpdateWidgetUi(bool animated)
{
    // Without a game, the number from before stays.
    if (const auto *game = Scenes::instance().find<BaseGameController>())
        attempts = int(game->Attempts.size());
    percentage = qRound(GetPercentage(attempts));
    title = text(QStringLiteral("stats"));
    emit filled();
    co_await EndGameWidget::UpdateWidgetUi(animated);
}

} // namespace Pelmora
