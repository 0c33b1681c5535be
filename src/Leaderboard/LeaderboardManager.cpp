#include "Leaderboard/LeaderboardManager.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Engine/SceneEnd.h"
#include "Engine/Stage.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "MainMenu/MainMenuController.h"
#include "Platform/Accounts.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WorldWatch.h"

#include <algorithm>

namespace Pelmora::Leaderboard {

namespace {

constexpr double AfterReset = 60; // seconds that a board gets to reset
// Real seconds, for boards that didn't answer. The pause doubles each time.
constexpr double FirstPause = 60, LongestPause = 10 * 60;

bool isConnected()
{
    const Platform::Services &services = Platform::services();
    return services.phone->isOnline() && services.accounts->isSignedIn();
}

bool isOwn(const std::optional<LeaderboardEntry> &entry) // not of another account
{
    return entry && entry->playerId == Platform::services().accounts->playerId();
}

} // namespace

LeaderboardManager::LeaderboardManager()
{
    for (const BoardKind &kind : boardKinds()) {
        if (kind.isStanding())
            m_standing[kind.mode];
        m_event[kind.mode];
    }
    followScenes();
    connect(&m_queue, &LeaderboardDataHandler::synched, this, &LeaderboardManager::UpdateData);
    connect(&m_events, &LeaderboardEventManager::OnLeaderboardEventsUpdated, this, &LeaderboardManager::refresh);
    keepUpToDate(this, Change::Line | Change::ServerTime | Change::Settings | Change::Account, [this] { refresh(); });
}

// A new event has its own board, and scores from offline games may be waiting.
void LeaderboardManager::refresh()
{
    if (m_languageId.isEmpty())
        return;
    m_finalEntries.clear();
    m_unanswered.clear();
    UpdateData();
    CheckEvents();
}

void LeaderboardManager::Initialize(const QString &languageId)
{
    m_languageId = languageId;
    listenToGames();
    UpdateData();
}

void LeaderboardManager::UpdateData()
{
    startTask(this, prepareData(++m_newestLoad));
}

bool LeaderboardManager::IsLocked()
{
    int level = 0;
    const PlayerStatsManager *stats = PlayerStatsManager::Instance();
    return stats && RemoteConfigManager::PlayerStatsEnabled() &&
           stats->IsFeatureLocked(LockedFeatureType::Tournament, level);
}

bool LeaderboardManager::IsEventsAvailable()
{
    return LeaderboardSettings::LeaderboardEventsEnabled();
}

// --- Loading. Loads may overlap: each stores its own results, and none waits for another. ---

QString LeaderboardManager::GetLeaderboardID(const QString &baseID, const QString &languageID, int eventID)
{
    return QStringLiteral("%1%2_%3").arg(baseID, languageID, QString::number(eventID));
}

void LeaderboardManager::nameBoards()
{
    for (const BoardKind &kind : boardKinds()) {
        if (kind.isStanding())
            nameBoard(m_standing[kind.mode], kind.baseId + m_languageId);
        nameBoard(m_event[kind.mode], eventBoardId(kind));
    }
}

void LeaderboardManager::nameBoard(Board &board, const QString &id)
{
    if (board.id != id)
        board = {.id = id, .versions = {}, .playerEntry = {}, .top = {}, .players = {}};
}

// Event games and daily words open a scene for each game. It counts for the event that was running when the scene was
// opened.
QString LeaderboardManager::eventBoardId(const BoardKind &kind) const
{
    const bool hasOwnScene = !kind.isStanding() || kind.mode == GameMode::Daily;
    const int begun =
        hasOwnScene && !MainMenuController::Instance() ? m_events.GetEventID(kind.eventType, m_sceneOpened) : 0;
    return GetLeaderboardID(kind.baseEventId, m_languageId,
                            begun > 0 ? begun : m_events.GetRunningEventID(kind.eventType));
}

void LeaderboardManager::followScenes()
{
    m_sceneOpened = serverNow();
    if (Stage::exists())
        connect(sceneLife(), &QObject::destroyed, this, &LeaderboardManager::followScenes);
}

Task<> LeaderboardManager::prepareData(int number)
{
    nameBoards();
    m_archived.clear();
    m_isReady = m_isArchivedDataReady = false;
    emit changed();
    while (!isConnected()) {
        co_await realSeconds(0.25);
        if (number != m_newestLoad)
            co_return; // only the latest load continues when the phone is online again
    }
    co_await m_queue.SendWaiting(); // for all languages, so that the loaded boards include these scores
    if (number != m_newestLoad)
        co_return;

    QList<Board *> standing;
    QList<Board *> event;
    for (const BoardKind &kind : boardKinds()) {
        if (kind.isStanding() && !IsEventsAvailable())
            standing.append(&m_standing[kind.mode]);
        event.append(&m_event[kind.mode]);
    }
    const QList<Board *> all = standing + event;
    for (Board *board : all)
        co_await loadVersions(board);
    co_await findFinishedBoards();
    m_isArchivedDataReady = true;
    for (Board *board : all)
        co_await loadBoard(board, event.contains(board));
    completeSubmitions();
    m_isReady = true;
    m_reload.stop();
    m_reload = startTask(this, reloadAfterReset());
    emit changed();
    for (Board *board : event)
        co_await loadPlayers(board);

    const auto isAnswered = [](const Board *board) { return board->isAnswered; };
    for (double pause = FirstPause; !std::ranges::all_of(all, isAnswered); pause = std::min(2 * pause, LongestPause)) {
        co_await realSeconds(pause);
        for (Board *board : all) {
            if (number != m_newestLoad)
                co_return;
            if (!board->isAnswered)
                co_await refreshBoard(board, event.contains(board));
        }
    }
}

// Ignores the answer if `board` has a different id by now.
Task<> LeaderboardManager::loadVersions(Board *board)
{
    const QString id = board->id;
    auto versions = co_await LeaderboardUtilities::GetArchivedVersions(id);
    if (board->id == id)
        board->versions = std::move(versions);
}

Task<> LeaderboardManager::loadBoard(Board *board, bool isEvent)
{
    const QString id = board->id;
    const EntriesRequestResult top = co_await LeaderboardUtilities::GetScores(id);
    std::optional<LeaderboardEntry> own;
    bool isAnswered = top.isAnswered;
    if (top.isAvailable || isEvent) {
        const auto answer = co_await LeaderboardUtilities::AskForPlayerEntry(id);
        if (answer) {
            own = answer.value;
        } else if (!LeaderboardUtilities::HasNoEntry(answer.failure)) { // the service may only be busy
            isAnswered = false;
            if (board->id == id && isOwn(board->playerEntry))
                own = board->playerEntry;
        }
    }
    if (board->id != id)
        co_return;
    board->isAnswered = isAnswered;
    if (!top.isAnswered && board->top)
        co_return; // keep the old entries
    board->top = top;
    board->playerEntry = own;
    if (isEvent || m_isReady) // standing boards have no tab before they are loaded, so all tabs appear together
        emit changed();
}

// Call it once the places are shown: with a request for each player, this takes long on a slow connection.
Task<> LeaderboardManager::loadPlayers(Board *board)
{
    const QString id = board->id;
    const EntriesRequestResult top = board->top.value_or(EntriesRequestResult());
    const QList<RealtimeLeaderboardEntry> players = co_await LeaderboardUtilities::GetRealtimeEntryData(top);
    if (board->id != id)
        co_return;
    for (qsizetype i = 0; i < players.size(); ++i)
        board->players.insert(top.entries[i].playerId, players[i]);
    emit changed();
}

void LeaderboardManager::RefreshBoard(GameMode mode)
{
    const bool isEvent = IsEventsAvailable();
    Boards &boards = isEvent ? m_event : m_standing;
    const auto board = boards.find(mode);
    if (m_isReady && isConnected() && board != boards.end())
        startTask(this, refreshBoard(&board->second, isEvent));
}

Task<> LeaderboardManager::refreshBoard(Board *board, bool isEvent)
{
    co_await loadBoard(board, isEvent);
    if (isEvent && board->isAnswered)
        co_await loadPlayers(board);
}

Task<> LeaderboardManager::reloadAfterReset()
{
    const DateTime reset = GetSoonerEndTime();
    if (reset == DateTime::maximum())
        co_return;
    const DateTime reloadAt = reset.addSeconds(AfterReset);
    while (utcNow() < reloadAt)
        co_await realSeconds(std::clamp((reloadAt - utcNow()).totalSeconds(), 0.1, 60.0));
    Initialize(GameManager::Instance()->SelectedLanguageName());
}

// --- Queries of the screens ---

DateTime LeaderboardManager::GetSoonerEndTime() const
{
    DateTime soonest = DateTime::maximum();
    for (const auto &[mode, board] : shown()) {
        if (board.versions && board.versions->nextReset > utcNow())
            soonest = std::min(soonest, board.versions->nextReset);
    }
    return soonest;
}

std::optional<DateTime> LeaderboardManager::GetEndTime(const QString &leaderboardId) const
{
    for (const auto &[mode, board] : shown()) {
        if (board.id != leaderboardId)
            continue;
        if (board.versions)
            return board.versions->nextReset;
        return IsEventsAvailable() ? std::nullopt : std::optional(DateTime::minimum());
    }
    return {};
}

QList<Reward> LeaderboardManager::GetRewards(GameMode mode) const
{
    const BoardKind &kind = boardKind(mode);
    const QString setting = kind.isStanding() ? kind.rewards() : QString();
    if (setting.isEmpty())
        return {};
    const auto rewards = parseJson<QList<Reward>>(setting.toUtf8());
    if (!rewards)
        DebugUtils::Log(
            QStringLiteral("[Leaderboard] Error parsing %1 rewards from RemoteConfig.").arg(kind.baseId.chopped(1)));
    return rewards.value_or(QList<Reward>());
}

QList<EventReward> LeaderboardManager::GetEventRewards(GameMode mode) const
{
    const LeaderboardEventType type = boardKind(mode).eventType;
    return m_events.IsLeaderboardEventAvailable(type) ? m_events.GetAvailableEvent(type)->rewards
                                                      : QList<EventReward>();
}

} // namespace Pelmora::Leaderboard
