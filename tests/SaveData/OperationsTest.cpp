/*
 * Runs single operations of the save handlers and compares what each changes in its file with an
 * expected list of changes. play() drives this: a first operation creates the record, then the
 * steps run in order on the same manager, so each expectation builds on the steps before it.
 * Checks after play() and the tests without it ask the getters, read the file as a whole or start
 * again to see what was really stored. Adding, removing or moving a step can therefore change the
 * results of later ones.
 */
#include "RecordChanges.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/ExchangeStoreDataHandler.h"
#include "SaveData/FreeCarouselDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/MilestoneBundleDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/RouletteDataHandler.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/SocialChallengeDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"
#include "SaveData/WordRunDataHandler.h"
#include "SaveDataFixture.h"

#include <functional>

namespace {

// A fixed moment in UTC, so that the times in the expected changes don't depend on the clock or
// zone of the test.
const DateTime Evening(2026, 3, 10, 20, 0, 0, DateTime::Kind::Utc);
using Save = SaveDataManager;

// An operation and everything it changes in the file. "unsaved" if it must not write.
struct Step
{
    // Appears in the trace of a failure, since all steps share the same comparison in play().
    const char *name;
    std::function<void(Save &)> run;
    // Lists path=value pairs ordered by path and separated by spaces. An empty text means that the
    // file was written but its content stayed the same, which differs from "unsaved".
    QString changes;
};

// Holds the step runner on top of the common fixture. The steps get the manager passed in, so they
// can be written as plain functions without access to the test.
class OperationsTest : public SaveDataFixture
{
protected:
    // Each step continues from the previous one. `first` creates the file to start from.
    void play(const QString &name, const std::function<void(Save &)> &first, const std::vector<Step> &steps)
    {
        // Has to write the file, because the first step is compared with what this leaves behind.
        // Members set here to their later value don't show up as changes.
        first(*manager);
        for (const Step &step : steps) {
            SCOPED_TRACE(step.name);
            const QByteArray before = readFile(path(name)).value_or(QByteArray());
            // With the file gone, its existence after the step tells whether the step saved
            // anything, even if it saved the same content. The handlers write their whole record
            // from memory, so they don't need the file during the step.
            QFile::remove(path(name));
            step.run(*manager);
            const bool saved = QFile::exists(path(name));
            EXPECT_EQ(saved ? RecordChanges::between(before, readFile(path(name)).value_or(QByteArray()))
                            : std::string("unsaved"),
                      step.changes.toStdString());
            // Puts the old content back after a step that saved nothing. The next step would
            // otherwise be compared with an empty text and report the whole record as changed.
            if (!saved)
                writeFile(path(name), before);
        }
    }
};

} // namespace

// The last step sets the language that is already set. The handler still writes the file, so the
// expected change is empty and not "unsaved".
TEST_F(OperationsTest, Player)
{
    play("Player", [](Save &s) { s.PlayerDataHandler->SetMusicEnabled(false); },
         {
             {"language", [](Save &s) { s.PlayerDataHandler->SetLanguage(EN); }, R"(player_data.language="English")"},
             {"share count", [](Save &s) { s.PlayerDataHandler->IncrementRewardedShareCount(); },
              "player_data.shareData.shareCount=1"},
             {"blacklist keeps repeats",
              [](Save &s) {
                  // The list isn't a set: the same key added twice is stored twice.
                  s.PlayerDataHandler->AddKeyToEndlessBlacklist("3");
                  s.PlayerDataHandler->AddKeyToEndlessBlacklist("3");
              },
              R"(player_data.shareData.endlessBlackList=["3","3"])"},
             {"purchase time", [](Save &s) { s.PlayerDataHandler->SetLastPurchaseTimestampForId("gift", 1773172800); },
              "player_data.purchasesData.LastPurchaseTimestamps.gift=1773172800"},
             {"no change is saved too", [](Save &s) { s.PlayerDataHandler->SetLanguage(EN); }, ""},
         });
    // An id without a purchase gives 0 instead of failing.
    EXPECT_EQ(manager->PlayerDataHandler->GetLastPurchaseTimestampForId("other"), 0);
}

TEST_F(OperationsTest, PlayerStats)
{
    // Needs 10 of its achievement. It becomes the only active mission in a later step and is
    // completed after play().
    DailyMission mission;
    mission.requiredAchievement = {AchievementType::GetXDiamonds, {10}};
    play(
        "PlayerStats", [](Save &s) { s.PlayerStatsDataHandler->SavePlayerXP(0); },
        {
            {"name",
             [](Save &s) {
                 // Each saved name raises the change count, the first one included, so two names
                 // give 2.
                 s.PlayerStatsDataHandler->SavePlayerName("A");
                 s.PlayerStatsDataHandler->SavePlayerName("B");
             },
             R"(player_stats_data.playerName="B" player_stats_data.playerNameChangeCount=2)"},
            {"title", [](Save &s) { s.PlayerStatsDataHandler->SaveUnlockedTitle(3); },
             "player_stats_data.unlockedTitles=[3]"},
            {"title again", [](Save &s) { s.PlayerStatsDataHandler->SaveUnlockedTitle(3); }, "unsaved"},
            {"avatar", [](Save &s) { s.PlayerStatsDataHandler->SaveUnclaimedAvatarID(7); },
             "player_stats_data.unclaimedAvatarIDs=[7]"},
            {"avatar that waits", [](Save &s) { s.PlayerStatsDataHandler->SaveUnlockedAvatarID(7); }, ""},
            {"purchases add",
             [](Save &s) {
                 // The argument is added to the stored count: 1 + 2 = 3. A caller that passes the
                 // new total would count purchases twice.
                 s.PlayerStatsDataHandler->SaveTotalPurchasedIAPCount(1);
                 s.PlayerStatsDataHandler->SaveTotalPurchasedIAPCount(2);
             },
             "player_stats_data.totalPurchasedIAPCount=3"},
            {"spending",
             [](Save &s) {
                 // Despite its name, the call adds to the usage of the same id: 10 + 3 = 13 for
                 // GEM. The other id gets its own entry, and the entries keep the order of their
                 // first use.
                 s.PlayerStatsDataHandler->SetTotalResourceUsage({"GEM", 10});
                 s.PlayerStatsDataHandler->SetTotalResourceUsage({"HINT_REVEAL_LETTER", 5});
                 s.PlayerStatsDataHandler->SetTotalResourceUsage({"GEM", 3});
             },
             R"(player_stats_data.resourceUsages=[{"amount":13,"id":"GEM"},{"amount":5,"id":"HINT_REVEAL_LETTER"}])"},
            {"missions", [&](Save &s) { s.PlayerStatsDataHandler->SetActiveDailyMissions({mission}); },
             R"(player_stats_data.activeDailyMissions=[{"CurrentValue":0,"DailyMissionCategory":0,"DailyMissionType":0,)"
             R"("IsClaimed":false,"MinimumLevelToUnlock":0,"MissionReward":{"RewardAmount":0,"RewardType":0},)"
             R"("requiredAchievement":{"AchievementType":40,"Objectives":[10]}}])"},
            {"progress without its mission",
             [](Save &s) { s.PlayerStatsDataHandler->SetActiveDailyMissionProgress(AchievementType::UseXKeys, 4); },
             ""},
            {"device", [](Save &s) { s.PlayerStatsDataHandler->AddNewLinkedDeviceID("Z1"); },
             R"(player_stats_data.allLinkedDeviceIDs=["Z1"])"},
            {"device again", [](Save &s) { s.PlayerStatsDataHandler->AddNewLinkedDeviceID("Z1"); }, "unsaved"},
            {"unknown device", [](Save &s) { s.PlayerStatsDataHandler->RemoveLinkedDeviceID("Z2"); }, "unsaved"},
        });
    PlayerStatsDataHandler &stats = *manager->PlayerStatsDataHandler;
    // Reaches the objective of exactly 10, which is enough to complete the mission. Progress for
    // an achievement without a mission, as in the step above, changes nothing.
    stats.SetActiveDailyMissionProgress(AchievementType::GetXDiamonds, 10);
    EXPECT_TRUE(stats.GetActiveDailyMissions()->first().IsCompleted());
    // Title 3 has been unlocked but not chosen, so the getter still gives the prompt.
    EXPECT_EQ(stats.GetPlayerTitle(), "Select Title");
    EXPECT_EQ(stats.GetFreeGemPackPurchaseTime(), DateTime::minimum());
}

// Without a record, some getters return a different value than with a new record.
TEST_F(OperationsTest, AnswersWithAndWithoutRecord)
{
    // Collects the answers in a fixed order, so that both states can be compared as one list. The
    // first two come from the same handler.
    const auto answers = [this] {
        return QList<int>{manager->PlayerStatsDataHandler->GetWorldIQ(),
                          manager->PlayerStatsDataHandler->GetWeeklyRewardID(),
                          manager->MilestoneBundleDataHandler->GetLastNormalLevelForcedPopup(),
                          manager->NormalModeDataHandler->GetFirstTimeSettingEnergy(),
                          manager->TrelluneDataHandler->GetAtiveConfigId(),
                          manager->SeltraneDataHandler->GetUnlockedLevelIndex(EN),
                          manager->WordRunDataHandler->GetCurrentAbsoluteLevel(EN)};
    };
    // Removes what the fixture or the handlers may have stored, because the first list is only
    // valid without records.
    manager->ForceDeleteAllLocalData();
    EXPECT_EQ(answers(), QList<int>({1, 0, -1, 1, -1, -1, 1}));
    // Each of these calls creates a record by setting something that the getters above don't ask
    // for. The answers then change from the values for a missing record to the defaults of a new
    // one, such as 1 to 0 for the first. WordRun gets no record here, so its answer remains 1.
    manager->PlayerStatsDataHandler->SavePlayerXP(0);
    manager->MilestoneBundleDataHandler->SetCurrentBundleButtonPressed(true);
    manager->NormalModeDataHandler->SetUnlimitedLivesLastDuration(60);
    manager->TrelluneDataHandler->SetTutorialAsCompleted();
    manager->SeltraneDataHandler->UpdateUnlockedFoundWords(EN, {}, {});
    EXPECT_EQ(answers(), QList<int>({0, -1, 0, 0, 0, 0, 1}));
}

TEST_F(OperationsTest, PackedTimesAreInstants)
{
    // A packed time must give back the same instant, even if the device has moved to another time
    // zone in between.
    PlayerStatsDataHandler &stats = *manager->PlayerStatsDataHandler;
    const DateTime now = localNow();
    stats.SaveMissionResetDate(now);
    // The packed form of a local time begins with a minus sign. The rest depends on the clock and
    // isn't compared.
    EXPECT_THAT(file("PlayerStats"), HasSubstr(R"("missionsResetDate":"-)"));
    // Moves the device to another zone and keeps the previous one, which is put back below before
    // the next part.
    const QTimeZone home = std::exchange(device().zone, QTimeZone("Asia/Tokyo"));
    EXPECT_EQ(stats.GetLastMissionResetDate().instant(), now.instant());
    // Tokyo is nine hours ahead of UTC all year, so 20:00 UTC has to be read as 5:00. The
    // remainder handles the change of day.
    EXPECT_EQ(stats.GetLastMissionResetDate().hour(), (now.toUtc().hour() + 9) % 24);
    device().zone = home;

    // A text that is no packed time must not make the start fail. The getter then answers as if no
    // time had been saved.
    writeFile(path("PlayerStats"), R"({"player_stats_data":{"missionsResetDate":"yesterday"}})");
    start();
    EXPECT_EQ(manager->PlayerStatsDataHandler->GetLastMissionResetDate(), DateTime::minimum());
}

TEST_F(OperationsTest, HintsAndChallenges)
{
    play("Hints", [](Save &s) { s.HintsDataHandler->SetFreePurchases(0); },
         {
             {"purchase", [](Save &s) { s.HintsDataHandler->IncrementHintsPurchasedByType(HintType::RevealWordCount); },
              "hints_usage.purchases.RevealWordCount=1"},
             {"use",
              [](Save &s) {
                  // The changes are listed by path, so RevealKeyboardCorrectLetters comes first
                  // although it is used second.
                  s.HintsDataHandler->IncreaseTotalHintUsageByType(HintType::RevealRandomLetter);
                  s.HintsDataHandler->IncreaseTotalHintUsageByType(HintType::RevealKeyboardCorrectLetters);
              },
              "hints_usage.totalUsage.RevealKeyboardCorrectLetters=1 "
              "hints_usage.totalUsage.RevealRandomLetter=1"},
         });
    // One purchase and two uses were registered, but the total is 1, so it isn't the sum of the
    // uses.
    EXPECT_EQ(manager->HintsDataHandler->GetTotalHintsUsage(), 1);
    start();
    // RevealWordCount was bought but not used in the steps above, and after a restart the answer
    // is still true.
    EXPECT_TRUE(manager->HintsDataHandler->UsesForTypeExist(HintType::RevealWordCount));

    // The argument is added to the count, so two calls with 1 give 2.
    manager->SocialChallengeDataHandler->SetCompletedChallenge(1);
    manager->SocialChallengeDataHandler->SetCompletedChallenge(1);
    EXPECT_EQ(manager->SocialChallengeDataHandler->GetCompletedChallenges(), 2);
}

// Events and versions that are already stored cause no write, while the ranks are a history that
// keeps repeats.
TEST_F(OperationsTest, Competitions)
{
    play("Competitions", [](Save &s) { s.CompetitionsDataHandler->SetCompletedFTUE(false); },
         {
             {"event", [](Save &s) { s.CompetitionsDataHandler->AddFinishedSeltraneLeaderboardEvent(EN, "12"); },
              R"(leaderboards_data.finishedSeltraneEvents.English=["12"])"},
             {"event again", [](Save &s) { s.CompetitionsDataHandler->AddFinishedSeltraneLeaderboardEvent(EN, "12"); },
              "unsaved"},
             {"version", [](Save &s) { s.CompetitionsDataHandler->SetPreviousWordRunLeaderboard(EN, "NA"); },
              R"(leaderboards_data.previousWordRun.English="NA")"},
             {"version again", [](Save &s) { s.CompetitionsDataHandler->SetPreviousWordRunLeaderboard(EN, "NA"); },
              "unsaved"},
             {"ranks",
              [](Save &s) {
                  // Rank 1 comes twice, and both entries have to stay, because the number of
                  // tournaments per rank is counted from this list.
                  for (const int rank : {1, 4, 1})
                      s.CompetitionsDataHandler->SavePlayerRank(rank);
              },
              "leaderboards_data.finishedTournamentRanks=[1,4,1]"},
         });
    EXPECT_EQ(*manager->CompetitionsDataHandler->GetSeltraneFinishedLeaderboardEventsByLanguage(EN), QStringList("12"));
    EXPECT_EQ(manager->CompetitionsDataHandler->GetCompletedTournamentCountByRank(1), 2);
    // Without a record, saving a rank has no effect: the count afterwards is 0 and not 1. In the
    // steps above, SetCompletedFTUE() had created the record first.
    manager->CompetitionsDataHandler->ForceDeleteLocalData();
    manager->CompetitionsDataHandler->SavePlayerRank(1);
    EXPECT_EQ(manager->CompetitionsDataHandler->GetCompletedTournamentCountByRank(1), 0);
}

TEST_F(OperationsTest, CalendarAndSeasonPass)
{
    // The three calls treat a repeated value differently: points are replaced, a day is stored
    // once, and chests are added up.
    play(
        "DailyReward", [](Save &s) { s.DailyRewardDataHandler->SetPointsByDate(2024, 3, EN, 40); },
        {
            {"points replace", [](Save &s) { s.DailyRewardDataHandler->SetPointsByDate(2024, 3, EN, 55); },
             R"(DailyReward_data_english.monthlyRewards=[{"claimedRewards":[],"currentMonth":3,"currentYear":2024,"points":55,)"
             R"("unlockedDays":{}}])"},
            {"days, each once",
             [](Save &s) {
                 // The unlocked days are grouped by word length, here day 12 under length 5.
                 s.DailyRewardDataHandler->UnlockDayByDate(2024, 3, 12, 5, EN);
                 s.DailyRewardDataHandler->UnlockDayByDate(2024, 3, 12, 5, EN);
             },
             R"(DailyReward_data_english.monthlyRewards=[{"claimedRewards":[],"currentMonth":3,"currentYear":2024,"points":55,)"
             R"("unlockedDays":{"5":[12]}}])"},
            {"chests add",
             [](Save &s) {
                 // Gives the number of newly claimed chests, not the new total: 2 + 1 = 3.
                 s.DailyRewardDataHandler->SetClaimedChest(EN, 2);
                 s.DailyRewardDataHandler->SetClaimedChest(EN, 1);
             },
             "DailyReward_data_english.claimedChestsCount=3"},
        });
    // Here the language comes before the word length, while UnlockDayByDate() takes them the other
    // way round. The same day stays locked for length 6.
    EXPECT_TRUE(manager->DailyRewardDataHandler->IsUnlockedDayByDate(2024, 3, 12, EN, 5));
    EXPECT_FALSE(manager->DailyRewardDataHandler->IsUnlockedDayByDate(2024, 3, 12, EN, 6));
    manager->DailyRewardDataHandler->SetClaimedChest("Russian", 3);
    // The count covers all languages: 3 for English and 3 for Russian.
    EXPECT_EQ(manager->DailyRewardDataHandler->GetClaimedChestCount(), 6);

    // The experience is added to the stored value, 30 + 20 = 50, although the name suggests that
    // it is replaced.
    play("BattlePass", [](Save &s) { s.BattlePassDataHandler->SetBattlePassXP(30); },
         {
             {"experience adds", [](Save &s) { s.BattlePassDataHandler->SetBattlePassXP(20); },
              "battlepass_data.BattlePassXP=50"},
             {"milestone", [](Save &s) { s.BattlePassDataHandler->SetMileStoneFreeClaimed(5, true); },
              "battlepass_data.ClaimedMileStonesFree.5=true"},
         });
    // The free and the premium reward of a milestone are claimed separately, so claiming the free
    // one for 5 leaves the other open.
    EXPECT_FALSE(manager->BattlePassDataHandler->IsMileStonePremiumClaimed(5));
}

TEST_F(OperationsTest, Offers)
{
    // There is no record before this call. It has to create one and count from 0 to 1.
    manager->FreeCarouselDataHandler->IncreaseCurrentItemID();
    EXPECT_EQ(file("FreeCarousel"), R"({"free_carousel_data":{"currentEventID":0,"currentItemID":1}})");

    ExchangeStoreDataHandler &store = *manager->ExchangeStoreDataHandler;
    store.SetCurrentPoolItemsAmounts({3, 1});
    // Edits the handler's own list through the returned pointer, which writes nothing by itself.
    // The next setter saves the whole record, and the file then shows [3,0].
    store.CurrentPoolItemsAmounts()->replace(1, 0);
    store.SetShowNotification(true);
    EXPECT_EQ(
        file("ExchangeStore"),
        R"({"exchange_store":{"CurrentPoolID":0,"CurrentRefreshAmount":0,"LastStoreUpdateTime":"0001-01-01T00:00:00",)"
        R"("CurrentPoolItemsAmounts":[3,0],"ShowNotification":true}})");

    // Opening the wheel is only registered from the second session on.
    play(
        "Roulette", [](Save &s) { s.RouletteDataHandler->ResetData(Evening, 7); },
        {
            {"first session", [](Save &s) { s.RouletteDataHandler->RegisterAfterResetRouletteOpen(); }, "unsaved"},
            {"spins", [](Save &s) { s.RouletteDataHandler->AddSpinFreeUsedToday(); }, "roulette_data.spinsFreeUsed=1"},
            {"later session",
             [&](Save &s) {
                 // Moves the clock on and sets a new last play time, which makes this a later
                 // session than the one of the reset. The play time goes to the player's file, so
                 // it doesn't appear among the changes of Roulette.
                 wait(60);
                 s.PlayerDataHandler->SetLastPlayTime(localNow());
                 s.RouletteDataHandler->RegisterAfterResetRouletteOpen();
             },
             "roulette_data.openedAfterReset=true"},
            {"opened again", [](Save &s) { s.RouletteDataHandler->RegisterAfterResetRouletteOpen(); }, "unsaved"},
            {"period moves", [](Save &s) { s.RouletteDataHandler->UpdateNextReset(Evening.addDays(1), 7); },
             R"(roulette_data.nextReset="2026-03-11T20:00:00Z")"},
            {"new period", [](Save &s) { s.RouletteDataHandler->ResetData(Evening, 8); },
             R"(roulette_data.configId=8 roulette_data.nextReset="2026-03-10T20:00:00Z" roulette_data.openedAfterReset=false )"
             "roulette_data.spinsFreeUsed=0"},
        });
}

TEST_F(OperationsTest, WordRun)
{
    // The same word may be guessed repeatedly, since only the number of guesses matters here.
    const auto guesses = [](Save &s, int count) {
        for (int i = 0; i < count; ++i)
            s.WordRunDataHandler->SaveAttempt(EN, "CRANE");
    };
    WordRunDataHandler &run = *manager->WordRunDataHandler;
    guesses(*manager, 3);
    run.SaveBestLevelReached(EN, 2);
    // A win empties the list of guesses, which is checked below, but the three attempts are still
    // counted by SaveStats().
    run.SaveLevelAfterWin(EN, 2, 1, 2);
    run.SaveStats(EN, 3);
    EXPECT_THAT(file("Wordrun"), HasSubstr(R"("failedWordRunAttempts":{"3":1})"));
    EXPECT_TRUE(run.GetCurrentAttempts(EN)->isEmpty());
    // Both wins have to be counted although they share a time, so the time can't serve as a unique
    // key.
    run.SaveLevelAfterWin(EN, 3, 1, 3); // at the same time as the previous one
    EXPECT_EQ(run.GetWordsCompletedByDate(EN, DataDuration::AllTime), 2);

    wait(1);
    // Fourteen losses after two wins make 16 runs. Waiting in between gives each loss its own
    // time.
    for (int i = 0; i < 14; ++i) {
        run.SaveLevelAfterLoss(EN);
        wait(1);
    }
    run.SaveStats(EN, 6);
    // A loss leads back to level 1, while the best level reached stays at 2.
    EXPECT_EQ(run.GetCurrentAbsoluteLevel(EN), 1);
    EXPECT_EQ(run.GetBestLevelReached(EN), 2);
    // The current statistics hold only the 6 saved after the losses. The average still includes
    // the earlier 3: (3 + 6) / 2 = 4.5.
    EXPECT_EQ(*run.LoadStats(EN), QList<int>{6});
    EXPECT_EQ(run.GetAverageAttemptsByDate(EN, DataDuration::Weekly), 4.5f);
    EXPECT_EQ(run.GetAverageWinRateByDate(EN, DataDuration::AllTime), 12); // 12.5, rounded to the even number
    EXPECT_EQ(run.GetAverageWinRateByDate(EN, DataDuration::Monthly), 0);
    EXPECT_EQ(run.GetCompletedWordCountByAttempt(2), 1);
    // The rate has to come out the same from the stored record, so the wins and losses must have
    // been saved with it.
    start();
    EXPECT_EQ(manager->WordRunDataHandler->GetAverageWinRateByDate(EN, DataDuration::AllTime), 12);
}

TEST_F(OperationsTest, NormalMode)
{
    const QString general = "normalmode_data_general.";
    // The changes fall into two records of the same file: the guesses belong to a language, while
    // themes and the progress bar are shared by all of them.
    play("NormalMode",
         [](Save &s) {
             // Sets a fixed value in the shared record, and the guess below fills the English one,
             // so that both exist before the first step.
             s.NormalModeDataHandler->SetEnergyRegenStamp(DateTime::minimum());
             s.NormalModeDataHandler->SaveAttempt(EN, "CRANE");
         },
         {
             {"loss clears the word only", [](Save &s) { s.NormalModeDataHandler->SaveLevelAfterLoss(EN); },
              "normalmode_data_english.normalModeLevelData.attempts=[]"},
             {"bar is capped", [](Save &s) { s.NormalModeDataHandler->SetThemeShardingProgressBarValue(130); },
              general + "themeShardingProgressBar=100"},
             {"pieces add",
              [](Save &s) {
                  // The pieces are counted per theme and added up: 2 + 1 = 3.
                  s.NormalModeDataHandler->SaveCollectedThemePiece("sea", 2);
                  s.NormalModeDataHandler->SaveCollectedThemePiece("sea", 1);
              },
              general + "collectedThemePieces.sea=3"},
             {"news, each once",
              [](Save &s) {
                  // A theme that is already waiting to be announced isn't entered again, unlike
                  // the keys in the player's blacklist.
                  s.NormalModeDataHandler->AddThemeToNotify("sea");
                  s.NormalModeDataHandler->AddThemeToNotify("sea");
              },
              general + R"(themesToNotify=["sea"])"},
         });
    const DateTime now = localNow();
    // A local time has to come back equal to the one that was saved.
    manager->NormalModeDataHandler->SaveThemeRewardedAdsResetTime(now);
    EXPECT_EQ(manager->NormalModeDataHandler->GetThemeRewardedAdsResetTime(), now);
}

TEST_F(OperationsTest, Crossword)
{
    using Hints::HintPaymentType;
    // Prefixes of the two records in the file. Tutorial, hints and event settings are shared,
    // while the level and its swaps are kept for each language.
    const QString general = "trellune_data_general.", english = "trellune_data_english.";
    play(
        "Trellune",
        [](Save &s) {
            // Creates both records, the shared one through the tutorial and the English one
            // through the victory.
            s.TrelluneDataHandler->SetTutorialAsCompleted();
            s.TrelluneDataHandler->RegisterVictory(EN, 4, 3);
        },
        {
            {"swap",
             [](Save &s) {
                 // The swap positions are stored by name as x and y, and the empty last member is
                 // written as 0.
                 s.TrelluneDataHandler->SetCurrentLevelHistory(EN, "g1", QList<Swap>{{{0, 1}, {2, 3}, {}}});
             },
             english + R"(currentGenerationId="g1" )" + english +
                 R"(currentSwapsHistory=[{"firstNodePos":{"x":0,"y":1},"secondNodePos":{"x":2,"y":3},"swapInfluence":0}])"},
            {"bought swaps", [](Save &s) { s.TrelluneDataHandler->SetCurrentPurchasedSwaps(EN, 3); },
             english + "currentPurchasedSwaps=3 " + english + "endGamePurchasesCount=1"},
            {"no bought swaps", [](Save &s) { s.TrelluneDataHandler->SetCurrentPurchasedSwaps(EN, 0); },
             english + "currentPurchasedSwaps=0 " + english + "endGamePurchasesCount=0"},
            {"hint from the inventory",
             [](Save &s) { s.TrelluneDataHandler->SaveHintUsage("UNDO", HintPaymentType::Inventory); }, "unsaved"},
            {"bought hints",
             [](Save &s) {
                 // Only hints that were paid for with currency are counted. The one from the
                 // inventory in the step above wrote nothing.
                 s.TrelluneDataHandler->SaveHintUsage("UNDO", HintPaymentType::Currency);
                 s.TrelluneDataHandler->SaveHintUsage("UNDO", HintPaymentType::Currency);
             },
             general + "hintsPurchases.UNDO=2"},
            {"dot off", [](Save &s) { s.TrelluneDataHandler->DisableNotificationInfo(Evening); },
             general + "disableNotificationInfo=true " + general +
                 R"(lastNotificatonDisableDate="2026-03-10T20:00:00Z")"},
            {"dot stays off",
             [](Save &s) {
                 // The dot stays off for 60 seconds: after 59 it is still off, and after exactly
                 // 60 it is back. Asking never writes, so the stored flag remains set even when
                 // the answer is true again.
                 EXPECT_FALSE(s.TrelluneDataHandler->IsNotificationInfoEnabled(Evening.addSeconds(59), 60));
             },
             "unsaved"},
            {"dot is back",
             [](Save &s) { EXPECT_TRUE(s.TrelluneDataHandler->IsNotificationInfoEnabled(Evening.addSeconds(60), 60)); },
             "unsaved"},
            {"new event", [](Save &s) { s.TrelluneDataHandler->ChangeActiveConfigId(9, Evening); },
             english + "addedRewardPoints=0 " + english + "currentGenerationId=null " + english + "currentLevel=0 " +
                 english + "currentSwapsHistory=null " + general + "configId=9 " + general +
                 "disableNotificationInfo=false " + general + R"(lastNotificatonDisableDate="0001-01-01T00:00:00" )" +
                 general + R"(regenStamp="2026-03-10T20:00:00Z")"},
        });
    // A new event clears the level, the swaps, the points and the notification state. The tutorial
    // and the two bought hints belong to the player and have to survive it.
    EXPECT_TRUE(manager->TrelluneDataHandler->IsTutorialCompleted());
    EXPECT_EQ(manager->TrelluneDataHandler->GetTotalHintsUsage(), 2);
}

TEST_F(OperationsTest, LetterBoard)
{
    using Hints::HintPaymentType;
    const QString general = "seltrane_data_general.", english = "seltrane_data_english.";
    // One tile is enough, because the steps only check in which list it is stored and when that
    // list is cleared.
    const SeltraneDataHandler::Tiles tiles = QList<SeltraneDataHandler::Tile>{{1, 2}};
    // Builds a step from the hint and the way of payment. The id decides which list of tiles is
    // filled, and the payment decides which counter rises. The values are captured by copy,
    // because the returned function runs after this one has ended.
    const auto hint = [=](const char *id, HintPaymentType payment) {
        return [=](Save &s) { s.SeltraneDataHandler->SaveHintUsage(EN, id, payment, tiles); };
    };
    play("Seltrane",
         [](Save &s) {
             // Creates the shared and the English record and opens a board, so that the later
             // steps have something to clear.
             s.SeltraneDataHandler->RegisterLandingTutorialAsCompleted();
             s.SeltraneDataHandler->UnlockLevel(EN, 4, "ABCD");
         },
         {
             {"test hint", hint("HINT_VQ_REVEAL_RANDOM_WORD", HintPaymentType::Test), "unsaved"},
             {"own hint", hint("HINT_VQ_REVEAL_RANDOM_WORD", HintPaymentType::Inventory),
              english + R"(randomWordHintTiles=[{"Item1":1,"Item2":2}] )" + general + "hintsFromInventory=1"},
             {"ad hint", hint("HINT_VQ_REVEAL_WORD_COUNT", HintPaymentType::RVAd),
              english + R"(wordCountHintTiles=[{"Item1":1,"Item2":2}] )" + general + "hintsUsedRVAds=1"},
             {"no words yet", [](Save &s) { s.SeltraneDataHandler->UpdateUnlockedFoundWords(EN, {}, "CAT"); },
              english + "unlockedFoundWords=[]"},
             {"shown word found",
              [](Save &s) {
                  // CAT is now among the found words, so the tiles that hinted at it are cleared.
                  // In the step before, the list was empty and the tiles stayed. The tiles of the
                  // word count hint aren't affected and last until the board is done.
                  s.SeltraneDataHandler->UpdateUnlockedFoundWords(EN, {"DOG", "CAT"}, "CAT");
              },
              english + "randomWordHintTiles=null " + english + R"(unlockedFoundWords=["DOG","CAT"])"},
             {"board done", [](Save &s) { s.SeltraneDataHandler->RegisterLevelComplete(EN, 30); },
              english + "rewardedPoints=30 " + english + "unlockedFoundWords=null " + english +
                  "wordCountHintTiles=null"},
             {"points move", [](Save &s) { s.SeltraneDataHandler->SaveProgress(EN, 10, 20, -1); },
              english + "progressPoints=20 " + english + "rewardedPoints=10"},
             {"level recorded", [](Save &s) { s.SeltraneDataHandler->SaveProgress(EN, 0, 10, 4); },
              english + "completedLevels=[4] " + english + "progressPoints=30 " + english + "rewardedPoints=0 " +
                  english + "unlockedLevelBoard=null " + english + "unlockedLevelIndex=-1"},
             {"new event", [](Save &s) { s.SeltraneDataHandler->ChangeActiveConfigId(2); },
              english + "completedLevels=[] " + english + "progressPoints=0 " + general + "configId=2"},
         });
    // The points move in stages before this: 30 are rewarded, 20 of them go to the progress, and
    // then the other 10, so that 20 + 10 = 30 arrive. A level is only recorded when the last
    // argument isn't -1, and this also closes the board. The new event resets levels and progress,
    // but the tutorial stays completed.
    EXPECT_TRUE(manager->SeltraneDataHandler->IsLandingTutorialCompleted());
}
