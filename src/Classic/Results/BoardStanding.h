#pragma once

#include "Core/Core.h"
#include "SaveData/Records/GameMode.h"

#include <functional>
#include <optional>

namespace Pelmora {

// What the last game brought on its leaderboard.
struct BoardStanding
{
    Leaderboard::GameMode mode = Leaderboard::GameMode::Invalid;
    int pointsAdded = 0;
    bool isSynched = false; // the board has answered, and what follows is known

    struct Place
    {
        int rank = 0; // from 0
        int rankBefore = 0;
        double score = 0;
    };
    std::optional<Place> place;
};

// Filled in by the leaderboards at start-up. Without them no game has a standing.
struct BoardStandingSource
{
    std::function<std::optional<BoardStanding>()> latest = [] { return std::optional<BoardStanding>(); };
    std::function<void()> forget = [] {};                           // another game begins
    std::function<bool()> isLocked = [] { return false; };          // for players of this level
    std::function<bool()> hasDailyWordEvent = [] { return false; }; // it shows the daily word's standing itself
    std::function<void()> selectLeaderboardTab = [] {};             // of the main menu, which is open
};

inline BoardStandingSource &boardStandingSource()
{
    static BoardStandingSource source;
    return source;
}

} // namespace Pelmora
