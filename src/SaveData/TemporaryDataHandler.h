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

// Data that is kept only until the game is closed.
class TemporaryDataHandler
{
public:
    QList<LeaderboardRankPerGameMode> SavedLeaderboardRanksPerGameMode;

    // Saves the rank that is shown now and returns the one shown before, so that the row can move from there. The first
    // time, both are the same.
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
