/*
 * Plays a new player's game with the testers' panel in it and checks what its entries do to
 * events, offers, lives, levels and saved data. cheat() opens the panel, taps the given entries
 * and closes it; the tests then look at the screen or ask the managers. Several entries are
 * switches that a second tap turns back, so the number of taps counts. The panel is added before
 * the game starts and removed after it has stopped.
 */
#include "Boot/TestersPanel.h"
#include "Calendar/DailyRewardPerMonth.h"
#include "Calendar/DailyWordCalendarReworked.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Journey/Journey.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "Offers/Carousel/FreeCarouselManager.h"
#include "Platform/Local/LocalNetwork.h"
#include "PrizeWheel/PrizeWheelSettings.h"
#include "PrizeWheel/RouletteManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/WorldWatch.h"
#include "Store/Exchange/ExchangeStoreManager.h"
#include "Testers/Start.h"
#include "Themes/LevelRewards.h"
#include "Themes/MiniCardGameController.h"
#include "Themes/ThemeShardingManager.h"

#include <QRegularExpression>

using namespace Pelmora;

namespace {

// A new player's phone with a testers' build, but without the companion app.
class TestersPanelJourney : public Journey
{
protected:
    TestersPanelJourney() { Vantigo::addTestersPanel(); }
    ~TestersPanelJourney() override
    {
        // The game is stopped while the panel's data is still there; the base class's destructor
        // would run only after it had been cleared. Clearing it keeps the panel out of later tests
        // in the same process.
        stop();
        testersPanel() = {};
    }

    void cheat(const QStringList &entries)
    {
        tap("cheatHandle");
        for (const QString &each : entries)
            tap(each);
        tap("cheatClose");
        Player::wait(1.5);
    }
    void backToMenu()
    {
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(4);
        // An announcement may come up with the menu. The back key takes it away, so that the
        // events can be seen and tapped.
        if (sees("announcementGo"))
            Player::pressKey(Qt::Key_Back);
        Player::wait(1);
    }
    // The names come in the order of this list, not of the screen, so "Trellune Roulette" is a
    // fixed answer for these two, and an empty string means that there are none.
    QString shownEvents() const
    {
        QStringList shown;
        for (const QString name : {"Trellune", "Seltrane", "Roulette"}) {
            if (sees("event" + name))
                shown.append(name);
        }
        return shown.join(' ');
    }
    // Needs all three events on the menu. Returns to the menu after each game but leaves the wheel
    // open, which the caller has to close if it wants to go on. The assertion ends only this
    // function, not the test that calls it.
    void openEvents()
    {
        ASSERT_EQ(shownEvents(), "Trellune Seltrane Roulette");
        for (const QString game : {"Trellune", "Seltrane"}) {
            tap("event" + game);
            waitFor([&] {
                // An event may open with its landing page or directly with its game; either will
                // do.
                return Scenes::instance().isLoaded(game + "Game") || Scenes::instance().isLoaded(game + "Landing");
            });
            Player::wait(4);
            picture("testers-" + game);
            backToMenu();
        }
        tap("eventRoulette");
        waitFor([this] { return sees("wheelSpin"); });
    }
    static int gems() { return EconomyManager::Instance()->GetBalance("GEM"); }
};

TEST_F(TestersPanelJourney, ItsSwitchesOpenBothEventGamesAndTheWheel)
{
    startInMenu("English");
    Player::wait(3);
    EXPECT_EQ(shownEvents(), "");
    cheat({"cheatSeltrane"});
    EXPECT_EQ(shownEvents(), "Seltrane");
    cheat({"cheatTrellune", "cheatRoulette"});
    picture("testers-events");
    openEvents();
    Player::wait(2);
    picture("testers-wheel");
    Player::pressKey(Qt::Key_Back);
    Player::wait(3);
    tap("cheatHandle");
    picture("testers-panel");
    tap("cheatClose");

    // The second tap on each of these turns it off again.
    cheat({"cheatTrellune", "cheatSeltrane", "cheatRoulette"});
    EXPECT_EQ(shownEvents(), "");
    // Switching the wheel on and forcing it as well must not cancel each other out.
    cheat({"cheatTrellune", "cheatRoulette", "cheatForceRoulette"});
    EXPECT_EQ(shownEvents(), "Trellune Roulette");
}

TEST_F(TestersPanelJourney, WhatIsForcedComesThoughItIsSwitchedOffOrOver)
{
    windowSize = {1080, 2400};
    startInMenu("English");
    for (const char *key : {"trellune_enabled", "seltrane_enabled", "roulette_enabled"})
        publish(key, "false");
    // The end of the wheel is moved from 0 to 1000, a time long past, so that it is over as well
    // as switched off.
    publish("roulette_config", PrizeWheelSettings::RouletteConfig().replace(
                                   QRegularExpression(R"("endTimestamp":\s*0)"), R"("endTimestamp": 1000)"));
    tellChange(Change::Settings);
    // The plain switches do not prevail over settings that say "false"; the forcing entries below
    // do.
    cheat({"cheatTrellune", "cheatSeltrane"});
    EXPECT_EQ(shownEvents(), "");
    cheat({"cheatForceTrellune", "cheatForceSeltrane", "cheatForceRoulette", "cheatForceRoulette"});
    openEvents();
    tap("cheatHandle");
    picture("testers-panel-2400");
}

TEST_F(TestersPanelJourney, TestersHaveTheFirstWheelAtAnyTime)
{
    startInMenu("English");
    // Gives the wheel the id 1 and an end long past. The plain switch alone has to open it, and
    // the id shows that it is this wheel.
    publish("roulette_config", PrizeWheelSettings::RouletteConfig()
                                   .replace(QRegularExpression(R"("id":\s*0)"), R"("id": 1)")
                                   .replace(QRegularExpression(R"("endTimestamp":\s*0)"), R"("endTimestamp": 1000)"));
    tellChange(Change::Settings);
    cheat({"cheatRoulette"});
    ASSERT_TRUE(Roulette::RouletteManager::Instance()->IsEnabled());
    EXPECT_EQ(Roulette::RouletteManager::Instance()->CurrentConfig->Id(), 1);
}

TEST_F(TestersPanelJourney, TrailAndExchangeTakeTheirTestSources)
{
    startInMenu("English");
    // The amount of the first reward on the trail, or 0 while there is no trail, and the price of
    // a refresh in the exchange.
    const auto offers = [] {
        const auto &trail = *FreeCarousel::FreeCarouselManager::Instance();
        return std::pair(trail.IsAvailable() ? trail.offers().first().rewards.first().itemAmount : 0,
                         ExchangeStoreManager::Instance()->CurrentRefreshPrice());
    };
    // The list is built before the first tap, so the offers() in it holds the values from the
    // start. Two rounds of taps lead to other sources, and the third has to come back to those
    // values.
    for (const auto &expected : {std::pair(11, 5), std::pair(22, 1), offers()}) { // settings, file, remote
        cheat({"cheatSourceTrail", "cheatSourceExchange"});
        EXPECT_EQ(offers(), expected);
    }
}

TEST_F(TestersPanelJourney, ItsButtonsGiveAndTake)
{
    startInMenu("English");
    // Stores one attempt, so that "Today's words anew" has something to take away. If it stayed,
    // the player would be on the second row.
    saved<DailyDataHandler>().SaveAttemptData(today(), "English", 4, "LAMP", "PALM", false, false);
    cheat({"1000 gems", "Today's words anew", "Unlimited lives", "Unlock all themes"});
    EXPECT_EQ(gems(), 1000);
    EXPECT_FALSE(sees("Row 2 of 6"));
    EXPECT_TRUE(NormalModeEnergyManager::Instance()->IsUnlimitedLivesActive());
    const ThemeShardingManager &themes = *ThemeShardingManager::Instance();
    EXPECT_TRUE(themes.IsThemeUnlocked(themes.themesData.AllThemes.last()));

    cheat({"End unlimited lives", "Next player level"});
    EXPECT_FALSE(NormalModeEnergyManager::Instance()->IsUnlimitedLivesActive());
    EXPECT_EQ(saved<PlayerStatsDataHandler>().GetPlayerLevel(), 1);

    backToMenu();
    DailyWordCalendarReworked::Open();
    Player::wait(3);
    cheat({"10 calendar points"});
    // The search starts two parents above the panel's handle, in a tree that holds the open
    // calendar as well.
    const QQuickItem *bar = findChildView<PointsBar>(find("cheatHandle")->parentItem()->parentItem());
    ASSERT_TRUE(bar);
    EXPECT_EQ(bar->property("points").toInt(), 10) << "counted up in the open calendar";
}

TEST_F(TestersPanelJourney, TheSpaceKeySkipsAhead)
{
    startInMenu("English");
    DailyWordCalendarReworked::Open();
    Player::wait(2);
    auto *calendar = findChildView<DailyWordCalendarReworked>(Stage::instance().layer(Stage::Layer::Scenes));
    ASSERT_TRUE(calendar);
    calendar->ShowPreviousMonth();
    // Selects another day first. The space key then has to move to today's date one month back,
    // such as day 10 on the 10th.
    calendar->SelectDay(1);
    Player::pressKey(Qt::Key_Back); // closes the question whether to unlock the day
    Player::wait(1);
    Player::pressKey(Qt::Key_Space);
    EXPECT_EQ(calendar->property("selectedDay"), today().addMonths(-1).day());
    Player::pressKey(Qt::Key_Back);

    GameManager::Instance()->EnterMode("NormalMode");
    Player::wait(6);
    const RewardData deck{QList<Reward>(7, {.RewardType = RewardType::Gems, .Amount = 3})};
    // In the first round the card game is already open and the space key skips ahead in it. In the
    // second there is none, and the key has to open one too. Both must arrive at the same phase.
    for (const bool isOpen : {true, false}) {
        if (isOpen)
            startTask(GameManager::Instance(), LevelRewards::CardGame(deck, {}));
        Player::wait(1);
        Player::pressKey(Qt::Key_Space);
        Player::wait(9);
        const auto *cards = findChildView<MiniCardGameController>(Stage::instance().layer(Stage::Layer::Popups));
        ASSERT_TRUE(cards) << isOpen;
        EXPECT_EQ(cards->property("phase").toInt(), MiniCardGameController::Turn) << isOpen;
        picture(isOpen ? "testers-cards-open" : "testers-cards");
        // Closes the cards, as the next round would otherwise find the old ones and prove nothing.
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
    }
}

TEST_F(TestersPanelJourney, AResetTakesAllAndTheCloudBringsNothingBack)
{
    startInMenu("English");
    saved<DailyDataHandler>().SaveAttemptData(today(), "English", 4, "LAMP", "PALM", false, false);
    cheat({"1000 gems", "Next player level"});
    // Puts the balance and the saved data into the cloud, so that there is something it could
    // bring back after the reset.
    const auto upload = []() -> Task<> {
        co_await EconomyManager::Instance()->FullDataSync();
        co_await SaveDataManager::Instance()->PushLocalDataToCloudSave();
    };
    startTask(GameManager::Instance(), upload());
    // Its pauses also give the upload time to finish.
    backToMenu();
    const int before = gems();

    tap("cheatHandle");
    tap("Reset the game");
    // Without the cloud the reset must refuse and change nothing, which the unchanged gems show.
    // The panel stays open, so that the same button can be tapped again once the network is back.
    Platform::Local::network().offline = true;
    tap("cheatReset");
    EXPECT_TRUE(sees("The cloud cannot be reached"));
    picture("testers-reset");
    EXPECT_EQ(gems(), before);
    Platform::Local::network().offline = false;
    Player::wait(3);
    tap("cheatReset");
    Player::wait(8);
    // After the reset the game asks for the language, as it does a new player.
    tap("languageEN");
    // Looks once after the reset and once after another start, since either could fetch the old
    // data from the cloud. The pause in each round leaves time for that.
    for (int run = 0; run < 2; ++run) {
        Player::wait(5);
        EXPECT_EQ(gems(), 0) << run;
        EXPECT_EQ(saved<PlayerStatsDataHandler>().GetPlayerLevel(), 0) << run;
        EXPECT_FALSE(saved<DailyDataHandler>().GetSaveData("English", 4, today())) << run;
        start();
    }
}

} // namespace
