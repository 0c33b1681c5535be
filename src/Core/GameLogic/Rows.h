#pragma once

#include "Core/Core.h"

#include <algorithm>

namespace Pelmora {

// A player can buy row after row, but a number from a damaged save or a mistaken setting must not fill the memory.
constexpr int MostRows = 100;

constexpr int saneRows(int rows)
{
    return std::clamp(rows, 0, MostRows);
}

} // namespace Pelmora
