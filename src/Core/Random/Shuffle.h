#pragma once

#include "Core/Random/SeededRandom.h"

#include <utility>

// Two shuffles that saved games depend on: each must keep its draws as they are.
namespace Pelmora {

namespace ListUtils {

// A shuffled copy. Each entry trades places with one before it, so none stays where it was last.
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

// Shuffles in place; an entry may stay.
template<typename List>
void Shuffle(List &list, SeededRandom &random)
{
    for (int count = int(list.size()); count > 1; --count)
        std::swap(list[random.Next(count)], list[count - 1]);
}

} // namespace Utilities
} // namespace Pelmora
