/*
 * Tests the rules of BattlePassManager without screens, on a small table of three milestones that
 * SetUp puts in place of the published one. A test writes level and experience through progress(),
 * finishes games with OnLevelComplete or collects with claim, and then checks the saved progress,
 * the wallet and the counters. Published configs are set as text in the settings, and an offline
 * network makes the wallet refuse rewards. The last tests go back to the table that a new manager
 * brings along.
 */
#include "Economy/OwedPayments.h"
#include "Economy/RewardDataUtilities.h"
#include "PlayerStats/ProgressFixture.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SeasonPass/BattlePassManager.h"

#include <QFile>

using namespace Pelmora;

namespace {

// Builds a milestone with one gem reward on each track. The 100 at the end is the price in gems
// for skipping the level: two skips take 200 gems in the test for it.
MileStone mileStone(int exp, int freeGems, int premiumGems)
{
    return {{{{{RewardType::Gems, freeGems}}}}, {{{{RewardType::Gems, premiumGems}}}}, exp, 100};
}

class Season : public ProgressFixture
{
protected:
    void SetUp() override
    {
        ProgressFixture::SetUp();
        settings["BattlePassEnabled"] = "1";
        pass = std::make_unique<BattlePassManager>();
        BattlePassSetting &table = pass->battlePassSetting;
        // The free track holds 1 + 2 + 3 = 6 gems and the premium track 10 + 20 + 30 = 60.
        table.MileStones = {mileStone(100, 1, 10), mileStone(150, 2, 20), mileStone(200, 3, 30)};
        // A mode that isn't listed, such as Seltrane, gives no experience.
        table.XpRewardPerGameModes = {{GameModes::BaseGameModes, 3}, {GameModes::Trellune, 100}};
        table.PopupCooldownLevel = 0;
        connect(pass.get(), &BattlePassManager::OnPurchasePopupRequested, this, [this] { ++offers; });
    }
    void TearDown() override
    {
        pass.reset();
        ProgressFixture::TearDown();
    }
    BattlePassDataHandler &progress() { return *saves.BattlePassDataHandler; }
    // The index counts from zero, so level 1 is index 0. The callback runs only when a reward was
    // paid, which lets a test tell a refusal by the unchanged counter. The wait gives the payment
    // and a following offer time to arrive.
    void claim(int index, bool isPremium = false)
    {
        const MileStone &each = pass->battlePassSetting.MileStones[index];
        pass->ClaimReward(isPremium ? each.premium : each.free, isPremium, [this] { ++claims; });
        wait(1);
    }

    std::unique_ptr<BattlePassManager> pass;
    int offers = 0;
    int claims = 0;
};

} // namespace

TEST_F(Season, AddsUpWhatThePremiumTrackHolds)
{
    BattlePassSetting &table = pass->battlePassSetting;
    // Rewards of one type are added up, in the order in which the types first appear. Gems come
    // first because milestone 1 holds them, even though hints now lead in milestone 2, and the
    // hints make 2 + 5 = 7.
    table.MileStones[1].premium.RewardData.Rewards.prepend({RewardType::HintBooster, 2});
    table.MileStones[2].premium.RewardData.Rewards.append({RewardType::HintBooster, 5});
    const QList<Reward> total = {{RewardType::Gems, 60}, {RewardType::HintBooster, 7}};
    EXPECT_EQ(table.GetPremiumTotal(), total);
}

TEST_F(Season, AsksMoreForEachLevelButNoMoreForTheSecond)
{
    const BattlePassSetting &table = pass->battlePassSetting;
    // The cost of leaving a level is the sum of the milestone values up to it: 100 + 150 = 250 at
    // level 2, and 450 at level 3. Level 0 has nothing to add up and takes the first value, so
    // levels 0 and 1 both cost 100.
    const int required[] = {100, 100, 250, 450};
    // Each level begins where the costs of the earlier ones end: 100 + 100 = 200 for level 2, and
    // 200 + 250 = 450 for level 3.
    const int begins[] = {0, 100, 200, 450};
    for (int level = 0; level < 4; ++level) {
        EXPECT_EQ(table.GetRequiredExp(level), required[level]) << level;
        EXPECT_EQ(table.GetRequiredExpUntilLevel(level), begins[level]) << level;
    }
    // For a milestone the sum includes its own value, so index 1 gives the same 250 as level 2.
    EXPECT_EQ(table.GetRequiredExp(table.MileStones[1]), 250);
    EXPECT_EQ(table.GetRequiredHardCurrency(3), 0);
    // This is the index in the table, counted from zero, or -1 for a milestone that isn't in it.
    EXPECT_EQ(table.GetMileStoneLevel(table.MileStones[2].premium), 2);
    EXPECT_EQ(table.GetMileStoneLevel(BattlePassMileStone()), -1);
}

TEST_F(Season, RisesByOneLevelInAGame)
{
    // The second argument is taken off the mode's experience: 3 - 1 = 2 here, while 3 - 5 in the
    // next game counts as 0.
    pass->OnLevelComplete(GameModes::BaseGameModes, 1);
    pass->OnLevelComplete(GameModes::BaseGameModes, 5); // must not reduce the experience
    EXPECT_EQ(progress().GetBattlePassXP(), 2);

    // The setter adds to what is there, so 2 becomes 500. That is beyond the 450 where level 3
    // begins, yet each game moves up by one level only.
    progress().SetBattlePassXP(498);
    for (const int level : {1, 2, 3, 3}) {             // no level follows the last milestone
        pass->OnLevelComplete(GameModes::Seltrane, 0); // gives nothing, but still moves on
        EXPECT_EQ(pass->GetRewardProgressLevel(), level);
    }

    settings["BattlePassEnabled"] = "0";
    pass->OnLevelComplete(GameModes::Trellune, 0);
    EXPECT_EQ(progress().GetBattlePassXP(), 500);
}

TEST_F(Season, GathersForTheFinalRewardOnlyAfterTheLastLevel)
{
    progress().SetIsPremium(true);
    progress().SetCurrentLevel(2);
    // Far more than the 450 needed for level 3, so the next game is sure to reach the last level.
    progress().SetBattlePassXP(850);
    pass->OnLevelComplete(GameModes::Trellune, 0);
    EXPECT_EQ(pass->GetRewardProgressLevel(), 3);
    EXPECT_EQ(progress().GetPremiumRewardProgressXp(), 0) << "this game began below the last level";
    pass->OnLevelComplete(GameModes::Trellune, 0);
    EXPECT_EQ(progress().GetPremiumRewardProgressXp(), 100);

    pass->battlePassSetting.FinalPremiumRewardData = {{{RewardType::Gems, 70}}};
    pass->GetPremiumFinalRewards();
    wait(1);
    EXPECT_EQ(gems(), 70);
    EXPECT_EQ(progress().GetPremiumRewardProgressXp(), 0);
}

TEST_F(Season, TheFinalRewardHasItsMarkAndTakesAllItsPoints)
{
    pass->battlePassSetting.PremiumRewardXPCost = 500;
    pass->battlePassSetting.FinalPremiumRewardData = {{{RewardType::Gems, 70}}};
    progress().SetIsPremium(true);
    progress().SetPremiumRewardProgressXp(499);
    EXPECT_EQ(pass->GetUnClaimedRewardCount(), 0);
    // 100 points above the price. They are spent too, instead of counting towards the next final
    // reward.
    progress().SetPremiumRewardProgressXp(600);
    EXPECT_EQ(pass->GetUnClaimedRewardCount(), 1);
    pass->GetPremiumFinalRewards();
    wait(1);
    EXPECT_EQ(progress().GetPremiumRewardProgressXp(), 0);
    EXPECT_EQ(gems(), 70);
    EXPECT_EQ(pass->GetUnClaimedRewardCount(), 0);
}

TEST_F(Season, PaysEachMilestoneAndThenOffersThePremiumTrack)
{
    progress().SetCurrentLevel(3);
    EXPECT_EQ(pass->GetUnClaimedRewardCount(), 3);
    pass->battlePassSetting.PopupCooldownLevel = 2;
    // Collected out of order, so that the last milestone is done while the middle one is still
    // open. The offer must depend on what is left, not on which reward was taken last.
    claim(0);
    claim(2);
    EXPECT_EQ(offers, 0) << "another gift can be collected";
    claim(1);
    EXPECT_EQ(offers, 1);
    EXPECT_EQ(gems(), 6);
    EXPECT_EQ(claims, 3);
    EXPECT_EQ(pass->GetUnClaimedRewardCount(), 0);

    pass->OnPurchasePremium(nullptr);
    EXPECT_TRUE(pass->IsPremium());
    EXPECT_EQ(pass->GetUnClaimedRewardCount(), 3);
    // Read again after the purchase, so gems that came with it don't disturb the check.
    const int before = gems();
    claim(2, true);
    EXPECT_EQ(gems(), before + 30);
    EXPECT_TRUE(pass->IsPremiumMilestoneClaimed(pass->battlePassSetting.MileStones[2].premium));
    EXPECT_EQ(offers, 1);

    Platform::Local::network().offline = true; // so the wallet refuses rewards
    // A refused claim leaves the milestone open and doesn't run the callback, so it can be
    // collected later and the counter stays at 4.
    claim(1, true);
    EXPECT_FALSE(pass->IsPremiumMilestoneClaimed(pass->battlePassSetting.MileStones[1].premium));
    EXPECT_EQ(claims, 4);
}

TEST_F(Season, SkipsALevelForGemsAndTakesNothingAway)
{
    pass->IncreaseRewardProgress();
    EXPECT_EQ(pass->GetRewardProgressLevel(), 0) << "no gems";
    economy.Give({"GEM", 250}, Category::Cheat);
    // The skip fills the 30 up to 100, where level 1 begins.
    progress().SetBattlePassXP(30);
    pass->IncreaseRewardProgress();
    EXPECT_EQ(pass->GetRewardProgressLevel(), 1);
    EXPECT_EQ(progress().GetBattlePassXP(), 100);
    // Adds to the 100 and makes 300, more than the 200 where level 2 begins. The second skip still
    // costs 100 gems but must not lower the experience to 200.
    progress().SetBattlePassXP(200);
    pass->IncreaseRewardProgress();
    EXPECT_EQ(pass->GetRewardProgressLevel(), 2);
    EXPECT_EQ(progress().GetBattlePassXP(), 300) << "it was more than the level asks for";
    EXPECT_EQ(gems(), 50);
}

TEST_F(Season, IsForgottenOnlyWhenItWasSwitchedOff)
{
    struct Case
    {
        QString config;
        bool runs;
        bool forgets;
    };
    // Only a readable config that says the season is disabled wipes the progress. A past end, an
    // unreadable date, broken or empty text and a missing switch merely stop the season, so a bad
    // config can't cost a player the premium track.
    for (const Case &each : {Case{R"({"IsEnabled": true, "EndTime": "2026-03-20T00:00:00Z"})", true, false},
                             {R"({"IsEnabled": true, "EndTime": "2026-12-20T00:00:00"})", true, false},
                             {R"({"IsEnabled": true, "EndTime": "2020-03-09T00:00:00+01:00"})", false, false},
                             {R"({"IsEnabled": true, "EndTime": "soon"})", false, false},
                             {"", false, false},
                             {"{\"IsEnab", false, false},
                             {"{}", false, false},
                             {R"({"IsEnabled": false, "EndTime": ""})", false, true}}) {
        SCOPED_TRACE(each.config.toStdString());
        settings["battle_pass_config"] = each.config;
        // Set again for each case, so that every case starts with something to lose.
        progress().SetIsPremium(true);
        EXPECT_EQ(pass->IsConfigAvailable(), each.runs);
        pass->ForgetEndedSeason();
        EXPECT_EQ(pass->IsPremium(), !each.forgets);
    }
}

TEST_F(Season, OwesWhatWasNotCollectedWhenItIsSwitchedOff)
{
    progress().SetIsPremium(true);
    progress().SetCurrentLevel(2);
    claim(0);
    settings["battle_pass_config"] = R"({"IsEnabled": false, "EndTime": ""})";
    // Without a line the rewards can't be paid out, so they stay in the saved debts and can be
    // counted.
    Platform::Local::network().offline = true;
    for (int times = 0; times < 2; ++times) {
        pass->ForgetEndedSeason();
        // The second round finds level 1 reached while the season is still off. This must not add
        // debts for a season that has already been settled.
        progress().SetCurrentLevel(1); // by games that are won between two seasons
    }
    int owed = 0;
    for (const Debt &debt : savedDebts()) {
        for (const PelResource &resource : debt.bundle)
            owed += resource.amount;
    }
    // The free reward of level 1 was collected, which leaves 2 from the free track and 10 + 20
    // from the premium track.
    EXPECT_EQ(owed, 2 + 10 + 20);
}

TEST_F(Season, UnlocksTheAvatarOfALevelThatWasNotCollected)
{
    constexpr int Dragon = 12; // for level 35 of the premium track
    pass->battlePassSetting = BattlePassManager().battlePassSetting;
    // The case that unlocks the avatar comes last, as it would otherwise still be in the list when
    // the others are checked.
    for (const auto &[level, isPremium] : {std::pair(35, false), std::pair(34, true), std::pair(35, true)}) {
        settings["battle_pass_config"] = R"({"IsEnabled": true, "EndTime": "2026-12-20T00:00:00"})";
        // Lets the season run between the cases, so that switching it off counts as a new end each
        // time.
        pass->ForgetEndedSeason();
        progress().SetIsPremium(isPremium);
        progress().SetCurrentLevel(level);
        settings["battle_pass_config"] = R"({"IsEnabled": false, "EndTime": ""})";
        pass->ForgetEndedSeason();
        EXPECT_EQ(saved().GetAllUnclaimedAvatarIDs()->contains(Dragon), level == 35 && isPremium) << level;
    }
}

// Won games alone reach the last milestone of the published track, for both free and premium players.
TEST_F(Season, PaysAllOfItsTrackOnce)
{
    pass->battlePassSetting = BattlePassManager().battlePassSetting;
    const BattlePassSetting &table = pass->battlePassSetting;
    const auto balances = [this] {
        OrderedMap<QString, int> all;
        for (const QLatin1String id : CurrencyIds::All)
            all[id] = economy.GetBalance(id);
        return all;
    };
    for (const bool isPremium : {false, true}) {
        // The second run starts again from level 0 with nothing claimed. The wallet keeps the
        // gains of the first run, which is why the expected balances start from the current ones.
        progress().ForceDeleteLocalData();
        progress().SetIsPremium(isPremium);
        OrderedMap<QString, int> expected = balances();
        // The limit on games ends the loop if the track can't be finished, and the level check
        // below then fails.
        for (int games = 0; games < 5'000 && pass->GetRewardProgressLevel() < table.LastLevel(); ++games) {
            const int level = pass->GetRewardProgressLevel();
            pass->OnLevelComplete(GameModes::BaseGameModes, 0);
            if (pass->GetRewardProgressLevel() == level)
                continue;
            for (const bool premiumTrack : {false, true}) {
                if (premiumTrack && !isPremium)
                    continue;
                // The level before the game is also the index of the milestone just reached: going
                // from 0 to 1 opens index 0.
                const MileStone &reached = table.MileStones[level];
                const RewardData &rewards = (premiumTrack ? reached.premium : reached.free).RewardData;
                for (const PelResource &resource : RewardDataUtilities::GetResource(rewards))
                    expected[resource.id] += resource.amount;
                claim(level, premiumTrack);
                // The second claim must pay nothing, since the reward was added to the expected
                // balances only once.
                claim(level, premiumTrack);
            }
        }
        EXPECT_EQ(pass->GetRewardProgressLevel(), table.LastLevel());
        EXPECT_EQ(pass->GetUnClaimedRewardCount(), 0);
        EXPECT_EQ(toJson(balances()), toJson(expected)) << isPremium;
    }
}

// The track that is published with the game.
TEST_F(Season, HasFortyMilestonesWithBothRewards)
{
    const BattlePassSetting table = BattlePassManager().battlePassSetting;
    ASSERT_EQ(table.LastLevel(), 40);
    for (const MileStone &each : table.MileStones) {
        EXPECT_GT(each.RequiredExp, 0);
        for (const bool isPremium : {false, true}) {
            const RewardData &rewards = (isPremium ? each.premium : each.free).RewardData;
            EXPECT_FALSE(RewardDataUtilities::GetResource(rewards).isEmpty());
            for (const Reward &reward : rewards.Rewards) {
                const QString icon = table.GetRewardSprite(reward.RewardType, isPremium);
                EXPECT_TRUE(QFile::exists(QStringLiteral(":/assets/Icons/%1.svg").arg(icon))) << icon.toStdString();
            }
        }
    }
    // Even with 5 points taken off, one base game has to bring enough experience for the first
    // level.
    EXPECT_GE(table.GetXPRewardOfGameMode(GameModes::BaseGameModes, 5), table.GetRequiredExp(0))
        << "a level in the first game";
}
