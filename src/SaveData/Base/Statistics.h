#pragma once

#include "Core/Core.h"
#include "Engine/Numbers.h"

#include <cmath>

namespace Pelmora {

template<typename Items, typename Value>
int sum(const Items &items, Value valueOf)
{
    int total = 0;
    for (const auto &item : items)
        addTo(total, int(valueOf(item)));
    return total;
}

// A share in whole percent. It must match the numbers that players already know: single precision, halves rounded to
// even.
inline int roundedPercent(int part, int whole)
{
    return whole == 0 ? 0 : int(std::nearbyint(double(float(part) / float(whole) * 100.0f)));
}

// Finished words, of one mode or several.
struct WordTotals
{
    int words = 0;
    int won = 0;
    int guesses = 0;

    WordTotals operator+(const WordTotals &other) const
    {
        return {cappedSum(words, other.words), cappedSum(won, other.won), cappedSum(guesses, other.guesses)};
    }
    double averageGuesses() const { return words == 0 ? 0 : double(guesses) / words; }
    int winRate() const { return roundedPercent(won, words); }
};

} // namespace Pelmora
