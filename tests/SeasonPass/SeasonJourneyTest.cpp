/*
 * Plays the season pass through the screens: the tests tap named items, let time pass and compare
 * what is seen with the save data and the gem balance. Most of them start in the menu, write
 * level, tutorial and premium state straight into the save data, and only then open the board.
 * Names such as claimFree1 count levels from one, while the milestone setters count from zero.
 * Several tests also change the published season config or the local network in the middle of
 * play.
 */
#include "Economy/EconomyManager.h"
#include "Economy/RewardDataUtilities.h"
#include "Engine/Stage.h"
#include "Journey/Journey.h"
#include "Platform/Accounts.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Services.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/GameManager.h"
#include "Shell/WorldWatch.h"

#include <QQuickWindow>

using namespace Pelmora;

namespace {

class SeasonJourney : public Journey
{
protected:
    // Looked up again at each call, so no test keeps a reference across start().
    static BattlePassDataHandler &saves() { return saved<BattlePassDataHandler>(); }
    static int gems() { return EconomyManager::Instance()->GetBalance("GEM"); }
    static Task<> signIn() { co_await Platform::services().accounts->signInAnonymously(); }
    void openPass()
    {
        BattlePassManager::Instance()->Open();
        Player::wait(2);
    }
    // The rewards panel covers the board.
    void takeRewardsUntil(const QString &seen)
    {
        // Six rounds of three seconds at most, so a panel that stays open fails the caller's next
        // check instead of hanging the test. A round without a Collect button only waits.
        for (int reward = 0; reward < 6 && !sees(seen); ++reward) {
            if (sees("Collect"))
                tap("Collect");
            Player::wait(3);
        }
    }
};

class SeasonInScript : public SeasonJourney, public testing::WithParamInterface<const char *>
{};

} // namespace

TEST_F(SeasonJourney, ClimbsAndBuysThePremiumTrack)
{
    startInMenu("English");
    startTask(GameManager::Instance(), signIn());
    saves().SetBattlePassXP(18);
    // Level 2 opens the rewards of levels 1 and 2, so claimFree3 has to stay hidden.
    saves().SetCurrentLevel(2);
    Player::wait(3);
    picture("season-menu");
    tap("seasonPass");
    Player::wait(2);
    EXPECT_TRUE(saves().IsTutorialShown());
    picture("season-tutorial");
    tap("OK");
    Player::wait(1);
    picture("season-board");

    // The later checks all count from here: 10 gems for the free reward, 100 with the purchase, 30
    // for the premium reward, and 24 spent on the skip.
    const int before = gems();
    tap("claimFree1");
    Player::wait(4);
    EXPECT_EQ(gems(), before + 10);
    EXPECT_FALSE(sees("claimFree1"));
    EXPECT_FALSE(sees("claimPremium1")) << "not bought";
    EXPECT_FALSE(sees("claimFree3")) << "not reached";

    tap("seasonPremium");
    Player::wait(1);
    picture("season-popup");
    tap("buySeasonPass");
    Player::wait(5);
    takeRewardsUntil("claimPremium1");
    EXPECT_TRUE(saves().IsPremium());
    EXPECT_EQ(gems(), before + 110);
    picture("season-premium");
    // Level 5 isn't reached yet, so the tap shows the contents of the chest and pays nothing.
    tap("premium5");
    EXPECT_TRUE(sees("x70")) << "what is in the chest";
    picture("season-chest");

    tap("claimPremium1");
    // Long enough for the claim to begin, but not for its animation to end. After the restart the
    // reward must be both paid and marked as claimed, without another tap.
    Player::wait(0.1);
    start(); // as if killed during the animation
    Player::wait(3);
    EXPECT_EQ(gems(), before + 140);
    EXPECT_TRUE(saves().GetClaimedPremiumRewardLevels()->contains(1));
    openPass();
    EXPECT_FALSE(sees("claimPremium1")) << "paid once";

    tap("seasonSkip");
    Player::wait(1);
    EXPECT_EQ(saves().GetCurrentLevel(), 3);
    EXPECT_EQ(gems(), before + 140 - 24);
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    // The tests take seasonPlay as the sign that the board is open.
    EXPECT_FALSE(sees("seasonPlay"));
    tap("calendar");
    Player::wait(1);
    EXPECT_TRUE(sees("Season pass: this whole month is open"));
    picture("season-calendar");
}

// The offer would open under a finger that collects one gift after the other.
TEST_F(SeasonJourney, OffersThePremiumTrackWhenAllGiftsAreCollectedAndTheFingerRests)
{
    windowSize = {405, 810};
    startInMenu("English");
    saves().SetIsTutorialShown(true);
    saves().SetCurrentLevel(8);
    // Indexes 0 to 4 are levels 1 to 5, which leaves the gifts of levels 6, 7 and 8.
    for (int index = 0; index < 5; ++index)
        saves().SetMileStoneFreeClaimed(index, true);
    openPass();
    QList<QPointF> places;
    // The places are noted before the first tap, because a claimed button disappears. Level 8 is
    // there three times, so the last two taps hit a spot where nothing is left to collect, and
    // they must still hold the offer back.
    for (const int level : {6, 7, 8, 8, 8}) {
        const QQuickItem *button = find(QStringLiteral("claimFree%1").arg(level));
        ASSERT_TRUE(button) << level;
        places.append(button->mapToScene({button->width() / 2, button->height() / 2}));
    }
    for (const QPointF place : std::as_const(places)) {
        Player::tapAt(place);
        Player::wait(2);
        EXPECT_FALSE(sees("buySeasonPass"));
    }
    EXPECT_EQ(BattlePassManager::Instance()->GetUnClaimedRewardCount(), 0);
    EXPECT_FALSE(saves().IsPremium());
    // The offer was still closed two seconds after the last tap. Two more seconds without a tap
    // have to bring it.
    Player::wait(2);
    EXPECT_TRUE(sees("buySeasonPass"));
}

TEST_P(SeasonInScript, LooksRight)
{
    const QString language = GetParam();
    windowSize = QSize(1080, 2400);
    startInMenu(language);
    startTask(GameManager::Instance(), signIn());
    saves().SetIsTutorialShown(true);
    saves().SetCurrentLevel(5);
    saves().SetBattlePassXP(80);
    openPass();
    picture("season-board-" + language);
    tap("seasonPremium");
    EXPECT_TRUE(sees("buySeasonPass"));
    picture("season-popup-" + language);
}

INSTANTIATE_TEST_SUITE_P(Scripts, SeasonInScript, testing::Values("German", "Arabic", "Korean"));

TEST_F(SeasonJourney, EndsInGiftsThatComeAgain)
{
    startInMenu("English");
    saves().SetIsTutorialShown(true);
    saves().SetIsPremium(true);
    const BattlePassSetting &setting = BattlePassManager::Instance()->battlePassSetting;
    saves().SetCurrentLevel(setting.LastLevel());
    for (int index = 0; index < setting.LastLevel(); ++index) {
        saves().SetMileStoneFreeClaimed(index, true);
        // Leaves only index 34 unclaimed, which is the premium reward of level 35.
        saves().SetMileStonePremiumClaimed(index, index != 34);
    }
    openPass();
    tap("claimPremium35");
    takeRewardsUntil("seasonPlay");
    EXPECT_TRUE(saves().GetClaimedPremiumRewardLevels()->contains(35)) << "an avatar waits for it";
    picture("season-last-levels");

    const int before = gems();
    auto *board = Stage::instance().window()->contentItem()->findChild<QQuickItem *>("seasonBoard");
    for (int gift = 1; gift <= 2; ++gift) {
        // Exactly one final reward's worth of points. Each round has to use them up, so that the
        // second gift is earned anew and the balance grows by 100 each time.
        saves().SetPremiumRewardProgressXp(setting.PremiumRewardXPCost);
        openPass();
        // The final reward is at the end of the board and has to be scrolled into view before it
        // is tapped.
        QMetaObject::invokeMethod(board, "positionViewAtEnd");
        Player::wait(0.5);
        if (gift == 1)
            picture("season-final-gift");
        tap("seasonFinal");
        Player::wait(3);
        takeRewardsUntil("seasonFinal");
        EXPECT_EQ(gems(), before + 100 * gift);
        EXPECT_EQ(saves().GetPremiumRewardProgressXp(), 0);
    }
}

TEST_F(SeasonJourney, TellsWhenTheNextSeasonBegins)
{
    startInMenu("English");
    // A season that is switched off but has an end time keeps its menu entry, though a tap doesn't
    // open the board. An empty config, as at the end of this test, removes the entry.
    publish("battle_pass_config", R"({"IsEnabled": false, "EndTime": "2026-03-15T00:00:00Z"})");
    Player::wait(2);
    tap("seasonPass");
    picture("season-announced");
    EXPECT_FALSE(sees("seasonPlay"));
    publish("battle_pass_config", R"({"IsEnabled": true, "EndTime": "2026-03-15T00:00:00Z"})");
    Player::wait(4);
    tap("seasonPass");
    Player::wait(1);
    // The tutorial wasn't marked as shown here, so it comes before the board.
    tap("OK");
    EXPECT_TRUE(sees("seasonPlay"));
    picture("season-with-end");
    Player::pressKey(Qt::Key_Back);
    publish("battle_pass_config", {});
    Player::wait(2);
    EXPECT_FALSE(sees("seasonPass"));
}

// If the season is switched off while its board is open, the board closes, and uncollected rewards are given
// automatically.
TEST_F(SeasonJourney, EndsWhileItsBoardIsOpen)
{
    startInMenu("English");
    saves().SetIsTutorialShown(true);
    saves().SetCurrentLevel(2);
    openPass();
    // With level 1 collected, the free reward of level 2 is the one left to be given
    // automatically.
    tap("claimFree1");
    Player::wait(4);
    tap("seasonPremium");
    ASSERT_TRUE(sees("buySeasonPass"));
    const int before = gems();
    const QList<PelResource> second = RewardDataUtilities::GetResource(
        BattlePassManager::Instance()->battlePassSetting.MileStones[1].free.RewardData);
    // The balance check below looks at one resource only, so the reward must not hold more.
    ASSERT_EQ(second.size(), 1);
    const int owned = EconomyManager::Instance()->GetBalance(second[0].id);

    publish("battle_pass_config", R"({"IsEnabled": false, "EndTime": ""})");
    tellChange(Change::Settings);
    Player::wait(6);
    EXPECT_FALSE(sees("seasonPlay"));
    EXPECT_FALSE(sees("buySeasonPass"));
    EXPECT_TRUE(sees("tab_home"));
    EXPECT_EQ(saves().GetCurrentLevel(), 0);
    EXPECT_EQ(EconomyManager::Instance()->GetBalance(second[0].id), owned + second[0].amount);
    // Not an exact amount, since the reward of level 2 could itself be gems.
    EXPECT_GE(gems(), before);
}

TEST_F(SeasonJourney, ShowsItsPriceOnceTheStoreAnswers)
{
    startInMenu("English");
    saves().SetIsTutorialShown(true);
    Platform::Local::network().offline = true;
    // Restarts without a line, so the store can't have answered yet and "--" stands in place of
    // the price.
    start();
    openPass();
    EXPECT_TRUE(sees("Premium"));
    tap("seasonPremium");
    EXPECT_TRUE(sees("--"));
    Platform::Local::network().offline = false;
    // Time enough for the price to arrive without the popup being opened again.
    Player::wait(45);
    EXPECT_FALSE(sees("--"));
    tap("buySeasonPass");
    waitFor([] { return saves().IsPremium(); });
}

TEST_F(SeasonJourney, CollectsAgainAfterARefusalWithoutALine)
{
    startInMenu("English");
    saves().SetIsTutorialShown(true);
    saves().SetCurrentLevel(1);
    Platform::services().accounts->signOut();
    openPass();
    // The refused claim must leave this balance as it is, and the button must stay usable, so that
    // the second tap pays the 10 gems once.
    const int before = gems();
    Platform::Local::network().offline = true;
    Player::wait(2);
    tap("claimFree1");
    Player::wait(2);
    picture("season-refused");
    EXPECT_EQ(gems(), before);
    Player::pressKey(Qt::Key_Back); // closes the notice
    Player::wait(1);
    Platform::Local::network().offline = false;
    Player::wait(3);
    tap("claimFree1");
    Player::wait(4);
    EXPECT_EQ(gems(), before + 10);
}

TEST_F(SeasonJourney, IsNotSoldTwiceWhenThePaymentArrivesLate)
{
    startInMenu("English");
    saves().SetIsTutorialShown(true);
    openPass();
    tap("seasonPremium");
    Platform::Local::network().beRude("BillingStore.buy", Platform::Local::Manners::Late);
    tap("buySeasonPass");
    Player::wait(40);
    tap("OK"); // the store hasn't confirmed it yet
    // Until the payment is confirmed the offer stays open. It closes once the late payment has
    // made the pass premium.
    EXPECT_TRUE(sees("buySeasonPass"));
    waitFor([] { return saves().IsPremium(); });
    takeRewardsUntil("seasonPlay");
    EXPECT_TRUE(sees("seasonPlay")) << "the offer is closed";
}
