#include "Leaderboard/DailyPuzzle/DailyPuzzleScore.h"

#include <gtest/gtest.h>

using namespace Pelmora;
using Leaderboard::DailyPuzzleEvent::LetterDiscovery;

TEST(DailyPuzzle, LettersEarnMoreTheEarlierTheyAreFound)
{
    const QString answer = QStringLiteral("APPLE");
    const auto score = [&](LetterDiscovery &letters, const char *guess, int attempt) {
        return letters.score(guess, answer, WordValidator::checkLetters(QString(guess), answer), attempt);
    };
    LetterDiscovery letters;
    EXPECT_EQ(score(letters, "PXXXX", 1), QList<int>({5, 0, 0, 0, 0})) << "misplaced";
    EXPECT_EQ(score(letters, "AXXXX", 2), QList<int>({12, 0, 0, 0, 0})) << "in place at once";
    EXPECT_EQ(score(letters, "APXXX", 3), QList<int>({0, 6, 0, 0, 0})) << "placed later; the A has all it can get";
    EXPECT_EQ(score(letters, "APPLE", 6), QList<int>({0, 3, 0, 3, 3}));
    EXPECT_EQ(letters.total(), 5 + 12 + 6 + 9);
    EXPECT_TRUE(letters.score("APPLE", answer, {}, 1).isEmpty()) << "invalid";
}
