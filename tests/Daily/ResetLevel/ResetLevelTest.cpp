/*
 * Empties a lost daily word for ads at first and for gems afterwards, and checks what is charged,
 * counted and erased. GetPaymentMethod tells the price to show, ResetLevelData is given that price
 * back with the day and the length, and a signal reports the outcome later, so a wait follows each
 * request. The local screen plays the ads, and its adsReady decides whether one can be had.
 */
#include "Daily/ResetLevel/ResetLevelManager.h"
#include "Engine/Device.h"
#include "Platform/Local/LocalScreen.h"
#include "PlayerStats/ProgressFixture.h"
#include "SaveData/DailyDataHandler.h"
#include "Shell/AdManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/ReadyAds.h"

using namespace Pelmora;

namespace {

class ResetLevel : public ProgressFixture
{
protected:
    void SetUp() override
    {
        ProgressFixture::SetUp();
        startTask(&game, game.SetLanguageCoroutine("English"));
        wait(1);
        connect(&resets, &ResetLevelManager::OnSuccessCallback, this, [this] { ++successes; });
        connect(&resets, &ResetLevelManager::OnFailCallback, this, [this] { ++failures; });
        Platform::Local::Screen::instance().adsReady = true;
        // The ad network starts after the base fixture and adsReady are set up, and TearDown ends
        // it before the base fixture; hence the optional.
        network.emplace();
    }
    void TearDown() override
    {
        network.reset();
        Platform::Local::Screen::instance().adsReady = true;
        ProgressFixture::TearDown();
    }

    DailyDataHandler &daily() { return *saves.DailyDataHandler; }
    void loseToday()
    {
        for (int i = 0; i < 6; ++i)
            daily().SaveAttemptData(today(), "English", 5, "CRANE", "STONE", i == 5, false);
    }
    int guesses() { return int(daily().GetAttempts("English", 5, today())->size()); }
    void reset()
    {
        resets.ResetLevelData(today(), 5, resets.GetPaymentMethod());
        wait(10);
    }

    AnalyticsManager analytics;
    std::optional<ReadyAds> network;
    AdManager ads;
    ResetLevelManager resets;
    int successes = 0;
    int failures = 0;
};

} // namespace

TEST_F(ResetLevel, CostsAdsThenMoreAndMoreGems)
{
    economy.Give({"GEM", 100}, Category::Cheat);
    // Three ads, then 10, 15 and 15 gems: the price stops rising. This leaves 100 - 10 - 15 - 15 =
    // 60 gems.
    for (const ResetPayment &payment : {ResetPayment{true, 0}, ResetPayment{true, 0}, ResetPayment{true, 0},
                                        ResetPayment{false, 10}, ResetPayment{false, 15}, ResetPayment{false, 15}}) {
        loseToday();
        EXPECT_EQ(resets.GetPaymentMethod(), payment);
        reset();
        EXPECT_EQ(guesses(), 0);
    }
    EXPECT_EQ(successes, 6);
    EXPECT_EQ(gems(), 60);
    EXPECT_EQ(daily().GetSaveData("English", 5, today())->resetCount, 6);

    // With the last reset on an earlier day the count starts again, so an ad is offered once more.
    daily().SetLastResetDate("20260309");
    EXPECT_EQ(resets.GetPaymentMethod(), (ResetPayment{true, 0})) << "a new day";
    Platform::Local::Screen::instance().adsReady = false;
    EXPECT_EQ(resets.GetPaymentMethod(), (ResetPayment{false, 10})) << "without an ad";
    for (const char *unusable : {"", "[]", "[0]", "[\"x\"]"}) {
        settings["reset_price_table"] = unusable;
        EXPECT_EQ(resets.GetPaymentMethod().price, 10) << unusable;
    }
}

TEST_F(ResetLevel, TakesOnlyWhatThePlayerWasShown)
{
    loseToday();
    economy.Give({"GEM", 100}, Category::Cheat);
    const ResetPayment shown = resets.GetPaymentMethod();
    ASSERT_TRUE(shown.isFree);
    Platform::Local::Screen::instance().adsReady = false; // the ad has expired in the meantime
    // The player agreed to an ad. With none left the reset must fail and not turn to the gems,
    // although there are enough of them.
    resets.ResetLevelData(today(), 5, shown);
    wait(10);
    EXPECT_EQ(gems(), 100);
    EXPECT_EQ(failures, 1);
    EXPECT_EQ(guesses(), 6);

    economy.ResetBalance("GEM", Category::Cheat, 3);
    // Without an ad the price is 10 gems. A payment that fails takes neither the 3 gems nor the
    // guesses.
    reset(); // too few gems
    EXPECT_EQ(failures, 2);
    EXPECT_EQ(successes, 0);
    EXPECT_EQ(gems(), 3);
    EXPECT_EQ(guesses(), 6);
}

TEST_F(ResetLevel, StaysFreeWhileTheNextAdLoads)
{
    using Platform::Local::Screen;
    loseToday();
    connect(&Screen::instance(), &Screen::adStarted, this, [](const Platform::Local::TestAd &ad) {
        Screen::instance().adsReady = false; // the next one takes a while
        // Closing the ad like this brings no success, so both rounds of the loop and the last
        // request count as failures.
        ad.close();
    });
    const ResetPayment free{true, 0};
    for (const int ad : {1, 2}) {
        Screen::instance().adsReady = true;
        wait(20);
        resets.ResetLevelData(today(), 5, free);
        wait(8);
        EXPECT_EQ(resets.GetPaymentMethod(), free) << ad;
    }
    resets.ResetLevelData(today(), 5, free); // only says that there is none
    wait(3);
    EXPECT_EQ(failures, 3);
    EXPECT_EQ(resets.GetPaymentMethod(), (ResetPayment{false, 10})) << "none has come";
}

TEST_F(ResetLevel, AnAdThatTakesItsTimeEmptiesTheWordThatItWasFor)
{
    loseToday();
    for (int i = 0; i < 6; ++i)
        daily().SaveAttemptData(today(), "German", 5, "KATZE", "STEIN", i == 5, false);
    // The language changes while the ad runs, so the reset has to keep the one it was called with.
    // guesses() looks at English; the 6 German guesses must stay.
    resets.ResetLevelData(today(), 5, resets.GetPaymentMethod());
    startTask(&game, game.SetLanguageCoroutine("German"));
    wait(10);
    EXPECT_EQ(guesses(), 0);
    EXPECT_EQ(daily().GetAttempts("German", 5, today())->size(), 6);
}

TEST_F(ResetLevel, AnAdFromBeforeMidnightLeavesTheNewDaysAds)
{
    loseToday();
    const DateTime word = today();
    const DateTime begin = utcNow();
    resets.ResetLevelData(word, 5, resets.GetPaymentMethod());
    // The time left until local midnight is added to the UTC start, so the ad ends on the next
    // day. The old day's word is emptied, but the new day's count stays 0.
    FrameLoop::instance().useManualTime(begin + (today().addDays(1) - localNow()));
    wait(10);
    EXPECT_EQ(daily().GetAttempts("English", 5, word)->size(), 0);
    EXPECT_EQ(daily().GetResetPurchaseCount(), 0);
    // The frame loop is shared, so its time is put back for whatever runs next.
    FrameLoop::instance().useManualTime(begin);
}
