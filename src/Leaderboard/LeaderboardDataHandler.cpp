#include "Leaderboard/LeaderboardDataHandler.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Files.h"
#include "Engine/Json.h"
#include "Engine/Saves.h"
#include "Leaderboard/Boards.h"
#include "Platform/Accounts.h"
#include "Platform/Leaderboards.h"
#include "Platform/Services.h"

namespace Pelmora::Leaderboard {

LeaderboardDataHandler::LeaderboardDataHandler(EndTime endTime) : m_endTime(std::move(endTime))
{
    load();
}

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

// --- Scores ---

// What is played while a board is being sent counts next time, whatever update time this leaves on the service. It is
// stamped anew as soon as that time is known.
DateTime LeaderboardDataHandler::stampFor(const QString &leaderboardId) const
{
    const DateTime now = serverNow();
    if (!m_isSynching)
        return now;
    const std::optional<DateTime> end = m_endTime(leaderboardId);
    return end && *end > now.addSeconds(1) ? end->addSeconds(-1) : now.addDays(1);
}

void LeaderboardDataHandler::AddScore(const QString &leaderboardId, int score)
{
    m_localData[leaderboardId].localScores.append({score, stampFor(leaderboardId)});
    save();
    SyncScores(leaderboardId);
}

void LeaderboardDataHandler::SyncScores(const QString &leaderboardId)
{
    if (m_isSynching)
        return;
    if (!Platform::services().accounts->isSignedIn()) {
        logBoards(QStringLiteral("Player is not SignedIn! Sync with Leaderboard %1 skipped.").arg(leaderboardId));
        return;
    }
    m_isSynching = true;
    startTask(this, synchronise(leaderboardId));
}

Task<> LeaderboardDataHandler::SyncScoresAsync(QString leaderboardId)
{
    co_await until([this] { return !m_isSynching; });
    SyncScores(leaderboardId);
    co_await until([this] { return !m_isSynching; });
}

Task<> LeaderboardDataHandler::synchronise(QString leaderboardId)
{
    const QList<QueuedScore> sent = m_localData.value(leaderboardId).localScores;
    const Outcome outcome = co_await send(leaderboardId, sent);
    co_await nextFrame();

    if (!sent.isEmpty()) {
        BoardRecord &record = m_localData[leaderboardId];
        if (outcome.isSettled)
            record.localScores.remove(0, sent.size()); // what came since stands behind them
        if (outcome.updatedTime)
            record.lastTimeSynched = *outcome.updatedTime;
    }
    const DateTime now = std::max(serverNow(), outcome.updatedTime.value_or(DateTime()));
    for (auto &[id, record] : m_localData) {
        for (QueuedScore &score : record.localScores)
            score.timeStamp = std::min(score.timeStamp, now);
    }
    if (!sent.isEmpty())
        save();
    m_isSynching = false;
    logBoards(QStringLiteral("Local resync finished successfully."));
    if (outcome.updatedTime)
        emit synched();
}

// A game that ended while it was sending has left scores with a time to come: they would count again and again while
// answers get lost.
void LeaderboardDataHandler::keepFromFuture(const QString &leaderboardId, qsizetype count, const DateTime &now)
{
    bool isAnyLater = false;
    QList<QueuedScore> &scores = m_localData[leaderboardId].localScores;
    for (qsizetype i = 0; i < count; ++i) {
        if (scores[i].timeStamp > now) {
            scores[i].timeStamp = now;
            isAnyLater = true;
        }
    }
    if (isAnyLater)
        save();
}

Task<LeaderboardDataHandler::Outcome> LeaderboardDataHandler::send(QString leaderboardId, QList<QueuedScore> scores)
{
    logBoards(QStringLiteral("Synching with Leaderboard %1.").arg(leaderboardId));
    if (scores.isEmpty()) {
        logBoards(QStringLiteral("No Scores found to send to Leaderboard %1. Skipping...").arg(leaderboardId));
        co_return Outcome{};
    }
    Platform::Leaderboards &service = *Platform::services().leaderboards;
    const auto entry = co_await service.playerEntry(leaderboardId);
    const bool isFirst = entry.failure.code == Platform::Leaderboards::NoEntry;
    if (!entry && !isFirst) {
        logBoards(QStringLiteral("Sync Score failed. Current entry couldn't be loaded. Reason: ") +
                  entry.failure.message);
        logBoards(QStringLiteral("Current Entry is null."));
        co_return Outcome{};
    }
    if (isFirst)
        logBoards(QStringLiteral("First time submiting score to Leaderboard %1.").arg(leaderboardId));

    keepFromFuture(leaderboardId, scores.size(), std::max(serverNow(), entry.value.updatedTime));

    double points = 0;
    for (const QueuedScore &each : scores) {
        if (isFirst || each.timeStamp >= entry.value.updatedTime)
            points += each.score;
    }
    if (points <= 0) {
        logBoards(QStringLiteral("No scores available to send to Leaderboard %1.").arg(leaderboardId));
        co_return Outcome{true, {}};
    }
    const auto updated = co_await service.addScore(leaderboardId, points);
    if (!updated) {
        logBoards(QStringLiteral("An error ocurred while sending the score to %1. Error: %2")
                      .arg(leaderboardId, updated.failure.message));
        co_return Outcome{};
    }
    logBoards(QStringLiteral("Leaderboard %1 successfully updated. Score added: %2").arg(leaderboardId).arg(points));
    co_return Outcome{true, updated.value.updatedTime};
}

} // namespace Pelmora::Leaderboard
