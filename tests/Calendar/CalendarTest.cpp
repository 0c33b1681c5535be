/*
 * Checks the calendar's rules without starting the game: the state of a day, the cells of a month,
 * the gem price of a past day and a month's chests. The first three run tables of cases through
 * plain functions, so a new case is one more row. The chests are read from JSON written out in the
 * test.
 */
#include "Calendar/CalendarMonth.h"
#include "Calendar/DailyRewardConfig.h"
#include "SaveData/DailyData.h"

#include <gtest/gtest.h>

using namespace Pelmora;

TEST(CalendarDays, TellHowTheirWordStands)
{
    using State = CalendarDay::DayState;
    const QStringList six(6, QStringLiteral("TRAIN"));
    // A win counts before used-up rows: six guesses in six rows are Won with didWin set and Lost
    // without it. Six guesses with zero rows still mean Lost, while eight rows leave two to play.
    const struct
    {
        const char *what;
        QStringList guesses;
        int rows;
        bool won;
        QList<int> revealed;
        State state;
    } cases[] = {
        {"only opened", {}, 6, false, {}, State::Default},
        {"a hint was used", {}, 6, false, {2}, State::InProgress},
        {"begun", {"TRAIN"}, 6, false, {}, State::InProgress},
        {"won on the last row", six, 6, true, {}, State::Won},
        {"lost", six, 6, false, {}, State::Lost},
        {"lost before rows were saved", six, 0, false, {}, State::Lost},
        {"further rows were bought", six, 8, false, {}, State::InProgress},
    };
    EXPECT_EQ(dayState(nullptr), State::Default);
    for (const auto &each : cases) {
        DailyLevelData day;
        day.attempts = each.guesses;
        day.maxAttempts = each.rows;
        day.didWin = each.won;
        day.revealedIndexes = each.revealed;
        EXPECT_EQ(dayState(&day), each.state) << each.what;
    }
}

TEST(CalendarDays, FillWholeWeeks)
{
    // Weeks begin on Sunday. January 2022 begins on a Saturday, so six cells come before it, and 6
    // + 31 = 37 is filled up to 42. February 2026 fits four weeks exactly.
    const struct
    {
        int year, month;
        qsizetype cells;
        int first; // index of the cell with the first day
    } cases[] = {{2022, 1, 42, 6}, {2026, 2, 28, 0}, {2024, 2, 35, 4}};
    for (const auto &each : cases) {
        const QList<CalendarDay> cells = monthCells(each.year, each.month, [](const DateTime &date) {
            CalendarDay day;
            day.day = date.day();
            return day;
        });
        EXPECT_EQ(cells.size(), each.cells);
        EXPECT_EQ(cells[each.first].day, 1);
        EXPECT_EQ(cells[each.first + daysInMonth(each.year, each.month) - 1].day, daysInMonth(each.year, each.month));
    }
}

TEST(CalendarDays, CostMoreWithTheirAge)
{
    const DateTime today(2026, 5, 20);
    // 7 days back still cost 5 gems, 8 days cost 10. At 20 days the price is 15, and a whole year
    // back costs no more.
    const struct
    {
        DateTime day;
        int gems;
    } cases[] = {{{2026, 5, 17}, 5}, {{2026, 5, 13}, 5}, {{2026, 5, 12}, 10}, {{2026, 4, 30}, 15}, {{2025, 5, 20}, 15}};
    for (const auto &each : cases)
        EXPECT_EQ(calculateGemCost(each.day, today), each.gems) << qPrintable(each.day.toIso());
}

TEST(CalendarChests, ServeMonthsWithoutTheirOwn)
{
    const DailyRewardConfig config = readDailyRewardConfig(
        R"({"ListOfMonthlyRewards": [{"Month": 7, "Year": 2024, "DailyRewards": [{"RequiredPoints": 25}]},
                                     {"Month": 8, "Year": 2024, "DailyRewards": [{"RequiredPoints": 40}]}]})");
    EXPECT_EQ(config.GetMonthlyRewards(8, 2024).GetMaxPoints(), 40);
    // August 2025 has no entry. Its 25 points are those of July 2024, not those of the August
    // before.
    EXPECT_EQ(config.GetMonthlyRewards(8, 2025).GetMaxPoints(), 25);
    EXPECT_EQ(MonthlyRewards::GetRewardId(config.GetMonthlyRewards(7, 2024).DailyRewards[0], 7, 2024), "2024725");
    // Text that can't be parsed, an object without the list and an empty list all give rewards
    // that end at 100 points.
    for (const char *damaged : {"nonsense", "{}", R"({"ListOfMonthlyRewards": []})"})
        EXPECT_EQ(readDailyRewardConfig(damaged).GetMonthlyRewards(7, 2024).GetMaxPoints(), 100) << damaged;
}
