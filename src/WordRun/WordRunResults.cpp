#include "WordRun/WordRunResults.h"

#include "Core/Widgets/Celebration.h"
#include "Engine/Scenes.h"
#include "WordRun/WordRunController.h"
#include "WordRun/WordRunChest.h"

namespace Pelmora {

static WordRunController *game()
{
    return Scenes::instance().find<WordRunController>();
}

void WordRunProgressEndGameWidget::Setup()
{
    barController->Initialize(game()->ChapterBalls(true), game()->Current.level);
}

// The next widget waits until the player has seen what is in the chest.
Task<> WordRunProgressEndGameWidget::UpdateWidgetUi(bool animated)
{
    co_await EndGameWidget::UpdateWidgetUi(animated);
    co_await barController->ShowResult(DidWin);
    if (DidWin && game()->Chapter().GetRewardForLevel(game()->Current.level))
        co_await Celebration::pause(0.5);
    co_await WordRunChest.GiveUntilSeen(OwedBundle::Show::InBoxes);
}

Task<> WordRunStatisticsWidget::UpdateWidgetUi(bool animated)
{
    m_average = game()->GetAverageAttempts();
    m_streak = game()->CurrentAbsoluteLevel - (DidWin ? 0 : 1);
    m_best = game()->GetBestLevelReached();
    emit filled();
    co_await EndGameWidget::UpdateWidgetUi(animated);
}

} // namespace Pelmora
