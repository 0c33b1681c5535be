#pragma once

#include "Core/Core.h"
#include "Engine/Record.h"
#include "Platform/Leaderboards.h"

#include <optional>

// Loads boards from the service. These functions log the result and never fail: without an answer, they return an empty
// value. They ask again if an answer is lost.
namespace Pelmora::Leaderboard {

using Platform::LeaderboardEntry;
using Platform::LeaderboardVersionEntry;

// What other players have chosen to show on the boards.
struct RealtimeLeaderboardEntry
{
    QString Title;
    int AvatarID = 0;
    FIELDS(Title, AvatarID)
};

struct EntriesRequestResult
{
    QList<LeaderboardEntry> entries; // best first
    bool isAvailable = true;         // false if there is no such board
    // Not filled: LeaderboardManager keeps them for each board.
    QList<RealtimeLeaderboardEntry> realtimeEntries{};
    bool isAnswered = true;
};

void logBoards(const QString &message);

namespace LeaderboardUtilities {

Task<EntriesRequestResult> GetScores(QString leaderboardId);
Task<Platform::Answer<LeaderboardEntry>> AskForPlayerEntry(QString leaderboardId); // with the reason if there is none
bool HasNoEntry(const Platform::Failure &failure); // the service has answered that there is none
// For all of these entries, in the same order. Empty if one can't be loaded.
Task<QList<RealtimeLeaderboardEntry>> GetRealtimeEntryData(EntriesRequestResult entryRequestResult);
Task<std::optional<Platform::LeaderboardVersions>> GetArchivedVersions(QString leaderboardId);
// With the reason if there is no entry: the player has none, or the service couldn't be reached.
Task<Platform::Answer<LeaderboardVersionEntry>> GetArchivedPlayerEntry(QString leaderboardId, QString versionId);

} // namespace LeaderboardUtilities
} // namespace Pelmora::Leaderboard
