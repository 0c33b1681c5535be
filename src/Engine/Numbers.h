#pragma once

#include <QtGlobal>

#include <algorithm>
#include <limits>

namespace Engine {

// Adds without overflow: the sum is limited to the range of int.
inline int cappedSum(qint64 a, qint64 b)
{
    return int(std::clamp<qint64>(a + b, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

// For saved counters.
inline void addTo(int &counter, int amount = 1)
{
    counter = cappedSum(counter, amount);
}

} // namespace Engine
