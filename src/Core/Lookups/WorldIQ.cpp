/*
 * Reads and raises the score through the callbacks given to SetSource(); without them the score is
 * 0 and a win changes nothing.
 */
#include "Core/Lookups/WorldIQ.h"

#include "Core/Text/DebugUtils.h"

namespace Pelmora::WorldIQ {

namespace {

Source &source()
{
    static Source source;
    return source;
}

} // namespace

void SetSource(Source newSource)
{
    source() = std::move(newSource);
}

int GetIQ()
{
    return source().Saved ? source().Saved() : 0;
}

void IncreaseWorldIQ(int attemptsLeft)
{
    if (!source().Save)
        return;
    // With a base of 10 and 2 per guess, 3 attempts left add 10 + 3 * 2 = 16, and -1 adds just 10.
    const int counted = std::max(0, attemptsLeft);
    LastAddedIQ = source().BaseValue() + counted * source().PerGuess();
    source().Save(GetIQ() + LastAddedIQ);
    DebugUtils::Log(QStringLiteral("World IQ increased by %1. Attempts left: %2").arg(LastAddedIQ).arg(attemptsLeft));
}

} // namespace Pelmora::WorldIQ
