#pragma once

#include <QtGlobal>

#include <algorithm>
#include <limits>

namespace Engine {

// A sum that stops at the largest and at the smallest whole number.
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
