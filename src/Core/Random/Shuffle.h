#pragma once

#include "Core/Random/SeededRandom.h"

#include <utility>

// Two shuffles that saved games depend on: never change the order in which they draw random numbers.
namespace Pelmora {

namespace ListUtils {

// Returns a shuffled copy. Each entry is swapped with an earlier one, so no entry keeps its place.
template<typename List>
List ShuffleListWithSeed(List list, qint32 seed)
{
    SeededRandom random(seed);
    for (int place = int(list.size()) - 1; place > 0; --place)
        std::swap(list[place], list[random.Next(place)]);
    return list;
}

} // namespace ListUtils

namespace Utilities {

// Shuffles in place; entries may keep their place.
template<typename List>
void Shuffle(List &list, SeededRandom &random)
{
    for (int count = int(list.size()); count > 1; --count)
        std::swap(list[random.Next(count)], list[count - 1]);
}

} // namespace Utilities
} // namespace Pelmora
