#pragma once

#include "Core/Core.h"
#include "Platform/Leaderboards.h"

#include <optional>

// Reading boards. Each call logs how it went and never fails: it answers none, or nothing.
namespace Pelmora::Leaderboard {

using Platform::LeaderboardEntry;
using Platform::LeaderboardVersionEntry;

struct EntriesRequestResult
{
    QList<LeaderboardEntry> entries; // best first
    bool isAvailable = true;         // false when there is no such board
};

namespace LeaderboardUtilities {

Task<EntriesRequestResult> GetScores(QString leaderboardId);
Task<std::optional<LeaderboardEntry>> GetPlayerEntry(QString leaderboardId);
Task<std::optional<Platform::LeaderboardVersions>> GetArchivedVersions(QString leaderboardId);
Task<std::optional<LeaderboardVersionEntry>> GetArchivedPlayerEntry(QString leaderboardId, QString versionId);

} // namespace LeaderboardUtilities
} // namespace Pelmora::Leaderboard
