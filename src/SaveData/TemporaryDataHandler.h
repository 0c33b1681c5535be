#pragma once

#include "Core/Core.h"
#include "SaveData/Records/GameMode.h"

#include <QList>

namespace Pelmora {

struct LeaderboardRankPerGameMode
{
    Leaderboard::GameMode GameMode = Leaderboard::GameMode::Invalid;
    int Rank = 0;
};

// What is remembered for the length of one run only.
class TemporaryDataHandler
{
public:
    QList<LeaderboardRankPerGameMode> SavedLeaderboardRanksPerGameMode;

    // Remembers the rank shown now and answers the one shown before, so that a row can move; at first they are the
    // same.
    int ReplaceShownRank(Leaderboard::GameMode gameMode, int currentRank)
    {
        for (LeaderboardRankPerGameMode &saved : SavedLeaderboardRanksPerGameMode) {
            if (saved.GameMode == gameMode)
                return std::exchange(saved.Rank, currentRank);
        }
        SavedLeaderboardRanksPerGameMode.append({gameMode, currentRank});
        return currentRank;
    }
};

} // namespace Pelmora
