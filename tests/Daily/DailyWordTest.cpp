/*
 * Checks how a day's word is picked from a list and how the points for a number of attempts are
 * read from a JSON table.
 */
#include "Daily/DailyPointsReward.h"
#include "Daily/DailyWordController.h"

#include <gtest/gtest.h>

using namespace Pelmora;

TEST(DailyWord, OfADayWrapsAroundItsList)
{
    const QStringList words{"ZERO", "ONES", "TWOS"};
    // -1 counts back from the end to index 2, where the % of C++ alone would give -1.
    for (const auto &[index, word] : std::initializer_list<std::pair<int, QString>>{
             {0, "ZERO"}, {2, "TWOS"}, {3, "ZERO"}, {1540, "ONES"}, {-1, "TWOS"}, {-3, "ZERO"}})
        EXPECT_EQ(dailyWordAt(words, index), word) << index;
    EXPECT_EQ(dailyWordAt({}, 7), QString());
}

TEST(DailyPoints, ComeFromTheNearestEntry)
{
    const QString table = R"({"DailyPointPerAttempts":[{"points":9,"attempts":1},{"points":"5","attempts":3},%1]})";
    const QString sound = table.arg(R"({"points":2,"attempts":6})");
    const QString repeated = table.arg(R"({"points":7,"attempts":3},{"points":2,"attempts":6})");
    struct Case
    {
        QString config;
        int attempts;
        int points;
    };
    // 2 attempts lie as near to 1 as to 3 and get the earlier entry's 9. With 3 listed twice, 6
    // attempts get 5, as with unreadable text, and not the 2 of their own entry.
    for (const auto &[config, attempts, points] :
         {Case{sound, 1, 9}, Case{sound, 2, 9}, Case{sound, 4, 5}, Case{sound, 8, 2}, Case{repeated, 6, 5},
          Case{"{", 1, 5}, Case{R"({"DailyPointPerAttempts":[{"points":8,"attempts":1}]})", 6, 8},
          Case{R"({"DailyPointsReward":{"DailyPointPerAttempts":[]}})", 1, 5}})
        EXPECT_EQ(DailyPointsReward(config).GetPoints(attempts), points) << config.toStdString() << attempts;
}
