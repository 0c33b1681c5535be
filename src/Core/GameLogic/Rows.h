#pragma once

#include "Core/Core.h"

#include <algorithm>

namespace Pelmora {

// Limits the number of rows, so that a damaged save or a wrong setting can't fill the memory.
constexpr int MostRows = 100;

constexpr int saneRows(int rows)
{
    return std::clamp(rows, 0, MostRows);
}

} // namespace Pelmora
