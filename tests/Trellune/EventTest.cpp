/*
 * Plays the event through its managers without opening its screens: configurations go in as JSON
 * settings, levels are finished by direct calls, and waiting makes events begin and end. Most
 * tests start with open, which stores the configurations and calls restart; that builds both
 * managers anew on the saved data, so a test can tell what is saved from what is only in memory.
 * Plain tests of lives, ratings and level configurations need none of this and call the functions
 * directly.
 */
#include "Economy/OwedPayments.h"
#include "Engine/Files.h"
#include "Engine/Json.h"
#include "Engine/Saves.h"
#include "Leaderboard/LeaderboardDataHandler.h"
#include "LiveEvents/EventsManager.h"
#include "Platform/Accounts.h"
#include "PlayerStats/ProgressFixture.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Shell/ChronoManager.h"
#include "Shell/WorldWatch.h"
#include "Support/KilledPlayer.h"
#include "Trellune/EndGame/GameOverPanel.h"
#include "Trellune/Event/Lives.h"
#include "Trellune/TrelluneManager.h"

using namespace Pelmora;
using namespace Pelmora::Trellune;

namespace {

class TrelluneEvent : public ProgressFixture
{
protected:
    void SetUp() override
    {
        ProgressFixture::SetUp();
        chrono = std::make_unique<ChronoManager>();
        chrono->StartClock(utcNow());
        settings["trellune_enabled"] = "1";
        // The language is set by a task that needs frames to run, hence the wait. Saved level
        // histories are looked up by language.
        startTask(&game, game.SetLanguageCoroutine("English"));
        wait(2);
    }
    void TearDown() override
    {
        // The manager goes while the events manager and what the base fixture provides still
        // exist.
        manager.reset();
        ProgressFixture::TearDown();
    }
    // Start and end are seconds from now, and 0 leaves that side open, so it can't mean "now":
    // config(7) runs without limits, config(7, -10, 60) began ten seconds ago and ends in a
    // minute. Two floors with two levels each make a tower of four levels.
    TrelluneConfig config(int id, int start = 0, int end = 0)
    {
        const auto stamp = [](int offset) { return offset ? utcNow().toUnixSeconds() + offset : 0; };
        TrelluneConfig config{.towerId = "a", .characterId = "b", .floorCount = 2, .levelsPerFloor = 2};
        config.eventConfig.id = id;
        config.eventConfig.setSchedule({stamp(start), stamp(start), stamp(end)});
        config.levelsConfig = {{0, {4, 4}, {50, 50}, {50, 50}}};
        config.livesConfig = LivesConfig{.livesSoftCap = 5, .secondsToRecharge = 300, .dailyRVAdsPurchases = 2};
        config.rewardsConfig = {{5, "BOX", {{1, {{"GEM", 20}}}}}};
        config.towerReward = TowerReward{"BOX", {{"GEM", 500}}};
        config.leaderboardConfig = LeaderboardConfig{20, {{"BOX", {{"GEM", 20}}}}};
        return config;
    }
    void open(const QList<TrelluneConfig> &configs)
    {
        settings["trellune_config"] = QString::fromUtf8(toJson(configs));
        restart();
    }
    void restart() // keeps the saved data
    {
        // Both go before new ones are made, in the reverse order of their creation, so that two
        // managers never exist side by side.
        manager.reset();
        events.reset();
        events = std::make_unique<EventsManager>();
        manager = std::make_unique<TrelluneManager>();
        manager->ForceInitialize();
    }
    int lives() const { return manager->GetCurrentLivesCount(); }
    void lose()
    {
        const CrosswordPuzzle puzzle = manager->MakePuzzle();
        manager->LevelFinished(false, puzzle);
    }
    void win() { manager->LevelFinished(true, manager->MakePuzzle()); }

    std::unique_ptr<ChronoManager> chrono;
    std::unique_ptr<EventsManager> events;
    std::unique_ptr<TrelluneManager> manager;
};

} // namespace

TEST(TrelluneLives, ComeBackInWholePeriods)
{
    const DateTime start(2026, 3, 1, 0, 0, 0, DateTime::Kind::Utc);
    // 650 s at 300 s per life give two lives, and the stamp moves on by 600 s, so the 50 s left
    // over count towards the next one. At 4 of 5 lives, 900 s give just the one that fits, and the
    // stamp is cleared. A period of 0 gives nothing and leaves the stamp where it was.
    const struct
    {
        const char *what;
        int passed, balance, secondsPerLife;
        int lives;
        int newStamp; // seconds after the start; -1: none regenerating
    } cases[] = {
        {"two and a bit", 650, 2, 300, 2, 600},
        {"not yet", 299, 2, 300, 0, 0},
        {"no more than fit", 900, 4, 300, 1, -1},
        {"just full", 300, 4, 300, 1, 300}, // the next call finds the balance full
        {"full", 900, 5, 300, 0, -1},
        {"more than full", 900, 8, 300, 0, -1},
        {"without a period", 900, 2, 0, 0, 0},
    };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.what);
        const Regeneration result =
            regenerate(start, start.addSeconds(each.passed), each.balance, 5, each.secondsPerLife);
        EXPECT_EQ(result.lives, each.lives);
        EXPECT_EQ(result.stamp, each.newStamp < 0 ? DateTime::minimum() : start.addSeconds(each.newStamp));
    }
    // An empty stamp means that no life is on its way, so none comes back although the balance of
    // 2 is below the cap of 5.
    EXPECT_EQ(regenerate({}, start, 2, 5, 300).lives, 0) << "none was lost";
}

TEST(TrelluneResult, RatesTheSwapsUsed)
{
    // The margin for "great" grows with the size of the puzzle: one swap more than perfect at 10,
    // but two at 15 and at 25.
    const struct
    {
        int perfect, used;
        const char *rating;
    } cases[] = {{10, 9, "godlike"}, {10, 10, "perfect"}, {10, 11, "great"}, {10, 12, "good"},
                 {15, 17, "great"},  {15, 18, "good"},    {25, 27, "great"}, {25, 28, "good"}};
    for (const auto &each : cases)
        EXPECT_EQ(ratingKey(each.perfect, each.used), each.rating) << each.perfect << " " << each.used;
}

TEST_F(TrelluneEvent, ANewOneBeginsAfreshAndARestartDoesNot)
{
    // The second event begins in 100 s, so the first one is played.
    open({config(7), config(8, 100, 0)});
    EXPECT_EQ(lives(), 5);
    win();
    lose();
    EXPECT_EQ(manager->GetCurrentLevel(), 1);
    EXPECT_EQ(lives(), 4);
    restart();
    EXPECT_EQ(manager->GetCurrentLevel(), 1);
    EXPECT_EQ(lives(), 4);

    // Another id means another event: level and lives start afresh although the save still has the
    // progress of event 7.
    open({config(9)});
    EXPECT_EQ(manager->GetCurrentLevel(), 0);
    EXPECT_EQ(lives(), 5);
}

TEST_F(TrelluneEvent, EndsWhenThePlayerKnows)
{
    open({config(7, -10, 60)});
    // With a loading screen up the player isn't in the menu, so the manager may only ask for the
    // change. It keeps the old configuration until AllowConfigChange is called.
    LoadingScreen screen; // the player is on the way to a level
    game.loadingScreen = &screen;
    wait(70);
    ASSERT_TRUE(manager->Config());
    EXPECT_TRUE(manager->Events()->ChangeConfigRequested);
    manager->Events()->AllowConfigChange();
    wait(2);
    EXPECT_FALSE(manager->Config());
    EXPECT_EQ(lives(), 0);
}

TEST_F(TrelluneEvent, TheNextOneBeginsWhileThePlayerIsInTheMenu)
{
    // The two overlap from second 50 to 60. The running event stays until its own end, and after
    // 70 s the second one has taken over.
    open({config(7, -10, 60), config(8, 50, 500)});
    win();
    lose();
    wait(70);
    ASSERT_TRUE(manager->Config());
    EXPECT_EQ(manager->Config()->eventConfig.id, 8);
    EXPECT_EQ(manager->GetCurrentLevel(), 0);
    EXPECT_FALSE(manager->TakeLevelCompleted()) << "that was in another tower";
    EXPECT_EQ(lives(), 5);
}

TEST_F(TrelluneEvent, LivesThatWereBoughtOutliveIt)
{
    open({config(7, -10, 60), config(8, 200, 500)});
    // 5 lives of the event and 5 bought ones make 10; the lost level leaves 9, which is 4 above
    // the cap.
    manager->GiveBoughtLives(5, "GEM");
    lose();
    EXPECT_EQ(lives(), 9);
    wait(70);
    EXPECT_FALSE(manager->Config());
    // Lives are kept as this currency, so one can also arrive while no event is running.
    economy.Give({"EVENT_TOKEN_QZ", 1}, Category::ExchangeStore);
    restart();
    wait(150);
    ASSERT_TRUE(manager->Config());
    // The new event fills up its own 5 lives and keeps what lay above them: the 4 that were left
    // and the 1 given in between.
    EXPECT_EQ(lives(), 5 + 4 + 1);
    restart();
    // The filling up happens once for an event, not at each start.
    EXPECT_EQ(lives(), 5 + 4 + 1);
    open({config(9)}); // directly, with no time between the events
    EXPECT_EQ(lives(), 5 + 4 + 1);
}

TEST_F(TrelluneEvent, ALevelThatEndsAfterTheEventHasNoPointsForTheNextBoard)
{
    // Submitted points are written to a file by this handler, so it has to exist though nothing
    // here calls it.
    const Leaderboard::LeaderboardDataHandler queue;
    const auto scores = [] { return readFile(dataDirectory() + "/Pelmora/Leaderboard.Json"); };
    open({config(7, -10, 60), config(8, 60, 500)});
    // Wins count for the leaderboard only after the tower phase.
    saves.TrelluneDataHandler->RegisterTowerPhaseCompleted("English");
    LoadingScreen screen; // the player is in a level
    game.loadingScreen = &screen;
    win();
    const DateTime counted = saves.TrelluneDataHandler->GetLeaderboardParticipationDate();
    EXPECT_NE(counted, DateTime::minimum());
    wait(70);
    const auto earned = scores();
    // Without a file both reads would be empty, and the comparison below would prove nothing.
    ASSERT_TRUE(earned);
    // The player is still in a level of event 7 while event 8 has already begun. This win must add
    // no points and leave the participation date alone.
    win();
    EXPECT_EQ(scores(), earned);
    EXPECT_EQ(saves.TrelluneDataHandler->GetLeaderboardParticipationDate(), counted);
}

TEST_F(TrelluneEvent, FollowsTheServersClockAndSettings)
{
    WorldWatch world;
    settings["trellune_config"] = QString::fromUtf8(toJson(QList{config(7)}));
    saves.TrelluneDataHandler->SetTutorialAsCompleted();
    // The clock from SetUp is already running. It is replaced by one that hasn't started, as when
    // the server's time is still unknown.
    chrono.reset();
    ChronoManager late;
    events = std::make_unique<EventsManager>();
    manager = std::make_unique<TrelluneManager>();
    manager->Initialize();
    wait(2);
    EXPECT_FALSE(manager->Config());
    late.StartClock(utcNow());
    wait(1);
    ASSERT_TRUE(manager->Config());
    EXPECT_EQ(manager->Config()->eventConfig.id, 7);

    settings["trellune_config"] = QString::fromUtf8(toJson(QList{config(9)}));
    // New settings take effect with this message, not by being stored.
    tellChange(Change::Settings);
    wait(1);
    EXPECT_EQ(manager->Config()->eventConfig.id, 9);
    settings["trellune_enabled"] = "0";
    tellChange(Change::Settings);
    wait(1);
    EXPECT_FALSE(manager->Events()->IsShortcutAvailable());
    // The managers are members of the fixture and would outlive the clock and the WorldWatch,
    // which are local to this test. So they go first.
    manager.reset();
    events.reset();
}

// The event ends offline, before the screens that celebrate the rewards are shown.
TEST_F(TrelluneEvent, WhatWasWonComesWhateverHappensNext)
{
    open({config(7, -10, 600)});
    const int startLives = lives();
    // With neither network nor account, nothing that was won can be paid out. It has to be kept as
    // owed.
    Platform::Local::network().offline = true;
    Platform::services().accounts->signOut();
    for (int level = 0; level < 4; ++level) // up to the top
        win();
    manager->GiveBoughtLives(1, "RVAd");
    EXPECT_EQ(gems(), 0);
    int owed = 0;
    for (const PelResource &each : TrackRewards.GetOwed())
        owed += each.amount;
    RewardsData track = manager->GetRewardData();
    EXPECT_GT(owed, 0);
    // Every step of the track pays 20 gems. The 500 for the tower are not in this sum, so they are
    // added after the payment below.
    EXPECT_EQ(owed, 20 * track.CountAll().size());
    EXPECT_EQ(lives(), startLives);

    // The debts have to come from the saved data, as the managers that recorded the wins are gone.
    restart();
    Platform::Local::network().offline = false;
    economy.owedPayments->PayAllLater();
    wait(60);
    EXPECT_EQ(gems(), owed + 500);
    EXPECT_EQ(lives(), startLives + 1);
}

TEST_F(TrelluneEvent, LivesComeBackWhileTheGameIsClosed)
{
    open({config(7)});
    lose();
    lose();
    EXPECT_EQ(lives(), 3);
    EXPECT_NEAR(manager->GetRemainingTimeToNextLife().totalSeconds(), 300, 1);
    // One period of 300 s has passed, and the 10 s left over count for the next life.
    wait(310);
    EXPECT_EQ(lives(), 4);
    // No manager exists during these 400 s, so the life has to be worked out from the saved stamp
    // at the next start.
    manager.reset();
    wait(400);
    restart();
    wait(2);
    EXPECT_EQ(lives(), 5);
    wait(2);
    EXPECT_LT(manager->GetRemainingTimeToNextLife().ticks(), 0) << "all are there";
}

TEST_F(TrelluneEvent, PointsThatWereNotCountedStay)
{
    open({config(7)});
    // A win is worth the swaps left plus one. The puzzle is untouched, so all of its swaps are
    // left.
    const int first = manager->MakePuzzle().remainingSwaps() + 1;
    win();
    const int second = manager->MakePuzzle().remainingSwaps() + 1;
    win();
    // No result screen has shown the points of the first win, so they are added to those of the
    // second.
    EXPECT_EQ(manager->GetRewardData().addedPoints, first + second);
}

TEST_F(TrelluneEvent, SavedMovesOfAnotherPuzzleAreDropped)
{
    open({config(7)});
    const CrosswordPuzzle puzzle = manager->MakePuzzle();
    // A swap that fits the grid, so in the cases below the id alone decides whether it is kept.
    const Swap good{puzzle.cells()[0], puzzle.cells()[1], SwapInfluence::Increase};
    const struct
    {
        const char *what;
        QString id;
        Swap swap;
        int kept;
    } cases[] = {
        {"its own", puzzle.generationId(), good, 1},
        {"right after a purchase", {}, good, 1},
        {"another one's", "ABC", good, 0},
        {"off the grid", puzzle.generationId(), {{70, 3}, {0, -2}, SwapInfluence::Increase}, 0},
    };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.what);
        // Moves without an id are kept, as a purchase can save a history before the puzzle's id is
        // known to it. A different id or a position outside the grid drops them.
        saves.TrelluneDataHandler->SetCurrentLevelHistory(language(), each.id, QList{each.swap});
        EXPECT_EQ(manager->ResumeLevel(puzzle).swaps.size(), each.kept);
    }
}

TEST_F(TrelluneEvent, AKilledGameHasTheSwapsThatWerePaidOrTheGems)
{
    open({config(7)});
    economy.Give({"GEM", 100}, Category::Cheat);
    lose();
    // The price is 40 of the 100 gems. The swaps and the returned life are booked in the callback
    // of the payment, so a kill could fall between the two.
    const auto buy = [this] {
        economy.Use({"GEM", 40}, Category::Trellune, [this](CurrencyRequest) {
            manager->EndGamePurchased({.swaps = {}, .purchasedSwaps = 4, .purchases = 1}, 6, "GEM");
        });
    };
    const int writes = killBeforeEachWrite(buy, [&](int write) {
        finishSaves();
        // Fresh managers read what is on the disk; the fixture's own would still show the values
        // in memory.
        SaveDataManager saved;
        startTask(&saved, saved.Initialize());
        EconomyManager wallet;
        startTask(&wallet, wallet.Initialize());
        wait(1);
        // Either everything is there (60 gems, 5 lives, 4 swaps) or nothing has happened (100
        // gems, 4 lives, no swaps). A mixture of the two means a lost payment or a free gift.
        const bool isPaid = wallet.GetBalance("GEM") == 60;
        EXPECT_EQ(wallet.GetBalance("GEM"), isPaid ? 60 : 100) << write;
        EXPECT_EQ(wallet.GetBalance("EVENT_TOKEN_QZ"), isPaid ? 5 : 4) << write;
        EXPECT_EQ(saved.TrelluneDataHandler->GetCurrentPurchasedSwaps(language()), isPaid ? 4 : 0) << write;
    });
    // With a single write there would be no gap in which a kill could do harm, and the test would
    // show nothing.
    EXPECT_GT(writes, 1);
}

TEST_F(TrelluneEvent, BrokenConfigurationsAreLeftOut)
{
    TrelluneConfig broken = config(3);
    // A configuration without rewards is incomplete. It is passed over, and the next in the list
    // is played.
    broken.rewardsConfig.clear();
    open({broken, config(4)});
    ASSERT_TRUE(manager->Config());
    EXPECT_EQ(manager->Config()->eventConfig.id, 4);

    settings["trellune_config"] = "[{";
    restart();
    EXPECT_FALSE(manager->Config());
}

TEST_F(TrelluneEvent, TestersPlayTheOneWithId1AtAnyTimeElseTheFirst)
{
    settings["CheatMode"] = "1";
    // Event 5 ended 500 s ago, yet it is played because it comes first. Below, id 1 wins although
    // it is last in the list and over too.
    open({config(5, -900, -500), config(8)});
    ASSERT_TRUE(manager->Config());
    EXPECT_EQ(manager->Config()->eventConfig.id, 5);
    open({config(5), config(8), config(1, -900, -500)});
    ASSERT_TRUE(manager->Config());
    EXPECT_EQ(manager->Config()->eventConfig.id, 1);
}

TEST(TrelluneConfigs, ALevelTakesTheLastEntryThatBeganBefore)
{
    TrelluneConfig config;
    // The entries are out of order on purpose: the one with the highest level that isn't above the
    // asked one counts, wherever it stands. Level 9 takes the entry of 0, level 35 that of 20.
    config.levelsConfig = {{10, {2, 2}}, {0, {1, 1}}, {20, {3, 3}}};
    EXPECT_EQ(config.levelConfig(9).level, 0);
    EXPECT_EQ(config.levelConfig(10).level, 10);
    EXPECT_EQ(config.levelConfig(35).level, 20);
    // Before the first entry there is none to take, so the earliest one serves.
    config.levelsConfig = {{5, {1, 1}}};
    EXPECT_EQ(config.levelConfig(0).level, 5);
    EXPECT_EQ(levelSeed(12, 3), 123);
    levelSeed(2'000'000'000, 1'000'000); // wraps at 32 bits
}
