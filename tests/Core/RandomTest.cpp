/*
 * Pins down the seeded random numbers and the two ways to shuffle with them. Fixed values guard
 * the sequence itself, and loops over many draws or seeds guard the ranges and the contents of the
 * lists.
 */
#include "Core/Random/Shuffle.h"

#include <gtest/gtest.h>

#include <QList>

#include <limits>

using namespace Pelmora;

// Saved levels and puzzles depend on exactly these numbers.
TEST(SeededRandom, GivesTheSameNumbersForEver)
{
    // Each call starts a new generator, so the six numbers depend on the seed alone.
    const auto draw = [](qint32 seed) {
        SeededRandom random(seed);
        QList<int> numbers;
        for (int i = 0; i < 6; ++i)
            numbers.append(random.Next(100));
        return numbers;
    };
    EXPECT_EQ(draw(42), QList<int>({66, 14, 12, 52, 16, 26}));
    // The sign of a seed makes no difference.
    EXPECT_EQ(draw(-42), draw(42));
    EXPECT_EQ(SeededRandom(0).Next(std::numeric_limits<int>::max()), 1559595546);

    // The smallest seed has no positive counterpart in 32 bits, so dropping its sign needs special
    // care.
    for (const qint32 seed : {std::numeric_limits<qint32>::min(), std::numeric_limits<qint32>::max(), 161803398}) {
        SeededRandom random(seed);
        for (int i = 0; i < 1000; ++i) {
            // The lower bound is included and the upper one is not: -3 to 3.
            const int number = random.Next(-3, 4);
            ASSERT_TRUE(number >= -3 && number < 4) << seed;
        }
    }
    // An empty range gives its lower bound.
    EXPECT_EQ(SeededRandom(7).Next(5, 5), 5);
}

TEST(SeededRandom, Shuffles)
{
    const QList<int> sorted{0, 1, 2, 3, 4, 5, 6, 7, 8, 9};
    const QList<int> copy = ListUtils::ShuffleListWithSeed(sorted, 3);
    EXPECT_EQ(copy, ListUtils::ShuffleListWithSeed(sorted, 3));
    EXPECT_NE(copy, ListUtils::ShuffleListWithSeed(sorted, 4));
    for (int i = 0; i < sorted.size(); ++i)
        EXPECT_NE(copy[i], sorted[i]); // no entry keeps its place

    // Unlike the shuffle above, this one may leave entries in place. A single seed might not show
    // it, so one such entry among five seeds is enough.
    bool anyStays = false;
    for (int seed = 0; seed < 5; ++seed) {
        QList<int> list = sorted;
        SeededRandom random(seed);
        Utilities::Shuffle(list, random);
        for (int i = 0; i < list.size(); ++i)
            anyStays |= list[i] == i;
        // Sorting shows that no entry was lost or doubled.
        std::sort(list.begin(), list.end());
        EXPECT_EQ(list, sorted);
    }
    EXPECT_TRUE(anyStays);
    EXPECT_TRUE(ListUtils::ShuffleListWithSeed(QList<int>(), 1).isEmpty());
}
