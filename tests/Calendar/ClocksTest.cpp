/*
 * Moves the clock and the time zone under the game and checks that what depends on time still
 * comes out right, from unlimited lives to the goods of the day. Moments are given in UTC, and the
 * zone decides on which local day they fall. setClock changes both while the game runs, startAt
 * between two runs, so the tests reach live state as well as saved state.
 */
#include "Journey/Journey.h"

#include "Calendar/Results/DailyProgressPopups.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "Offers/Bundles/MilestoneBundleManager.h"
#include "Offers/Carousel/FreeCarouselManager.h"
#include "Platform/Local/LocalNetwork.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/ExchangeStoreDataHandler.h"
#include "SaveData/FreeCarouselDataHandler.h"
#include "SaveData/MilestoneBundleDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/BattlePassManager.h"

using namespace Pelmora;

namespace {

DateTime utc(int month, int day, int hour, int minute = 0)
{
    return DateTime(2026, month, day, hour, minute, 0, DateTime::Kind::Utc);
}

// The player travels, summer time starts, or the date is wrong for a moment.
class Clocks : public Journey
{
protected:
    // The game stops before zone and time are put back, so it doesn't run through the jump.
    // Without the reset the next test would inherit both.
    ~Clocks() override
    {
        stop();
        device().zone = m_home;
        FrameLoop::instance().useManualTime(m_began);
    }

    static void setClock(const DateTime &time, const char *zone = "Europe/Berlin") // while the game is open
    {
        device().zone = QTimeZone(zone);
        FrameLoop::instance().useManualTime(time);
        Player::wait(3);
    }
    void startAt(const DateTime &time, const char *zone = "Europe/Berlin")
    {
        stop();
        device().zone = QTimeZone(zone);
        FrameLoop::instance().useManualTime(time);
        start();
    }

private:
    const QTimeZone m_home = device().zone;
    const DateTime m_began = utcNow();
};

} // namespace

TEST_F(Clocks, UnlimitedLivesLastAsLongAsTheyShould)
{
    startInMenu("English");
    for (const auto &[later, what] : {std::pair("Europe/Berlin", "summer time begins"),
                                      {"America/New_York", "a flight west"},
                                      {"Asia/Tokyo", "a flight east"}}) {
        SCOPED_TRACE(what);
        // Summer time begins in Berlin at 01:00 UTC on this day, so local time goes from 01:50 to
        // 03:10 in the 20 minutes between the two starts. Of 30 minutes 10 must be left, which is
        // 600 seconds, in whichever zone the game starts again.
        startAt(utc(3, 29, 0, 50));
        NormalModeEnergyManager::Instance()->ClearUnlimitedLivesTime();
        NormalModeEnergyManager::Instance()->AddUnlimitedLivesTime(30);
        startAt(utc(3, 29, 1, 10), later);
        EXPECT_NEAR(NormalModeEnergyManager::Instance()->UnlimitedLivesTimeLeft(), 600, 30);
    }
}

TEST_F(Clocks, WhatIsBoughtOnWakingLastsAsLongAsItShould)
{
    startInMenu("English");
    for (const bool isPutAway : {true, false}) { // false: the lid of a computer was closed
        SCOPED_TRACE(isPutAway);
        // With a slow network, a reply to something asked on waking arrives after the lives were
        // bought. It must not move their end: 1800 - 60 = 1740 seconds.
        Platform::Local::network().latency = 15;
        if (isPutAway)
            emit FrameLoop::instance().paused();
        FrameLoop::instance().sleep(2 * 3600);
        if (isPutAway)
            emit FrameLoop::instance().resumed();
        Player::wait(0.1);
        NormalModeEnergyManager::Instance()->ClearUnlimitedLivesTime();
        NormalModeEnergyManager::Instance()->AddUnlimitedLivesTime(30);
        Player::wait(60);
        EXPECT_NEAR(NormalModeEnergyManager::Instance()->UnlimitedLivesTimeLeft(), 1740, 30);
    }
}

TEST_F(Clocks, TheDailyGoalIsPaidOnceForEachDay)
{
    startInMenu("English");
    const auto solve = [](const DateTime &day) {
        for (const char *word : {"WORD", "CRANE", "PLANET", "JOURNEY"})
            saved<DailyDataHandler>().SaveAttemptData(day, "English", int(strlen(word)), word, word, true, true);
    };
    const auto isPaid = [] {
        // Asked before the reward is owed, since a day that has been paid no longer counts as
        // earned.
        const bool earned = DailyProgressRewardPopup::IsEarned();
        DailyProgressRewardPopup::OweIfEarned();
        return earned;
    };
    setClock(utc(3, 9, 12));
    solve(today());
    EXPECT_TRUE(isPaid()); // Monday's reward
    setClock(utc(3, 10, 0, 30));
    solve(today());
    EXPECT_TRUE(isPaid());
    // In Los Angeles this is 21:00 on Monday, though the moment is later than Tuesday's reward in
    // Berlin. Twelve hours later it is Tuesday there too, and both days have been paid.
    setClock(utc(3, 10, 4), "America/Los_Angeles");
    EXPECT_FALSE(isPaid()) << "Monday again";
    setClock(utc(3, 10, 16), "America/Los_Angeles");
    EXPECT_FALSE(isPaid()) << "Tuesday again";
    setClock(utc(3, 11, 16), "America/Los_Angeles");
    solve(today());
    EXPECT_TRUE(isPaid());
}

TEST_F(Clocks, TheSeasonPassOpensTheMonthOfItsPurchase)
{
    startInMenu("English");
    setClock(utc(3, 31, 22, 30)); // half past midnight on the first of April
    BattlePassManager::Instance()->OnPurchasePremium(nullptr);
    // Seen from New York, the purchase was made at 18:30 on 31 March. The month must therefore
    // come from the local date at the purchase, not from converting the moment again.
    startAt(utc(4, 1, 12), "America/New_York");
    EXPECT_EQ(saved<BattlePassDataHandler>().GetPurchasedDate().month(), 4);
}

TEST_F(Clocks, ADateThatWasSetAheadHoldsNothingBack)
{
    startInMenu("English");
    publish("MilestoneBundleEnabled", "1");
    const auto pool = [] { return saved<ExchangeStoreDataHandler>().CurrentPoolID(); };
    const auto gift = [] { return FreeCarousel::FreeCarouselManager::Instance()->currentItem(); };
    setClock(utc(3, 10, 12));
    for (int i = 0; i < 3; ++i)
        saved<FreeCarouselDataHandler>().IncreaseCurrentItemID();

    // Thirteen months ahead the gifts begin at 0 again, and the bundle gets a trigger time that
    // lies in the future once the clock is back.
    setClock(utc(3, 10, 12).addMonths(13));
    EXPECT_EQ(gift(), 0) << "another trail";
    saved<MilestoneBundleDataHandler>().SetCurrentBundleID(0);
    saved<MilestoneBundleDataHandler>().SetCurrentMilestoneTriggerTime(localNow());

    // The clock goes back under the running game first and then through a restart. The three gifts
    // taken before must count again, and the bundle may have a day left at most, not thirteen
    // months.
    setClock(utc(3, 10, 13));
    startAt(utc(3, 10, 13));
    EXPECT_EQ(gift(), 3);
    EXPECT_LE(MilestoneBundleManager().timeLeft()->totalHours(), 24);
    const int today = pool();
    setClock(utc(3, 11, 13));
    EXPECT_NE(pool(), today) << "the next day has other goods";
}
