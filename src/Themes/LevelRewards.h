#pragma once

#include "Economy/RewardData.h"
#include "Engine/Task.h"

#include <QString>

#include <functional>

namespace Pelmora {

// What a won level can bring, as the modes with levels ask for it. Each screen is awaited, and ends when the player is
// done with it. Who has the screens fills them in at start-up; without them the level goes straight to its results.
struct LevelRewards
{
    std::function<Task<>(QString themeId)> ThemePiece; // gives one, and shows where it goes
    std::function<Task<>(RewardData deck, RewardData bonus)> CardGame;
    std::function<Task<>(Reward reward)> GuessReward;

    struct Pieces
    {
        int collected = 0;
        int columns = 1;
        int rows = 1;
    };
    std::function<Pieces(const QString &themeId)> PiecesOf;

    static LevelRewards &instance()
    {
        static LevelRewards rewards;
        return rewards;
    }
};

} // namespace Pelmora
