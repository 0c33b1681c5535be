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

// How a swap changes the number of swaps used.
enum class SwapInfluence {
    Increase, // a move by the player
    Decrease, // an undone move
    NoEffect, // made by a hint or the tutorial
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
