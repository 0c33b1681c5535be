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
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

using namespace Pelmora;

class MonthOfPlay : public ClassicJourney
{
protected:
    ~MonthOfPlay() override { setClock(0); }

    static void setClock(int day) // from the day on which all tests begin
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
        for (int i = 0; i < 3 && !sees("tab_home"); ++i) { // what announces itself
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
    }
    void claimMissions()
    {
        tap("tab_weeklyMissions");
        Player::wait(1);
        for (int i = 0; i < 20; ++i) {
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
    static PlayerStatsDataHandler &stats() { return *SaveDataManager::Instance()->PlayerStatsDataHandler; }
    static int gems() { return EconomyManager::Instance()->GetBalance("GEM"); }

    int claimedMissions = 0;
};

// A word every other day, another from the calendar now and then, and whatever there is to collect.
TEST_F(MonthOfPlay, DaysChestsAndMissions)
{
    startInMenu("English");
    int wins = 0;
    for (int day = 0; day < 30; day += 2) {
        SCOPED_TRACE(day);
        setClock(day);
        open();
        enter("daily5");
        winLevel();
        backToMenu();
        dismissNews();
        ++wins;
        if (day % 10 == 4) {
            tap("calendar");
            Player::wait(2);
            tap(QStringLiteral("day%1").arg(today().day() == 1 ? 1 : today().day() - 1));
            Player::wait(1);
            if (sees("unlockForAd")) {
                tap("unlockForAd");
                Player::wait(8);
            }
            dismissNews();
        }
        if (stats().GetPlayerLevel() > 0)
            claimMissions();
    }
    picture("month-menu");
    tap("calendar");
    Player::wait(3);
    picture("month-calendar");
    const DailyRewardPerMonth &month = *DailyRewardPerMonth::Instance();
    EXPECT_GT(month.GetPoints(), 0);
    EXPECT_EQ(SaveDataManager::Instance()->DailyDataHandler->TotalFinishedGames(), wins);
    EXPECT_EQ(stats().GetTotalGeneratedWeeklyMissions(), 5) << "one set for each week";
    EXPECT_GT(claimedMissions, 3);
}

TEST_F(MonthOfPlay, WithoutALineAClaimWaits)
{
    startInMenu("English");
    MissionClaims::complete(0);
    Platform::Local::network().offline = true;
    Player::wait(10);
    const bool isClaimed = MissionClaims::claim(0);
    EXPECT_EQ(isClaimed, gems() > 0);
    Platform::Local::network().offline = false;
    Player::wait(10);
    EXPECT_EQ(MissionClaims::claim(0), !isClaimed);
    EXPECT_EQ(gems(), stats().GetActiveDailyMissions()->value(0).MissionReward.RewardAmount);
}
