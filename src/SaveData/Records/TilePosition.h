#pragma once

#include "Core/Core.h"

namespace Pelmora {

// A tile on a board of the letter-board event, counted from the top left.
struct TilePosition
{
    int x = 0; // column
    int y = 0; // row

    template<typename Visitor>
    void visitFields(Visitor &&visit)
    {
        visit("Item1", x);
        visit("Item2", y);
    }
    bool operator==(const TilePosition &) const = default;
};

} // namespace Pelmora
