/*
 * Checks what the handler of daily words stores, counts and deletes. The tests play days relative
 * to a fixed today, 10 March 2026, through one helper, then compare statistics, month counters or
 * the text of the saved file with values worked out by hand. Later expectations in a test rest on
 * what was played earlier in it, so the order of steps matters. The test of changed word lists
 * mainly calls the repair directly with numbered days, and goes through the handler only at its
 * end.
 */
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyWordRepair.h"
#include "SaveDataFixture.h"

namespace {

class DailyTest : public SaveDataFixture
{
protected:
    DailyDataHandler &daily() { return *manager->DailyDataHandler; }
    // Plays the word from this many days ago.
    void play(int length, int daysAgo, int guesses, bool won)
    {
        // A negative number gives a day to come: play(5, -40, 1, true) plays 19 April.
        const DateTime date = today().addDays(-daysAgo);
        // The game ends with the last guess, and only if it was won or took six guesses. So
        // play(5, 8, 2, false) leaves a day that was only begun, while play(5, 1, 6, false) leaves
        // a lost one.
        for (int i = 1; i <= guesses; ++i)
            daily().SaveAttemptData(date, EN, length, "CRANE", "SLATE", i == guesses && (won || guesses == 6), won);
    }
};

} // namespace

TEST_F(DailyTest, ADayFromFirstGuessToResult)
{
    EXPECT_TRUE(daily().GetAttemptsData(EN, 5).isEmpty());
    daily().SetDailyMaxAttempts(today(), EN, 5, 6);
    EXPECT_FALSE(daily().IsTodayGameOver(EN, 5));
    play(5, 0, 3, true);
    EXPECT_TRUE(daily().IsTodayGameVictory(EN, 5));
    // The expected text stops inside playedDateTime, so the time of day isn't compared.
    // maxAttempts is the 6 that was set before the first guess.
    EXPECT_THAT(
        file("Daily"),
        HasSubstr(R"({"daily_data_english_5":{"DailyLevels":{"20260310":{"correctWord":"CRANE","maxAttempts":6,)"
                  R"("attempts":["SLATE","SLATE","SLATE"],"didWin":true,"isPlayedOnCurrentDay":true,)"
                  R"("playedDateTime":"2026-03-10T)"));

    daily().SaveRevealedLetterIndex(EN, 5, "20260310", 2, "CRANE");
    // The same letter revealed twice must be stored once.
    daily().SaveRevealedLetterIndex(EN, 5, "20260310", 2, "CRANE");
    EXPECT_EQ(*daily().GetRevealedIndexes(EN, 5, "20260310"), QList<int>{2});
    // A reset empties the guesses but keeps the day's record, which counts the resets.
    daily().ResetLevelData(EN, 5, "20260310");
    EXPECT_TRUE(daily().GetAttempts(EN, 5, today())->isEmpty());
    EXPECT_EQ(daily().GetSaveData(EN, 5, today())->resetCount, 1);

    // With the file gone, a needless save would create it again and be noticed.
    QFile::remove(path("Daily"));
    daily().ResetLevelData(EN, 5, "20260101"); // there is no such day
    EXPECT_EQ(file("Daily"), "(none)");
}

// Playing time and hints can be saved before the first guess.
TEST_F(DailyTest, ADayWithoutAGuessHasItsWordAndIsNotOver)
{
    daily().SetGameplaySeconds(EN, 5, today(), 1);
    // The call above gave no word, so the day gets it from this hint.
    daily().SaveRevealedLetterIndex(EN, 5, "20260310", 2, "CRANE");
    EXPECT_EQ(daily().GetSaveData(EN, 5, today())->correctWord, "CRANE");
    daily().SetGameplaySeconds(EN, 4, today(), 7, "TREE");
    EXPECT_EQ(daily().GetSaveData(EN, 4, today())->correctWord, "TREE");
    EXPECT_FALSE(daily().IsTodayGameOver(EN, 4));
    EXPECT_EQ(daily().TotalFinishedGames(), 0);
    EXPECT_EQ(daily().GetTotals(EN, DataDuration::AllTime).words, 0);
}

TEST_F(DailyTest, StreaksUpdateTheLongestOne)
{
    for (const int expectedMax : {1, 2}) {
        daily().IncrementStreak(EN, 4);
        EXPECT_EQ(daily().GetMaxStreak(EN, 4), expectedMax);
    }
    daily().ResetCurrentStreak(EN, 4);
    EXPECT_EQ(daily().GetCurrentStreak(EN, 4), 0);
    EXPECT_EQ(daily().GetMaxStreak(EN, 4), 2);
}

TEST_F(DailyTest, Statistics)
{
    play(5, 0, 8, true); // with bought rows
    for (int day = 1; day <= 7; ++day)
        play(5, day, 6, false);
    play(4, 0, 2, true);

    int games = 0;
    EXPECT_EQ(daily().GetAverageWinRate(EN, 5, DataDuration::AllTime, &games), 12); // 12.5, rounded to the even number
    EXPECT_EQ(games, 8);
    EXPECT_EQ(daily().GetAverageWinRate(EN, 5, DataDuration::Monthly), 0);
    // This is the mean of the rates of both lengths, 56, and not the rate of all games together,
    // which would be 2 of 9, or 22.
    EXPECT_EQ(daily().GetAverageWinRateByDate(EN, DataDuration::AllTime), (12 + 100) / 2);
    // The win with 8 guesses counts under 6, the last entry. The seven lost games took 6 guesses
    // too but aren't counted.
    EXPECT_EQ(daily().GetAttemptsData(EN, 5), (OrderedMap<int, int>{{1, 0}, {2, 0}, {3, 0}, {4, 0}, {5, 0}, {6, 1}}));
    EXPECT_EQ(daily().GetCompletedWordCountByAttempt(6), 1);
    EXPECT_EQ(daily().TotalPlayedGames(DataDuration::AllTime), 9);
    EXPECT_EQ(daily().TotalFinishedGames(), 9);
    EXPECT_EQ(daily().GamesWonToday(EN), 2);
    EXPECT_EQ(daily().GamesWonOnSameDay(EN, 5), 1);
    EXPECT_EQ(daily().GetTotalDailyAttempts(), 8 + 7 * 6 + 2);
    EXPECT_FLOAT_EQ(daily().GetAverageAttempts(EN, DataDuration::AllTime), 52.0f / 9);

    play(5, 8, 2, false); // only begun
    // Two guesses without a win don't finish a game, so the rate is still 1 of 8.
    EXPECT_EQ(daily().GetAverageWinRate(EN, 5, DataDuration::AllTime, &games), 12);
    EXPECT_EQ(games, daily().TotalFinishedGames(EN, 5));
}

TEST_F(DailyTest, AMonthIsCompletedOnTheDaysItWasPlayed)
{
    for (int day = 0; day < 31; ++day)
        play(5, day, 1, true);
    EXPECT_TRUE(daily().IsAnyMonthCompleted()); // all days of March
    // This is 29 January, and one lost day there is enough to change the answer.
    play(5, 40, 6, false);
    EXPECT_FALSE(daily().IsAnyMonthCompleted());

    daily().SetFullyCompletedMonth(EN, 5, DateTime(2026, 3, 1));
    // The same month given twice must count once.
    daily().SetFullyCompletedMonth(EN, 5, DateTime(2026, 3, 1));
    // The getter below takes no language, so it must find the Korean value as well.
    daily().SetMaxCompletedDaysInASingleMonth("Korean", 3, 12);
    EXPECT_EQ(daily().GetTotalCompletedMonths(), 1);
    EXPECT_EQ(daily().GetMaxCompletedDaysInASingleMonth(), 12);
}

TEST_F(DailyTest, CountsAMonthsWords)
{
    const DateTime february(2026, 2, 14);
    play(5, 0, 1, true);
    // From 28 February back to 2 February, 27 days. Only 1 February is missing, which is 37 days
    // ago.
    for (int day = 10; day < 37; ++day)
        play(5, day, 1, true);
    daily().CountMonth(EN, 5, february);
    EXPECT_EQ(daily().GetMaxCompletedDaysInASingleMonth(), 27);
    EXPECT_EQ(daily().GetTotalCompletedMonths(), 0);
    play(5, 37, 2, true);
    // Counting February again must not add a second completed month, and March with its single win
    // must not lower the maximum of 28.
    for (int i = 0; i < 2; ++i)
        daily().CountMonth(EN, 5, february);
    daily().CountMonth(EN, 5, today());
    EXPECT_EQ(daily().GetMaxCompletedDaysInASingleMonth(), 28);
    EXPECT_EQ(daily().GetTotalCompletedMonths(), 1);
}

TEST_F(DailyTest, DeletesFortyDaysAhead)
{
    // These are 10 and 11 March, 19 and 20 April. Tomorrow and the 40th day ahead are both
    // deleted, while today and the 41st day stay.
    for (const int ahead : {0, 1, 40, 41})
        play(5, -ahead, 1, true);
    daily().DeleteFutureWords(EN);
    EXPECT_EQ(daily().GetSaveData(EN, 5)->DailyLevels.keys(),
              (std::vector<QString>{QStringLiteral("20260310"), QStringLiteral("20260420")}));
}

// Days are numbered, and today is 110. The word of day n is "Wn", except that days 30 and 50 both have "TWICE".
TEST_F(DailyTest, DaysFollowTheirWordsWhenTheListChanges)
{
    QStringList words;
    for (int day = 0; day < 130; ++day)
        words.append(day == 30 || day == 50 ? QStringLiteral("TWICE") : QStringLiteral("W%1").arg(day));
    // Turns a day's number into the key of its record, such as 20260310: the date part of the ISO
    // text without hyphens.
    const auto key = [](int day) { return GameManager::InitialDate().addDays(day).toIso().left(10).remove('-'); };

    using Days = QMap<int, QString>;
    struct Case
    {
        const char *what;
        Days saved, expected;
        // The repair gets this many words, starting with day 0.
        int listSize = 130;
    };
    // A record moves to the date that now has its word. Days 40 and 90 swap, so neither move may
    // overwrite the other record. "TWICE" saved on day 100 goes to day 50 and not 30, the later of
    // its two dates. Letter case is ignored only if the record is already at the right date:
    // "w100" stays on day 100, but "w60" on day 100 is dropped.
    const Case cases[] = {
        {"right word in other case", {{100, "w100"}}, {{100, "w100"}}},
        {"word of the future goes", {{100, "W120"}}, {}},
        {"unknown word goes", {{100, "NONE"}}, {}},
        {"no answer yet goes", {{100, ""}}, {}},
        {"two days change places", {{40, "W90"}, {90, "W40"}}, {{40, "W40"}, {90, "W90"}}},
        {"latest free date", {{100, "TWICE"}}, {{50, "TWICE"}}},
        {"the later day wins the date", {{100, "W60"}, {80, "W60"}}, {{60, "W60"}}},
        {"other case at another date goes", {{100, "w60"}}, {}},
        {"days to come stay", {{111, "NONE"}}, {{111, "NONE"}}},
        {"short list: only the first days", {{11, "NONE"}, {10, "NONE"}}, {{11, "NONE"}}, 100},
        {"a list that failed to load changes nothing", {{100, "NONE"}}, {{100, "NONE"}}, 0},
    };
    for (const Case &each : cases) {
        SCOPED_TRACE(each.what);
        DailyData record;
        for (auto day = each.saved.begin(); day != each.saved.end(); ++day) {
            record.DailyLevels[key(day.key())] = std::make_shared<DailyLevelData>();
            record.DailyLevels[key(day.key())]->correctWord = day.value();
        }
        RepairDailyWords(record, words.mid(0, each.listSize), 110);
        Days result;
        // A date without a record gives a null pointer, so days that were removed are missing from
        // the result.
        for (int day = 0; day < 130; ++day) {
            if (const auto saved = record.DailyLevels.value(key(day)))
                result[day] = saved->correctWord;
        }
        EXPECT_TRUE(result == each.expected) << qPrintable(QStringList(result.values()).join(' '));
    }

    play(5, 0, 1, true);
    // A list that became empty must not cost the player today's win.
    game.DailyWords[5].clear();
    EXPECT_FALSE(daily().HandleChangedWords(EN).isEmpty());
    EXPECT_TRUE(daily().IsTodayGameVictory(EN, 5));
}
