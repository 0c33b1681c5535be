/*
 * Sends requests to the platform's leaderboard service and logs how they end. Each request is
 * wrapped in a lambda and passed to Platform::repeated(), which can call it again when an answer
 * is lost. Most results are reduced to plain values, but the two functions for a player's entry
 * pass on the whole answer, so that the caller can use HasNoEntry() to tell a player without an
 * entry from a service that didn't reply.
 */
#include "Leaderboard/LeaderboardUtilities.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Json.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "Platform/Repeat.h"

namespace Pelmora::Leaderboard {

void logBoards(const QString &message)
{
    DebugUtils::Log(QStringLiteral("[Leaderboard] ") + message);
}

namespace LeaderboardUtilities {

namespace {

Platform::Leaderboards &service()
{
    return *Platform::services().leaderboards;
}

// Logs the result and returns the value, if there is one.
template<typename T>
std::optional<T> report(const QString &what, const QString &where, const Platform::Answer<T> &answer)
{
    if (!answer) {
        logBoards(QStringLiteral("%1 retrieve failed. %2 Error: %3").arg(what, where, answer.failure.message));
        return {};
    }
    logBoards(QStringLiteral("%1 successfully retrieved. %2").arg(what, where));
    return answer.value;
}

QString idOf(const QString &leaderboardId)
{
    return QStringLiteral("Leaderboard id: %1.").arg(leaderboardId);
}

} // namespace

// Takes the id by value, like the other coroutines here: a reference might no longer be valid when
// the coroutine goes on after waiting.
Task<EntriesRequestResult> GetScores(QString leaderboardId)
{
    const auto request = [=] {
        return service().topEntries(leaderboardId, LeaderboardSettings::LeaderboardBucketSize());
    };
    const auto answer = co_await Platform::repeated(request);
    // A missing board is a proper answer: isAvailable becomes false while isAnswered keeps its
    // default of true. After any other failure it is the other way round.
    if (answer.failure.code == Platform::Leaderboards::NoSuchBoard)
        co_return EntriesRequestResult{{}, false};
    if (answer)
        logBoards(QStringLiteral("Top players entries successfuly loaded. Leaderboard id: ") + leaderboardId);
    else
        logBoards(QStringLiteral("Top players entries failed to load. %1 Error: %2")
                      .arg(idOf(leaderboardId), answer.failure.message));
    co_return EntriesRequestResult{.entries = answer.value, .isAnswered = bool(answer)};
}

Task<Platform::Answer<LeaderboardEntry>> AskForPlayerEntry(QString leaderboardId)
{
    const auto request = [=] { return service().playerEntry(leaderboardId); };
    const auto answer = co_await Platform::repeated(request);
    // Called for the log alone. The caller gets the full answer, including the reason for a
    // failure.
    report(QStringLiteral("Player entry"), idOf(leaderboardId), answer);
    co_return answer;
}

// A board that doesn't exist can't hold an entry, so both codes count. Any other failure leaves it
// open whether there is one.
bool HasNoEntry(const Platform::Failure &failure)
{
    return failure.code == Platform::Leaderboards::NoEntry || failure.code == Platform::Leaderboards::NoSuchBoard;
}

Task<QList<RealtimeLeaderboardEntry>> GetRealtimeEntryData(EntriesRequestResult entryRequestResult)
{
    QList<RealtimeLeaderboardEntry> players;
    // The players are asked for one after another, so 15 entries take at least 15 requests in a
    // row.
    for (const LeaderboardEntry &entry : entryRequestResult.entries) {
        const auto request = [player = entry.playerId] { return service().playerStatsData(player); };
        const auto answer = co_await Platform::repeated(request);
        const auto player = answer ? parseJson<RealtimeLeaderboardEntry>(answer.value) : std::nullopt;
        if (!player) {
            logBoards(QStringLiteral("Getting real-time leaderboard entries failed! Reason: ") +
                      (answer ? QStringLiteral("unreadable answer") : answer.failure.message));
            // The result is matched to the entries by position. If just the third player were left
            // out, the fourth would show up in third place, so the whole list is dropped.
            co_return QList<RealtimeLeaderboardEntry>();
        }
        players.append(*player);
    }
    co_return players;
}

Task<std::optional<Platform::LeaderboardVersions>> GetArchivedVersions(QString leaderboardId)
{
    const auto request = [=] { return service().versions(leaderboardId); };
    const auto answer = co_await Platform::repeated(request);
    co_return report(QStringLiteral("Archived competitions"), idOf(leaderboardId), answer);
}

Task<Platform::Answer<LeaderboardVersionEntry>> GetArchivedPlayerEntry(QString leaderboardId, QString versionId)
{
    const auto request = [=] { return service().versionPlayerEntry(leaderboardId, versionId); };
    const auto answer = co_await Platform::repeated(request);
    // As with AskForPlayerEntry(), the value that report() returns isn't needed.
    report(QStringLiteral("Player archived entry"),
           QStringLiteral("%1 Version id: %2.").arg(idOf(leaderboardId), versionId), answer);
    co_return answer;
}

} // namespace LeaderboardUtilities

} // namespace Pelmora::Leaderboard
