#include "Leaderboard/LeaderboardDataHandler.h"

#include "Accounts/UserAccountManager.h"
#include "Core/Text/DebugUtils.h"
#include "Engine/Files.h"
#include "Engine/Json.h"
#include "Engine/LongestWait.h"
#include "Engine/Saves.h"
#include "Leaderboard/Boards.h"
#include "Leaderboard/LeaderboardUtilities.h"
#include "Platform/Accounts.h"
#include "Platform/Leaderboards.h"
#include "Platform/Phone.h"
#include "Platform/Repeat.h"
#include "Platform/Services.h"

#include <algorithm>

namespace Pelmora::Leaderboard {

namespace {

QString progressOwner()
{
    const UserAccountManager *accounts = UserAccountManager::Instance();
    return accounts ? accounts->ProgressOwner() : Platform::services().accounts->playerId();
}

} // namespace

// --- The file ---

QString LeaderboardDataHandler::filePath()
{
    return dataDirectory() + QStringLiteral("/Pelmora/Leaderboard.Json");
}

void LeaderboardDataHandler::load()
{
    logBoards(QStringLiteral("Loading local data."));
    const auto file = readFile(filePath());
    if (!file)
        return;
    if (auto data = parseJson<decltype(m_localData)>(*file)) {
        m_localData = std::move(*data);
        return;
    }
    logBoards(QStringLiteral("Deserialization of local data failed."));
    keepDamagedFile(filePath());
}

void LeaderboardDataHandler::save()
{
    saveFile(filePath(), [data = m_localData] { return toJson(data); });
}

// --- Sending scores ---

void LeaderboardDataHandler::AddScore(const QString &leaderboardId, int score)
{
    m_localData[leaderboardId].localScores.append({score, serverNow(), progressOwner()});
    save();
    m_tried.remove(leaderboardId);
    start();
}

void LeaderboardDataHandler::Forget(const QString &leaderboardId)
{
    const auto board = m_localData.find(leaderboardId);
    if (board == m_localData.end())
        return;
    const auto isOwn = [player = progressOwner()](const QueuedScore &each) { return each.isOf(player); };
    if (board->second.localScores.removeIf(isOwn) > 0)
        save();
}

bool LeaderboardDataHandler::isWaiting(const QString &leaderboardId) const
{
    const QList<QueuedScore> scores = m_localData.value(leaderboardId).localScores;
    return std::ranges::any_of(scores, [player = progressOwner()](const auto &each) { return each.isOf(player); });
}

bool LeaderboardDataHandler::awaitsConnection(const QString &leaderboardId) const
{
    return isWaiting(leaderboardId) && !m_refusing.contains(leaderboardId);
}

void LeaderboardDataHandler::start()
{
    if (!m_sending.isRunning())
        m_sending = startTask(this, sendAll());
}

Task<> LeaderboardDataHandler::SendWaiting()
{
    constexpr double LongestWait = 30; // real seconds
    start();
    co_await finishedWithin(m_sending, LongestWait);
}

// Empty while the player only looks at another account, which hasn't earned these scores.
QString LeaderboardDataHandler::nextBoard() const
{
    const Platform::Accounts &accounts = *Platform::services().accounts;
    if (!accounts.isSignedIn() || accounts.playerId() != progressOwner())
        return {};
    for (const auto &[id, record] : m_localData) {
        if (!m_tried.contains(id) && !m_requests.value(id).isRunning() && isWaiting(id))
            return id;
    }
    return {};
}

// A board that doesn't answer delays the others only by a few seconds. Its request keeps running, because a second one
// could count the same scores twice.
Task<> LeaderboardDataHandler::sendAll()
{
    constexpr double LongestWaitForBoard = 10; // real seconds
    m_tried.clear();
    for (QString id = nextBoard(); !id.isEmpty(); id = nextBoard()) {
        m_tried.insert(id); // until there is a new score for it
        const TaskHandle request = startTask(this, sendTo(id));
        m_requests[id] = request;
        co_await finishedWithin(request, LongestWaitForBoard);
    }
    if (std::exchange(m_isAnyCounted, false))
        emit synched();
}

Task<> LeaderboardDataHandler::sendTo(QString leaderboardId)
{
    const bool isCounted = co_await send(leaderboardId);
    m_requests.remove(leaderboardId); // newer scores can be sent now
    if (isCounted && m_sending.isRunning())
        m_isAnyCounted = true;
    else if (isCounted) // the answer came after the round had ended
        emit synched();
}

Task<bool> LeaderboardDataHandler::send(QString leaderboardId)
{
    constexpr int Tries = 3; // at once, before another phone sends more scores
    logBoards(QStringLiteral("Synching with Leaderboard %1.").arg(leaderboardId));
    Platform::Leaderboards &service = *Platform::services().leaderboards;
    const QString account = progressOwner();
    const auto ownEntry = [&service, leaderboardId] { return service.playerEntry(leaderboardId); };
    m_refusing.remove(leaderboardId);
    for (int i = 0; i < Tries; ++i) {
        const auto entry = co_await Platform::repeated(ownEntry);
        const bool isFirst = entry.failure.code == Platform::Leaderboards::NoEntry;
        if (!entry && !isFirst) {
            logBoards(QStringLiteral("Sync Score failed. Current entry couldn't be loaded. Reason: ") +
                      entry.failure.message);
            if (entry.failure.code == Platform::Leaderboards::NoSuchBoard) { // for example, if there is no event
                m_localData.remove(leaderboardId);
                save();
            } else {
                noteRefusal(leaderboardId, account, entry.failure);
            }
            co_return false;
        }
        if (account != progressOwner() || account != Platform::services().accounts->playerId())
            co_return false;
        settleSent(leaderboardId, account, entry.value.score);
        double points = 0;
        for (QueuedScore &each : m_localData[leaderboardId].localScores) {
            if (!each.isOf(account))
                continue;
            each.account = account;
            each.before = entry.value.score;
            points += each.score;
        }
        if (points <= 0) {
            logBoards(QStringLiteral("No scores available to send to Leaderboard %1.").arg(leaderboardId));
            removeSent(leaderboardId, account);
            co_return true;
        }
        save();
        const auto updated = co_await service.addScore(leaderboardId, points);
        if (updated) {
            logBoards(
                QStringLiteral("Leaderboard %1 successfully updated. Score added: %2").arg(leaderboardId).arg(points));
            m_localData[leaderboardId].lastTimeSynched = updated.value.updatedTime;
            removeSent(leaderboardId, account);
            co_return true;
        }
        logBoards(QStringLiteral("An error ocurred while sending the score to %1. Error: %2")
                      .arg(leaderboardId, updated.failure.message));
        if (updated.failure.kind != Platform::Failure::Kind::Network) { // refused, so it wasn't counted
            for (QueuedScore &each : m_localData[leaderboardId].localScores)
                each.before = each.isOf(account) ? QueuedScore::NotSent : each.before;
            noteRefusal(leaderboardId, account, updated.failure);
            co_return false;
        }
    }
    sendLater();
    co_return false;
}

// Only needed while the phone is online. Otherwise the scores are sent when it is online again.
void LeaderboardDataHandler::sendLater()
{
    if (!m_sendingLater.isRunning())
        m_sendingLater = startTask(this, sendAfterPause());
}

Task<> LeaderboardDataHandler::sendAfterPause()
{
    constexpr double Pause = 30; // real seconds
    co_await realSeconds(Pause);
    if (Platform::services().phone->isOnline())
        start();
}

// A score that its board always refuses would block the board's result and all later scores, so it is dropped. If the
// refusal may be temporary, because the service is busy, it is retried for a day.
void LeaderboardDataHandler::noteRefusal(const QString &leaderboardId, const QString &account,
                                         const Platform::Failure &failure)
{
    using Kind = Platform::Failure::Kind;
    if (failure.kind == Kind::Network)
        return sendLater();
    if (failure.kind == Kind::RateLimit)
        return;
    m_refusing.insert(leaderboardId);
    const DateTime now = serverNow();
    QList<QueuedScore> &scores = m_localData[leaderboardId].localScores;
    for (QueuedScore &each : scores) {
        if (each.isOf(account) && each.refused == DateTime::minimum())
            each.refused = now;
    }
    scores.removeIf([&](const QueuedScore &each) {
        return each.isOf(account) && (failure.kind == Kind::Validation || (now - each.refused).totalDays() >= 1);
    });
    save();
}

// Drops scores that were counted although the answer was lost, or the game closed before it came.
void LeaderboardDataHandler::settleSent(const QString &leaderboardId, const QString &account, double scoreThere)
{
    double points = 0;
    double before = 0;
    for (const QueuedScore &each : m_localData[leaderboardId].localScores) {
        if (each.isOf(account) && each.isSent()) {
            points += each.score;
            before = each.before;
        }
    }
    if (points > 0 && scoreThere - before >= points)
        removeSent(leaderboardId, account);
}

void LeaderboardDataHandler::removeSent(const QString &leaderboardId, const QString &account)
{
    m_localData[leaderboardId].localScores.removeIf(
        [&](const QueuedScore &each) { return each.isOf(account) && each.isSent(); });
    save();
}

} // namespace Pelmora::Leaderboard
