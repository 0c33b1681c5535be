/*
 * Checks level arithmetic, the drawing of words and the refilling of lives by calling functions
 * with small made-up input and comparing what they return. Most level tests write their worlds as
 * short strings, which levels() turns into the JSON text that the config class parses. One test
 * reads the real level files instead and compares them with the daily word lists, so it depends on
 * that data as well as on the code.
 */
#include "Classic/RunWords.h"
#include "Engine/Texts.h"
#include "Levels/Lives/LivesRefill.h"
#include "Levels/NormalModeConfigManager.h"
#include "Levels/Worlds/NormalModeProgressionPopup.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WordFiles.h"

#include <gtest/gtest.h>

#include <set>

using namespace Pelmora;

namespace {

using Place = NormalModeConfigManager::Place;

// One string for each world, one character for each level: "t" has a theme piece, "c" the card game.
NormalModeConfigManager levels(const std::vector<QString> &worlds)
{
    QStringList entries;
    for (size_t i = 0; i < worlds.size(); ++i) {
        QStringList row;
        for (const QChar level : worlds[i])
            row.append(QStringLiteral(R"({"has_Theme":%1,"has_MiniGame":%2})").arg(level == u't').arg(level == u'c'));
        entries.append(QStringLiteral(R"("%1":{"levels":[%2]})").arg(i + 1).arg(row.join(',')));
    }
    return NormalModeConfigManager(QStringLiteral(R"({"language":"English","Worlds":{%1}})").arg(entries.join(',')));
}

// Times count from a fixed day, so the lives tests do not depend on when they run.
DateTime second(int seconds)
{
    return DateTime(2026, 3, 10) + TimeSpan::fromSeconds(seconds);
}

} // namespace

TEST(Levels, AreCountedThroughAllWorlds)
{
    const auto three = levels({"----------", "----------", "----------"});
    // A place is {level, world}, both from 1: 11 is one past the ten levels of world 1, so it is
    // {1, 2}. Level 0 is taken as 1, and 500, beyond the 30 that exist, gives the first level of
    // the last world.
    for (const auto &[absolute, place] : std::initializer_list<std::pair<int, Place>>{
             {0, {1, 1}}, {1, {1, 1}}, {10, {10, 1}}, {11, {1, 2}}, {20, {10, 2}}, {21, {1, 3}}, {500, {1, 3}}})
        EXPECT_EQ(three.GetLevelAndWorldFromAbsoluteLevel(absolute), place) << absolute;
    EXPECT_TRUE(three.IsLastLevelInWorld({10, 2}));
    EXPECT_FALSE(three.IsLastLevelInWorld({9, 2}));
    EXPECT_FALSE(levels({"-", "-"}).IsLastLevelInWorld({1, 2})) << "no world comes after the last";
}

TEST(Levels, KnowWhichOfThemBringSomething)
{
    const auto some = levels({"-t--", "--c-", "t-"});
    // Levels count on through the worlds, so the events lie at 2, 7 and 9. The previous event may
    // be the level itself, the next must be later, and 0 means none. The one at 9, in the last
    // world, is found from 9 looking back but is not announced from 7.
    for (const auto &[level, previous, next] :
         std::initializer_list<std::array<int, 3>>{{0, 0, 2}, {1, 0, 2}, {2, 2, 7}, {6, 2, 7}, {7, 7, 0}, {9, 9, 0}}) {
        EXPECT_EQ(some.GetPreviousLevelWithEvent(level), previous) << level;
        EXPECT_EQ(some.GetNextLevelWithEvent(level), next) << level;
    }
}

TEST(Levels, TheWayToTheNextGiftBeginsAfterTheLastOne)
{
    const auto some = levels({"----t----c", "----t", "-"});
    struct Case
    {
        int level;
        bool isWon;
        const char *balls;
        int current;
    };
    // Gifts lie at 5, 10 and 15, and current is the level's position in the row. Level 10 is the
    // fifth of 6 to 10; once it is won, the row moves on to 11 to 15 and current is 0, before the
    // first ball.
    for (const Case &each :
         {Case{1, false, "1 2 3 4 5", 1}, Case{12, false, "11 12 13 14 15", 2}, Case{11, false, "11 12 13 14 15", 1},
          Case{10, false, "6 7 8 9 10", 5}, Case{10, true, "11 12 13 14 15", 0}}) {
        const NextEvent next = nextEvent(some, each.level, each.isWon);
        QStringList balls;
        for (const auto &ball : next.balls)
            balls.append(ball.label);
        EXPECT_EQ(balls.join(' '), each.balls) << each.level;
        EXPECT_EQ(next.current, each.current) << each.level;
    }
}

TEST(Levels, ABrokenFileHasNoWorlds)
{
    // Empty text, text cut off, worlds that do not begin with number 1 and a first world without
    // levels all count as no worlds, and the queries still answer with defaults.
    for (const char *json : {"", "{", R"({"Worlds":{"2":{"levels":[{}]}}})", R"({"Worlds":{"1":{"levels":[]}}})"}) {
        const NormalModeConfigManager none(QString::fromLatin1(json));
        EXPECT_EQ(none.GetNumberOfChapters(), 0) << json;
        EXPECT_EQ(none.GetLevelAndWorldFromAbsoluteLevel(30), Place());
        EXPECT_EQ(none.GetNextLevelWithEvent(1), 0);
        EXPECT_TRUE(none.GetConfigForWorldNumber(3).levels.isEmpty());
    }
}

TEST(Levels, WordsDoNotComeBackSoon)
{
    const QStringList daily{"BIRD", "FISH", "LAMB"};
    // A single draw could be right by chance, so the draws are repeated.
    for (int i = 0; i < 50; ++i) {
        EXPECT_EQ(pickWord({"BIRD", "XXXX"}, daily, {}), "BIRD") << "the other is no daily word";
        // When no candidate is a daily word, or the one candidate was used lately, the result must
        // still come from the daily list.
        EXPECT_TRUE(daily.contains(pickWord({"XXXX"}, daily, {"FISH"})));
        EXPECT_TRUE(daily.contains(pickWord({"BIRD"}, daily, {"BIRD"})));
        EXPECT_NE(pickLength({4, 5}, {5, 5}), 5);
    }
    EXPECT_EQ(pickWord({}, {}, {}), QString());
    EXPECT_EQ(pickLength({3}, {3, 3}), 3);
}

TEST(Levels, DrawNoWordsOfDaysThatHaveBeen)
{
    const QStringList years = QStringList(100, "PAST") + QStringList(400, "LATER");
    // Of 500 entries the first 100 are dropped. Skipping 450 would leave just 50, and then the
    // whole list is used again.
    EXPECT_EQ(daysToCome(years, 100), QStringList(400, "LATER"));
    EXPECT_EQ(daysToCome(years, 0), years);
    EXPECT_EQ(daysToCome(years, 450), years) << "too few are left";
    EXPECT_EQ(daysToCome({"ONLY"}, 1800), QStringList("ONLY"));
}

// Checks the levels that tools/levels creates for each language.
TEST(Levels, EveryLanguageHasWorldsToPlay)
{
    for (const char *language : {"English", "French", "Spanish", "German", "Italian", "Portuguese", "Russian", "Arabic",
                                 "Japanese", "Korean"}) {
        SCOPED_TRACE(language);
        const NormalModeConfigManager file(RemoteConfigManager::GetNormalModeJSONConfig(language, true));
        EXPECT_EQ(file.language, language);
        ASSERT_GE(file.GetNumberOfChapters(), 6);
        const QHash<int, QStringList> daily = loadNewestWords(language).daily;
        std::set<QString> seen;
        for (int number = 1; number <= file.GetNumberOfChapters(); ++number) {
            const WorldDataConfig &world = file.GetConfigForWorldNumber(number);
            EXPECT_GT(world.levels.size(), 1);
            EXPECT_NE(text(world.WorldName), world.WorldName);
            EXPECT_NE(text(world.WorldDescription), world.WorldDescription);
            EXPECT_NE(assetUrl("Art/Backgrounds/" + world.Background()), QString());
            for (const WordMatrixEntry &entry : world.wordMatrix) {
                EXPECT_GE(entry.words.size(), 20) << number << ", " << entry.difficulty;
                for (const QString &word : entry.words) {
                    // A difficulty without daily words yields an empty list here, so its words
                    // fail the check.
                    EXPECT_TRUE(daily[entry.difficulty].contains(word)) << word.toStdString();
                    EXPECT_TRUE(seen.insert(word).second) << "in two worlds: " << word.toStdString();
                }
            }
        }
    }
}

TEST(Lives, ComeBackOneByOne)
{
    const EnergyConfig config{5, 1200};
    const DateTime full = DateTime::minimum();
    const struct
    {
        const char *what;
        int balance;
        DateTime since;
        int now;
        // Holds the lives gained and the new start of waiting; the minimum time means that nothing
        // is awaited. After 2500 seconds two lives of 1200 have come back, and waiting counts from
        // 2400, so the remaining 100 seconds are kept.
        LivesRefill refill;
    } cases[] = {
        {"all are there", 5, full, 100, {0, full}},
        {"more than all", 9, second(0), 100, {0, full}},
        {"one was just lost", 4, full, 100, {0, second(100)}},
        {"not yet", 4, second(0), 1199, {0, second(0)}},
        {"the last one", 4, second(0), 1200, {1, full}},
        {"what was waited counts on", 2, second(0), 2500, {2, second(2400)}},
        {"a long absence", 3, second(0), 2'000'000'000, {2, full}},
        {"the clock was put back", 3, second(900), 100, {0, second(100)}},
    };
    for (const auto &each : cases)
        EXPECT_EQ(refillLives(each.balance, each.since, second(each.now), config), each.refill) << each.what;
}

TEST(Lives, ABrokenSettingLeavesTheBuiltInOne)
{
    EXPECT_EQ(readEnergyConfig(R"({"MaxEnergy":8,"RefillTime":60})").MaxEnergy, 8);
    // One zero spoils the whole setting: a RefillTime of 60 is dropped too when MaxEnergy is 0.
    for (const char *json : {"", "[]", R"({"MaxEnergy":8,"RefillTime":0})", R"({"MaxEnergy":0,"RefillTime":60})"})
        EXPECT_EQ(readEnergyConfig(QString::fromLatin1(json)).RefillTime, 1200) << json;
}
