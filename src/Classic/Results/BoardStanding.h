#pragma once

#include "Core/Core.h"
#include "SaveData/Records/GameMode.h"

#include <functional>
#include <optional>

namespace Pelmora {

// What the last game changed on its leaderboard.
struct BoardStanding
{
    Leaderboard::GameMode mode = Leaderboard::GameMode::Invalid;
    int pointsAdded = 0;
    bool isSynched = false; // the leaderboard has answered, and the members below are known

    struct Place
    {
        int rank = 0; // from 0
        int rankBefore = 0;
    };
    std::optional<Place> place;
};

// Set by the leaderboards at start-up. Without them no game has a standing.
struct BoardStandingSource
{
    std::function<std::optional<BoardStanding>()> latest = [] { return std::optional<BoardStanding>(); };
    std::function<void()> forget = [] {};                           // when another game begins
    std::function<bool()> isLocked = [] { return false; };          // not unlocked at the player's level
    std::function<bool()> hasDailyWordEvent = [] { return false; }; // the event shows the daily word's standing itself
    std::function<void()> selectLeaderboardTab = [] {};             // in the main menu, which must be open
};

inline BoardStandingSource &boardStandingSource()
{
    static BoardStandingSource source;
    return source;
}

} // namespace Pelmora
