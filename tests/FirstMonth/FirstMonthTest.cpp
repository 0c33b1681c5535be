#include "Economy/CurrencyIds.h"
#include "FirstMonth/MonthPlayer.h"

#include <iostream>

using namespace Pelmora;

// Months of play create millions of objects. Recording where each was allocated and looking for leaks would take half
// of the time, and shorter tests do it anyway.
extern "C" const char *__asan_default_options()
{
    return "malloc_context_size=1:detect_leaks=0:quarantine_size_mb=64:allocator_release_to_os_interval_ms=-1";
}

namespace {

constexpr int Days = 30;

// Three players and their first month. Use the tables that this prints to balance the levels, rewards, prices and goals
// in assets/Settings: run tools/first-month.sh.
class FirstMonth : public MonthPlayer
{
protected:
    void play(const char *player, const std::function<void(int day)> &playDay)
    {
        for (int day = 1; day <= Days && !HasFailure(); ++day) {
            SCOPED_TRACE(day);
            playDay(day);
        }
        std::cout << tableOf(player, diary).toStdString();
        for (const DiaryDay &day : diary)
            check(day);
    }

private:
    static void check(const DiaryDay &day)
    {
        SCOPED_TRACE(day.day);
        EXPECT_FALSE(day.isNew.isEmpty()) << "nothing new";
        EXPECT_LE(day.longestRow, 2) << "popups in a row";
        if (day.day == 1) {
            EXPECT_TRUE(day.ads.isEmpty()) << day.ads.join(", ").toStdString();
        }
        constexpr int PriceOfRows = 40; // of the first additional tries
        constexpr int DearestAvatar = 500;
        const int gems = day.left.value(CurrencyIds::GemsKey);
        EXPECT_GE(gems, PriceOfRows) << "gems run dry";
        EXPECT_LE(gems, 3 * DearestAvatar) << "gems run away";
        for (auto each = day.left.begin(); each != day.left.end(); ++each) {
            constexpr int Many = 100;
            if (each.key() != CurrencyIds::GemsKey) {
                EXPECT_LE(each.value(), Many) << each.key().toStdString() << " runs away";
            }
        }
    }
};

} // namespace

TEST_F(FirstMonth, OfThreeMinutesADay)
{
    play("Plays three minutes a day, and never pays", [this](int day) {
        beginDay(day);
        playDailyWord(5);
        playDailyWord(4);
        collectRewards();
        turnWheel();
        if (day % 7 == 0)
            buyAvatar();
        endDay();
    });
}

TEST_F(FirstMonth, OfWhoPlaysEverything)
{
    watchesAds = true;
    play("Plays everything", [this](int day) {
        beginDay(day);
        for (const int length : {4, 5, 6, 7})
            playDailyWord(length);
        playMode("Endless", 1);
        playMode("NormalMode", 2);
        playMode("WordRun", 1);
        day % 2 == 1 ? playCrossword() : playLetterBoard();
        takeGifts();
        collectRewards();
        turnWheel();
        buyAvatar();
        endDay();
    });
}

TEST_F(FirstMonth, OfWhoComesBackAfterTwoWeeks)
{
    play("Comes back after two weeks", [this](int day) {
        constexpr int Leaves = 2;
        constexpr int ComesBack = 17;
        if (day > Leaves && day < ComesBack)
            return;
        beginDay(day);
        playDailyWord(5);
        playDailyWord(6);
        playMode("NormalMode", 2);
        collectRewards();
        turnWheel();
        if (day % 7 == 0)
            buyAvatar();
        endDay();
    });
}
