/*
 * Plays through a month on a hand-set clock and then compares what the player collected with what
 * the game has saved. Each round sets the day first and then starts the game, so the start happens
 * on the new date. It plays a word, sometimes opens the day before, and claims missions, while the
 * fixture's counters add up the claims for the final checks. A second test claims one mission
 * without and then with a network line and expects exactly one payment.
 */
#include "Journey/ClassicJourney.h"

#include "Calendar/DailyRewardPerMonth.h"
#include "Classic/ClassicController.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Missions/DailyMissionsManager.h"
#include "Missions/MissionClaims.h"
#include "Platform/Local/LocalNetwork.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

using namespace Pelmora;

class MonthOfPlay : public ClassicJourney
{
protected:
    // Puts the manual time back to the first day, so that a later test in the same process does
    // not begin weeks ahead.
    ~MonthOfPlay() override { setClock(0); }

    static void setClock(int day) // relative to the day on which all tests start
    {
        FrameLoop::instance().useManualTime(DateTime(2026, 3, 10, 9, 0, 0, DateTime::Kind::Utc).addDays(day));
    }
    void open()
    {
        start();
        dismissNews();
    }
    void dismissNews()
    {
        // Stops as soon as the home tab is visible, because another press of the back key would
        // then act on the menu itself.
        for (int i = 0; i < 3 && !sees("tab_home"); ++i) { // popups that open by themselves
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
    }
    void playWord()
    {
        enter("daily5");
        winLevel();
        backToMenu();
        dismissNews();
    }
    void openYesterday(const QString &payment)
    {
        const DateTime yesterday = today().addDays(-1);
        tap("calendar");
        Player::wait(3);
        if (sees("claimAll")) {
            tap("claimAll");
            closeRewards();
            ++claimedChests;
        }
        // The button's name has the day but no month, so yesterday must lie in the month that the
        // calendar shows. The rounds 4, 14 and 24 fall on 14 March, 24 March and 3 April, which
        // ask for day13, day23 and day2.
        tap(QStringLiteral("day%1").arg(yesterday.day()));
        Player::wait(1);
        tap(payment);
        Player::wait(8);
        EXPECT_TRUE(saved<DailyRewardDataHandler>().IsUnlockedDayByDate(yesterday.year(), yesterday.month(),
                                                                        yesterday.day(), "English", 5));
        dismissNews();
    }
    void closeRewards()
    {
        Player::wait(3);
        if (sees("Collect"))
            tap("Collect");
        Player::wait(4);
    }
    // Claims the missions that were completed by playing.
    void claimMissions()
    {
        tap("tab_weeklyMissions");
        Player::wait(1);
        for (int i = 0; i < MissionClaims::week().total; ++i) {
            const QString claim = QStringLiteral("mission%1claim").arg(i);
            if (!sees(claim))
                continue;
            tap(claim);
            Player::wait(4);
            ++claimedMissions;
        }
        tap("tab_home");
        Player::wait(1);
    }
    // Completes and claims the remaining missions, then opens the chest for the whole week.
    void finishWeek()
    {
        // Claims made here bypass the buttons and are not added to claimedMissions, which counts
        // taps in claimMissions().
        for (int place = 0; place < MissionClaims::week().total; ++place) {
            MissionClaims::complete(place);
            MissionClaims::claim(place);
        }
        Player::wait(8);
        claimedWeeks += MissionClaims::claimChest();
        // A second claim in the same week must fail, or the chest would pay twice.
        EXPECT_FALSE(MissionClaims::claimChest());
        closeRewards();
    }
    static PlayerStatsDataHandler &stats() { return saved<PlayerStatsDataHandler>(); }
    static int gems() { return EconomyManager::Instance()->GetBalance("GEM"); }

    int claimedMissions = 0;
    int claimedWeeks = 0;
    int claimedChests = 0;
};

// A word every other day, now and then another from the calendar, and everything there is to collect.
TEST_F(MonthOfPlay, DaysChestsAndMissions)
{
    constexpr int Days = 30, Step = 2;
    // Weeks change on Monday: day 5 gives 6 / 7 = 0 and day 6, 16 March, gives 7 / 7 = 1. With
    // steps of two, the last rounds of the weeks are 4, 12, 18, 26 and 28, hence the five sets and
    // chests expected below.
    const auto weekOf = [](int day) { return (day + 1) / 7; }; // the first day is a Tuesday
    startInMenu("English");
    int wins = 0;
    for (int day = 0; day < Days; day += Step) {
        SCOPED_TRACE(day);
        setClock(day);
        open();
        playWord();
        ++wins;
        // True for 4, 14 and 24. The day before is odd and so was not played in this loop, which
        // leaves it locked until now.
        if (day % 10 == 4)
            openYesterday(day == 14 ? "unlockForGems" : "unlockForAd");
        claimMissions();
        if (weekOf(day) != weekOf(day + Step) || day + Step >= Days)
            finishWeek();
    }
    picture("month-menu");
    tap("calendar");
    Player::wait(3);
    picture("month-calendar");
    EXPECT_GT(DailyRewardPerMonth::Instance()->GetPoints(), 0);
    EXPECT_EQ(saved<DailyDataHandler>().TotalFinishedGames(), wins);
    EXPECT_EQ(stats().GetTotalGeneratedWeeklyMissions(), 5) << "one set for each week";
    EXPECT_EQ(claimedWeeks, 5);
    EXPECT_GE(claimedMissions, 1) << "the first word is a mission of the first week";
    EXPECT_GE(claimedChests, 1);
}

TEST_F(MonthOfPlay, WithoutALineAClaimWaits)
{
    startInMenu("English");
    MissionClaims::complete(0);
    Platform::Local::network().offline = true;
    Player::wait(10);
    const bool isClaimed = MissionClaims::claim(0);
    // Either outcome is accepted without a line, but the result and the balance must agree: a
    // claim that reports success has paid, and a refused one has not.
    EXPECT_EQ(isClaimed, gems() > 0);
    Platform::Local::network().offline = false;
    Player::wait(10);
    // Succeeds only if the first attempt did not. The balance below must then equal a single
    // reward, which also requires that the player began without gems.
    EXPECT_EQ(MissionClaims::claim(0), !isClaimed);
    EXPECT_EQ(gems(), stats().GetActiveDailyMissions()->value(0).MissionReward.RewardAmount);
}
