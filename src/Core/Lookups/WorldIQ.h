#pragma once

#include "Core/Core.h"

#include <functional>

// World IQ, a score that grows with every won word.
namespace Pelmora::WorldIQ {

// Stores the score and calculates what a win adds; set at start-up.
struct Source
{
    std::function<int()> Saved;
    std::function<void(int)> Save;
    std::function<int()> BaseValue;
    std::function<int()> PerGuess;
};
void SetSource(Source source);

inline int LastAddedIQ = 0;

int GetIQ();
void IncreaseWorldIQ(int attemptsLeft);

} // namespace Pelmora::WorldIQ
