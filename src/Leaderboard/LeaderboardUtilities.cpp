#include "Leaderboard/LeaderboardUtilities.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Json.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "Platform/Services.h"

namespace Pelmora::Leaderboard::LeaderboardUtilities {

namespace {

Platform::Leaderboards &service()
{
    return *Platform::services().leaderboards;
}

// What was answered, with a line in the log either way.
template<typename T>
std::optional<T> report(const QString &what, const QString &board, const Platform::Answer<T> &answer)
{
    const QString start = QStringLiteral("[Leaderboard] %1 ").arg(what);
    const QString id = QStringLiteral(" Leaderboard id: %1.").arg(board);
    if (!answer) {
        DebugUtils::Log(start + QStringLiteral("retrieve failed.") + id + QStringLiteral(" Error: ") +
                        answer.failure.message);
        return {};
    }
    DebugUtils::Log(start + QStringLiteral("successfully retrieved.") + id);
    return answer.value;
}

} // namespace

Task<EntriesRequestResult> GetScores(QString leaderboardId)
{
    const auto answer = co_await service().topEntries(leaderboardId, LeaderboardSettings::LeaderboardBucketSize());
    if (answer.failure.code == Platform::Leaderboards::NoSuchBoard)
        co_return EntriesRequestResult{{}, false};
    co_return EntriesRequestResult{
        report(QStringLiteral("Top players entries"), leaderboardId, answer).value_or(QList<LeaderboardEntry>())};
}

Task<std::optional<LeaderboardEntry>> GetPlayerEntry(QString leaderboardId)
{
    const auto answer = co_await service().playerEntry(leaderboardId);
    co_return report(QStringLiteral("Player entry"), leaderboardId, answer);
}

Task<QList<RealtimeLeaderboardEntry>> GetRealtimeEntryData(EntriesRequestResult entryRequestResult)
{
    QList<RealtimeLeaderboardEntry> players;
    for (const LeaderboardEntry &entry : entryRequestResult.entries) {
        const auto answer = co_await service().playerStatsData(entry.playerId);
        const auto player = answer ? parseJson<RealtimeLeaderboardEntry>(answer.value) : std::nullopt;
        if (!player) {
            DebugUtils::Log(QStringLiteral("[Leaderboard] Getting real-time leaderboard entries failed! Reason: ") +
                            (answer ? QStringLiteral("unreadable answer") : answer.failure.message));
            co_return QList<RealtimeLeaderboardEntry>();
        }
        players.append(*player);
    }
    co_return players;
}

Task<std::optional<Platform::LeaderboardVersions>> GetArchivedVersions(QString leaderboardId)
{
    const auto answer = co_await service().versions(leaderboardId);
    co_return report(QStringLiteral("Archived competitions"), leaderboardId, answer);
}

Task<std::optional<LeaderboardVersionEntry>> GetArchivedPlayerEntry(QString leaderboardId, QString versionId)
{
    const auto answer = co_await service().versionPlayerEntry(leaderboardId, versionId);
    co_return report(QStringLiteral("Player archived entry of version %1").arg(versionId), leaderboardId, answer);
}

} // namespace Pelmora::Leaderboard::LeaderboardUtilities
