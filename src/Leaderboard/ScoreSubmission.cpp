/*
 * Listens for finished games and queues their points, either for a game's standing board or for
 * the board of its event. A handler that scores a game first starts a new record with the player's
 * entry from before the game, because AddScore and AddEventScore write the points into a record
 * that must exist. completeSubmitions later puts the new entry into the record and marks it as
 * synced, and LatestSubmitionData hands it out. When a game mode closes, both records are blanked.
 */
#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Text/DebugUtils.h"
#include "Engine/Device.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "Platform/Accounts.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

// Turns finished games into points.
namespace Pelmora::Leaderboard {

namespace {

// A player without an entry counts as 0, so a first streak of 1 already beats it.
int scoreOf(const std::optional<LeaderboardEntry> &entry)
{
    return entry ? int(entry->score) : 0;
}

void logSubmitted(const char *game, const std::optional<ScoreSubmition> &submition)
{
    DebugUtils::Log(QStringLiteral("[Leaderboard] %1 Score submitted. Level Score: %2")
                        .arg(QLatin1String(game))
                        .arg(submition->PointsAdded));
}

} // namespace

void LeaderboardManager::listenToGames()
{
    GameEventsManager *games = GameEventsManager::Instance();
    if (!games)
        return;
    // Drops every earlier connection from the games to this manager. Without it, a second call
    // would make each finished game count twice.
    games->disconnect(this);
    connect(games, &GameEventsManager::OnDailyGameOver, this, &LeaderboardManager::AddDailyScore);
    connect(games, &GameEventsManager::OnEndlessGameOver, this, &LeaderboardManager::AddEndlessScore);
    // AddWordRunScore is a coroutine that may have to wait for the board, so it is started as a
    // task that belongs to this manager.
    connect(games, &GameEventsManager::OnWordRunGameOver, this,
            [this](const WordRunGameEvents::Data &data) { startTask(this, AddWordRunScore(data)); });
    connect(games, &GameEventsManager::OnTrelluneGameOver, this,
            [this](bool isVictory) { AddEventGameScore(GameMode::Trellune, isVictory); });
    connect(games, &GameEventsManager::OnSeltraneGameOver, this,
            [this](bool isVictory) { AddEventGameScore(GameMode::Seltrane, isVictory); });
    connect(games, &GameEventsManager::OnGameModeClosed, this, &LeaderboardManager::ResetLatestSubmitionData);
    connect(games, &GameEventsManager::OnPlayerNameChanged, this, &LeaderboardManager::UpdateData);
}

// --- Standing boards ---

void LeaderboardManager::AddScore(GameMode mode, int attemptsCount, int hintsUsed, int resetCount)
{
    using namespace LeaderboardSettings;
    // The reductions are fixed, however many hints or resets there were. If X were 10, Y -1 and
    // the hint reduction 2, a game with three attempts and two hints would give 10 - 3 - 2 = 5
    // points.
    int points = LeaderboardScoreX() + LeaderboardScoreY() * attemptsCount;
    if (hintsUsed >= 1)
        points -= LeaderboardScoreHintReduction();
    if (resetCount >= 1)
        points -= LeaderboardScoreResetReduction();
    m_latestSubmition->PointsAdded = std::max(1, points); // every game gives at least one
    m_queue.AddScore(m_standing[mode].id, m_latestSubmition->PointsAdded);
}

// Needs a value in m_latestEventSubmition and an id on the event's board, so callers prepare both
// first.
void LeaderboardManager::AddEventScore(GameMode mode, int score)
{
    const QString id = m_event[mode].id;
    m_latestEventSubmition->PointsAdded = score;
    // The number after the last underscore of the board's id tells which event was played:
    // "board_12" gives 12. Text that isn't a number gives 0.
    m_events.SetPlayed(boardKind(mode).eventType, id.section(u'_', -1).toInt());
    m_queue.AddScore(id, score);
}

void LeaderboardManager::AddDailyScore(const DailyGameEvents::Data &data)
{
    // While the event runs, it takes the daily game in place of the standing board, even if there
    // is no bonus to add.
    if (m_events.IsLeaderboardEventAvailable(LeaderboardEventType::DailyWord)) {
        if (const std::optional<int> bonus = DailyPuzzleBonus()) {
            nameBoard(m_event[GameMode::Daily], eventBoardId(boardKind(GameMode::Daily)));
            m_latestEventSubmition = {*bonus, GameMode::Daily, m_event[GameMode::Daily].playerEntry};
            AddEventScore(GameMode::Daily, *bonus);
            logSubmitted("Daily Event", m_latestEventSubmition);
        }
        return;
    }
    // Made before the check below, so a game that doesn't count still leaves a record with 0
    // points and not the one of an earlier game.
    m_latestSubmition = {0, GameMode::Daily, m_standing[GameMode::Daily].playerEntry};
    if (data.gameState != DailyGameEvents::GameState::Victory || data.levelDate.date() != today()) {
        DebugUtils::Log(QStringLiteral(
            "[Leaderboard] Daily Score couldn't be submitted. Reason: failed to meet competition requirements."));
        return;
    }
    AddScore(GameMode::Daily, data.totalAttemptsCount, data.totalHintsUsed, data.levelResetCount);
    logSubmitted("Daily", m_latestSubmition);
}

void LeaderboardManager::AddEndlessScore(const EndlessGameEvents::Data &data)
{
    if (m_events.IsLeaderboardEventAvailable(LeaderboardEventType::Endless)) {
        m_latestEventSubmition = {0, GameMode::Endless, m_event[GameMode::Endless].playerEntry};
        AddEventScore(GameMode::Endless, 1);
        logSubmitted("Endless Event", m_latestEventSubmition);
        return;
    }
    m_latestSubmition = {0, GameMode::Endless, m_standing[GameMode::Endless].playerEntry};
    // No reset count is passed for endless games, so the reset reduction doesn't apply to them.
    AddScore(GameMode::Endless, data.levelAttemptsCount, data.totalHintsUsed, 0);
    logSubmitted("Endless", m_latestSubmition);
}

// Each victory that beats the player's best streak gives a point. Only works online, because the best streak must be
// known.
Task<> LeaderboardManager::AddWordRunScore(WordRunGameEvents::Data data)
{
    const Platform::Services &services = Platform::services();
    if (!services.accounts->isSignedIn() || !services.phone->isOnline())
        co_return;
    // Decided before the wait, so an event that ends meanwhile doesn't change which kind of board
    // the game counts for.
    const bool isEvent = m_events.IsLeaderboardEventAvailable(LeaderboardEventType::Wordrun);
    const Board &board = (isEvent ? m_event : m_standing)[GameMode::WordRun];
    const Board *known = &board;
    // The lambda keeps a pointer to the board itself, so it sees the entries arrive. Comparing
    // earlier could treat an unread best streak as 0.
    co_await until([this, known] { return known->top || m_isReady; });
    auto &submition = isEvent ? m_latestEventSubmition : m_latestSubmition;
    submition = {0, GameMode::WordRun, board.playerEntry};
    // With a score of 4 on the board, a victory at level 4 adds nothing and one at level 5 adds a
    // point.
    if (data.gameState != WordRunGameEvents::GameState::Victory ||
        scoreOf(board.playerEntry) >= data.currentAbsoluteLevel) {
        DebugUtils::Log(QStringLiteral("[Leaderboard] No %1score submitted because current streak was not beaten")
                            .arg(isEvent ? QStringLiteral("event ") : QString()));
        submition->DataSynched = true; // nothing is sent, so there is no answer to wait for
        co_return;
    }
    submition->PointsAdded = 1;
    if (isEvent)
        AddEventScore(GameMode::WordRun, 1);
    else
        m_queue.AddScore(board.id, 1);
    logSubmitted(isEvent ? "WordRun Event" : "WordRun", submition);
}

// --- Event games. Each victory adds points, so the current score doesn't have to be known. ---

void LeaderboardManager::AddEventGameScore(GameMode mode, bool isVictory)
{
    // A loss returns before a new record is made, so the previous one stays as it was.
    if (!isVictory)
        return;
    // The board needs its id now, because AddEventScore reads both the target and the event's
    // number from it.
    nameBoard(m_event[mode], eventBoardId(boardKind(mode)));
    m_latestEventSubmition = {0, mode, m_event[mode].playerEntry};
    AddEventScore(mode, 1);
    logSubmitted(mode == GameMode::Trellune ? "Trellune Event" : "Seltrane Event", m_latestEventSubmition);
}

// Takes the id by value, because the coroutine can outlive the string its caller refers to.
static Task<> sendNothing(QString leaderboardId)
{
    const auto answer = co_await Platform::services().leaderboards->addScore(leaderboardId, 0);
    if (!answer)
        DebugUtils::LogError(
            QStringLiteral("[Leaderboard] Reset of %1 failed: %2").arg(leaderboardId, answer.failure.message));
}

// The 0 goes into the queue and is also sent straight to the service by a task, which logs a
// failure.
void LeaderboardManager::ResetEventScore(GameMode gameMode, const std::optional<LeaderboardEntry> &playerEntry,
                                         const QString &leaderboardID)
{
    m_latestEventSubmition = {0, gameMode, playerEntry};
    m_queue.AddScore(leaderboardID, 0);
    startTask(this, sendNothing(leaderboardID));
}

// --- Data for the results screen ---

const std::optional<ScoreSubmition> &LeaderboardManager::LatestSubmitionData() const
{
    // The caller gets a reference to the manager's own record, whose contents change with the next
    // game or reset.
    return IsEventsAvailable() ? m_latestEventSubmition : m_latestSubmition;
}

void LeaderboardManager::completeSubmitions()
{
    const auto complete = [this](std::optional<ScoreSubmition> &submition, const Boards &boards) {
        if (!submition)
            return;
        const auto board = boards.find(submition->GameMode);
        if (board != boards.end() && m_queue.isWaiting(board->second.id))
            return; // the rank would still be the old one
        // A mode without a board has no rank to wait for, so its entry is cleared and the record
        // still counts as synced.
        submition->PlayerEntry = board == boards.end() ? std::nullopt : board->second.playerEntry;
        submition->DataSynched = true;
    };
    complete(m_latestSubmition, m_standing);
    complete(m_latestEventSubmition, m_event);
}

void LeaderboardManager::ResetLatestSubmitionData()
{
    // The records are blanked in place and not removed, so a reader can still find one, with 0
    // points and an invalid mode.
    for (auto *submition : {&m_latestSubmition, &m_latestEventSubmition}) {
        if (*submition) {
            (*submition)->PlayerEntry.reset();
            (*submition)->PointsAdded = 0;
            (*submition)->GameMode = GameMode::Invalid;
        }
    }
}

} // namespace Pelmora::Leaderboard
