/*
 * Shows what a daily word has earned in its event, next to the player's rank on the event board.
 * UpdateWidgetUi() takes the points from the gameplay controller, while showPlace() sets the rank
 * and runs again whenever LeaderboardManager reports a change. Both end in filled(), which makes
 * the view read the properties again.
 */
#include "Leaderboard/DailyPuzzle/DailyPuzzleEventWidget.h"

#include "Classic/Results/LeaderboardWidget.h"
#include "Engine/Texts.h"
#include "Engine/WrittenNumbers.h"
#include "Leaderboard/DailyPuzzle/DailyPuzzleEventGameplayController.h"
#include "Leaderboard/LeaderboardManager.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Shell/GameManager.h"
#include "Tabs/BottomPanelController.h"

namespace Pelmora::Leaderboard::DailyPuzzleEvent {

bool DailyPuzzleEventWidget::ShouldInstantiate()
{
    // The controller is required as well as the event, because the points exist only there.
    return !IsReplay && DailyPuzzleEventGameplayController::Instance() &&
           LeaderboardManager::Instance()->events().IsLeaderboardEventAvailable(LeaderboardEventType::DailyWord);
}

Task<> DailyPuzzleEventWidget::UpdateWidgetUi(bool animated)
{
    if (const auto *game = DailyPuzzleEventGameplayController::Instance()) {
        playerAvatar = PlayerStatsManager::Instance()->GetCurrentSelectedAvatar();
        pointsTotal = LeaderboardWidget::GainedPoints(game->GetTotalBonus());
        m_bonuses = {QVariantMap{{"icon", "UI/check"}, {"points", writtenGain(game->GetAttemptBonus())}},
                     QVariantMap{{"icon", "UI/search"}, {"points", writtenGain(game->GetDiscoveryBonus())}},
                     QVariantMap{{"icon", "UI/clock"}, {"points", writtenGain(game->GetTimeBonus())}}};
    }
    // Called directly first, because a board that is already loaded may not report another change.
    showPlace();
    connect(LeaderboardManager::Instance(), &LeaderboardManager::changed, this, &DailyPuzzleEventWidget::showPlace);
    co_await EndGameWidget::UpdateWidgetUi(animated);
}

void DailyPuzzleEventWidget::showPlace()
{
    // If the event is available but the board has no entry for the player, the rank keeps its
    // previous text. An entry with rank 0 reads #1.
    const LeaderboardManager &boards = *LeaderboardManager::Instance();
    if (!boards.events().IsLeaderboardEventAvailable(LeaderboardEventType::DailyWord))
        rank = text(QStringLiteral("loading"));
    else if (const auto &entry = boards.event(Leaderboard::GameMode::Daily).playerEntry)
        rank = u'#' + written(entry->rank + 1);
    emit filled();
}

void DailyPuzzleEventWidget::HandleWidgetClicked()
{
    GameManager::Instance()->ExitWordRunMode([] { BottomPanelController::EnableLeaderboardPanelSelection(); });
}

} // namespace Pelmora::Leaderboard::DailyPuzzleEvent
