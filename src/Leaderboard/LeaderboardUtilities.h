#pragma once

#include "Core/Core.h"
#include "Engine/Record.h"
#include "Platform/Leaderboards.h"

#include <optional>

// Reading boards. Each call logs how it went and never fails: it answers none, or nothing. A service that doesn't
// answer for a minute counts as one that can't be reached.
namespace Pelmora::Leaderboard {

using Platform::LeaderboardEntry;
using Platform::LeaderboardVersionEntry;

// What another player has chosen to show of themselves.
struct RealtimeLeaderboardEntry
{
    QString Title;
    int AvatarID = 0;
    FIELDS(Title, AvatarID)
};

struct EntriesRequestResult
{
    QList<LeaderboardEntry> entries; // best first
    bool isAvailable = true;         // false when there is no such board
};

void logBoards(const QString &message);

namespace LeaderboardUtilities {

Task<EntriesRequestResult> GetScores(QString leaderboardId);
Task<std::optional<LeaderboardEntry>> GetPlayerEntry(QString leaderboardId);
Task<Platform::Answer<LeaderboardEntry>> AskForPlayerEntry(QString leaderboardId); // with the reason for none
// Of all these entries, in their order; empty when one of them cannot be had.
Task<QList<RealtimeLeaderboardEntry>> GetRealtimeEntryData(EntriesRequestResult entryRequestResult);
Task<std::optional<Platform::LeaderboardVersions>> GetArchivedVersions(QString leaderboardId);
// With the reason for none: the player may have no entry there, or it may not have been reached.
Task<Platform::Answer<LeaderboardVersionEntry>> GetArchivedPlayerEntry(QString leaderboardId, QString versionId);

} // namespace LeaderboardUtilities
} // namespace Pelmora::Leaderboard
