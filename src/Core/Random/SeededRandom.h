#pragma once

#include "Core/Core.h"

#include <array>

namespace Pelmora {

// Knuth's subtractive generator. It determines the words of saved levels and the layout of puzzles, so never change or
// replace it: a seed must give the same numbers in every version of the game.
class SeededRandom
{
public:
    explicit SeededRandom(qint32 seed);

    int Next(int endExclusive); // 0 <= x < end
    int Next(int lowest, int endExclusive);

private:
    double sample(); // 0 <= x < 1

    std::array<qint32, 56> m_state{}; // index 0 is unused
    int m_next = 0;
    int m_nextBehind = 21;
};

} // namespace Pelmora
