#include "Leaderboard/LeaderboardUtilities.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Json.h"
#include "Engine/LongestWait.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "Platform/Services.h"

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

template<typename T>
Task<Platform::Answer<T>> answerOf(Task<Platform::Answer<T>> request)
{
    // Real seconds; long, because nothing is blocked meanwhile and some answers take a minute.
    constexpr double LongestWait = 70;
    const Platform::Failure noAnswer{Platform::Failure::Kind::Network, QStringLiteral("No answer in time")};
    return resultWithin(nullptr, LongestWait, std::move(request), Platform::Answer<T>(noAnswer));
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

Task<EntriesRequestResult> GetScores(QString leaderboardId)
{
    const auto answer =
        co_await answerOf(service().topEntries(leaderboardId, LeaderboardSettings::LeaderboardBucketSize()));
    if (answer.failure.code == Platform::Leaderboards::NoSuchBoard)
        co_return EntriesRequestResult{{}, false};
    if (answer)
        logBoards(QStringLiteral("Top players entries successfuly loaded. Leaderboard id: ") + leaderboardId);
    else
        logBoards(QStringLiteral("Top players entries failed to load. %1 Error: %2")
                      .arg(idOf(leaderboardId), answer.failure.message));
    co_return EntriesRequestResult{answer.value};
}

Task<std::optional<LeaderboardEntry>> GetPlayerEntry(QString leaderboardId)
{
    const auto answer = co_await AskForPlayerEntry(leaderboardId);
    co_return answer ? std::optional(answer.value) : std::nullopt;
}

Task<Platform::Answer<LeaderboardEntry>> AskForPlayerEntry(QString leaderboardId)
{
    const auto answer = co_await answerOf(service().playerEntry(leaderboardId));
    report(QStringLiteral("Player entry"), idOf(leaderboardId), answer);
    co_return answer;
}

bool HasNoEntry(const Platform::Failure &failure)
{
    return failure.code == Platform::Leaderboards::NoEntry || failure.code == Platform::Leaderboards::NoSuchBoard;
}

Task<QList<RealtimeLeaderboardEntry>> GetRealtimeEntryData(EntriesRequestResult entryRequestResult)
{
    QList<RealtimeLeaderboardEntry> players;
    for (const LeaderboardEntry &entry : entryRequestResult.entries) {
        const auto answer = co_await answerOf(service().playerStatsData(entry.playerId));
        const auto player = answer ? parseJson<RealtimeLeaderboardEntry>(answer.value) : std::nullopt;
        if (!player) {
            logBoards(QStringLiteral("Getting real-time leaderboard entries failed! Reason: ") +
                      (answer ? QStringLiteral("unreadable answer") : answer.failure.message));
            co_return QList<RealtimeLeaderboardEntry>();
        }
        players.append(*player);
    }
    co_return players;
}

Task<std::optional<Platform::LeaderboardVersions>> GetArchivedVersions(QString leaderboardId)
{
    const auto answer = co_await answerOf(service().versions(leaderboardId));
    co_return report(QStringLiteral("Archived competitions"), idOf(leaderboardId), answer);
}

Task<Platform::Answer<LeaderboardVersionEntry>> GetArchivedPlayerEntry(QString leaderboardId, QString versionId)
{
    const auto answer = co_await answerOf(service().versionPlayerEntry(leaderboardId, versionId));
    report(QStringLiteral("Player archived entry"),
           QStringLiteral("%1 Version id: %2.").arg(idOf(leaderboardId), versionId), answer);
    co_return answer;
}

} // namespace LeaderboardUtilities

} // namespace Pelmora::Leaderboard
