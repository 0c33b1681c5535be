/*
 * Accompanies a daily word game during its event and keeps what is needed for three bonuses: for
 * the attempt, the time and the letters found. StartIn() creates the view inside the game's
 * screen, and Initialize() ties it to the game's signals and to a timer. After that, UpdateTimer()
 * moves through the time bands while TryScoreDiscovery() hands each validated guess to
 * LetterDiscovery and labels the tiles. The total is summed up on request from the band, the
 * letters and the state of the game.
 */
#include "Leaderboard/DailyPuzzle/DailyPuzzleEventGameplayController.h"

#include "Classic/ClassicScreen.h"
#include "Core/Board/LetterTileController.h"
#include "Core/Popups/PopUpLayer.h"
#include "Daily/DailyWordController.h"
#include "Engine/Foreground.h"
#include "Engine/Preferences.h"
#include "Engine/WrittenNumbers.h"
#include "Leaderboard/LeaderboardManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/Notices/NoticePopup.h"

#include <algorithm>

namespace Pelmora::Leaderboard::DailyPuzzleEvent {

void DailyPuzzleEventGameplayController::StartIn(DailyWordController *game)
{
    const LeaderboardManager *boards = LeaderboardManager::Instance();
    // An existing instance ends the call, so there is never a second clock counting the same game.
    if (Instance() || !boards || !boards->events().IsLeaderboardEventAvailable(LeaderboardEventType::DailyWord))
        return;
    // Comes back empty for an event without time bands, so band 0 exists once Initialize() runs.
    const auto event = GetCurrentRunningDailyPuzzleEvent();
    auto *strip = game->screen->property("underBarArea").value<QQuickItem *>();
    if (!event || !strip)
        return;
    if (auto *clock =
            createView<DailyPuzzleEventGameplayController>(QStringLiteral("Leaderboard/DailyPuzzleClock"), strip))
        clock->Initialize(game, event->pointsConfig);
}

void DailyPuzzleEventGameplayController::Initialize(DailyWordController *game,
                                                    const DailyPuzzleEventPointsConfig &config)
{
    m_game = game;
    m_config = config;
    connect(game, &DailyWordController::OnGameOver, this, [this] {
        m_isOver = true;
        emit changed();
    });
    connect(game, &DailyWordController::OnWordValidated, this, &DailyPuzzleEventGameplayController::TryScoreDiscovery);
    GlobalTimerManager::Instance()->Subscribe(1, this, &DailyPuzzleEventGameplayController::UpdateTimer);

    m_timeCount = saved<DailyDataHandler>().GetSavedGameplaySeconds(GameManager::Instance()->SelectedLanguageName(),
                                                                    game->GameDifficulty, game->SelectedDate);
    // Catches up with the time played earlier. With bands at 0, 60 and 120 seconds, a game resumed
    // at 130 goes straight to the third. pointsLost isn't emitted, since nothing is lost at this
    // moment.
    while (nextBand()) {
    }
    emit changed();

    const QString shown = QStringLiteral("DailyPuzzleInfoPopupShowed");
    // The flag is set before the notice opens, so later games don't show it again.
    if (Preferences::instance().getInt(shown, 0) != 1) {
        Preferences::instance().setInt(shown, 1);
        ShowDailyPuzzleInfoPopup();
    }
}

void DailyPuzzleEventGameplayController::ShowDailyPuzzleInfoPopup()
{
    showNotice({.icon = "UI/clock", .title = "daily_puzzle_event_title", .message = "daily_puzzle_event_message"});
}

// --- The clock ---

void DailyPuzzleEventGameplayController::UpdateTimer()
{
    // A skipped second is neither counted nor saved. Once the game is over, this also freezes the
    // time bonus for the result.
    if (m_isOver || IsPopupOpen() || !isInFront()) // reading a popup doesn't count as playing
        return;
    ++m_timeCount;
    // Kept because the signal carries the difference: going from 50 to 30 points emits -20.
    const int before = GetTimeBonus();
    if (nextBand())
        emit pointsLost(GetTimeBonus() - before);
    // Adds one second to the saved time.
    saved<DailyDataHandler>().SetGameplaySeconds(GameManager::Instance()->SelectedLanguageName(),
                                                 m_game->GameDifficulty, m_game->SelectedDate, 1, m_game->CorrectWord);
    emit changed();
}

// Moves ahead by one band at most and tells whether it did, so a caller that may be several bands
// behind has to repeat it. Expects ascending durations, never reads that of the first band, and
// stays in the last one.
bool DailyPuzzleEventGameplayController::nextBand()
{
    const auto &bands = m_config.timeBonusBands;
    if (m_band + 1 >= bands.size() || m_timeCount < bands[m_band + 1].duration)
        return false;
    ++m_band;
    return true;
}

QString DailyPuzzleEventGameplayController::time() const
{
    // Hours are left out: 3725 seconds read 02:05.
    return QStringLiteral("%1:%2")
        .arg(m_timeCount / 60 % 60, 2, 10, QLatin1Char('0'))
        .arg(m_timeCount % 60, 2, 10, QLatin1Char('0'));
}

// --- Points ---

int DailyPuzzleEventGameplayController::GetAttemptBonus() const
{
    // Players who decline more rows are still in the last one.
    const bool isLost = m_game && m_isOver && !m_game->DidPlayerWin;
    // Until the game is over, this is what solving the word in the current row would earn.
    return m_game && !isLost ? m_config.attemptBonus(m_game->CurrentAttempt()) : 0;
}

int DailyPuzzleEventGameplayController::GetTimeBonus() const
{
    // value() yields a bonus of 0 while the config is still empty, before Initialize().
    return m_config.timeBonusBands.value(m_band).timeBonus;
}

void DailyPuzzleEventGameplayController::TryScoreDiscovery(const QString &guess, const QString &answer,
                                                           const CheckWordResult &result)
{
    const int attempt = m_game->CurrentAttempt();
    const QList<int> earned = m_discovery.score(guess, answer, result.LetterChecks, attempt);
    // Also true for the empty list of an invalid guess. A row that earns nothing keeps its tiles
    // unchanged.
    if (std::ranges::none_of(earned, [](int points) { return points > 0; }))
        return;
    for (int i = 0; i < earned.size(); ++i) {
        LetterTileController *tile = m_game->GetTile(i);
        if (!tile)
            continue;
        // For a letter placed at once in row 2, a pointsDisplay of 0 shows 4x, and any other value
        // the 12 points earned.
        if (earned[i] <= 0)
            tile->SetPoints(QStringLiteral(" ")); // keeps its letter as small as the others in the row
        else
            tile->SetPoints(m_settings.pointsDisplay == 0
                                ? QStringLiteral("%1x").arg(LetterDiscovery::multiplier(attempt))
                                : writtenGain(earned[i]));
    }
}

} // namespace Pelmora::Leaderboard::DailyPuzzleEvent
