#pragma once

#include "Core/Core.h"
#include "Engine/Record.h"

namespace Pelmora {

// A cell of the crossword's grid.
struct Position
{
    int x = 0; // column
    int y = 0; // row
    FIELDS(x, y)
    bool operator==(const Position &) const = default;
};

// What a swap does to the number of swaps used.
enum class SwapInfluence {
    Increase, // a move of the player
    Decrease, // a move taken back
    NoEffect, // made by a hint or by the tutorial
};

struct Swap
{
    Position firstNodePos;
    Position secondNodePos;
    SwapInfluence swapInfluence = SwapInfluence::Increase;
    FIELDS(firstNodePos, secondNodePos, swapInfluence)
    bool operator==(const Swap &) const = default;
};

} // namespace Pelmora
