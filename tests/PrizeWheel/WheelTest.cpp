/*
 * Tests the prize wheel on two levels. The first tests call the functions for weights,
 * configurations and periods directly. The journeys play the running game instead, with taps, a
 * server clock that can be moved and a network that can be slow or offline. They need an unlocked
 * wheel and a signed-in player before the panel is opened, which the helpers of WheelJourney take
 * care of; used spins are either played or written straight into the saved data.
 */
#include "Economy/EconomyManager.h"
#include "Economy/OwedPayments.h"
#include "Engine/Preferences.h"
#include "Engine/Texts.h"
#include "Journey/Journey.h"
#include "Platform/Accounts.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Services.h"
#include "PrizeWheel/PrizeWheelSettings.h"
#include "PrizeWheel/RouletteManager.h"
#include "PrizeWheel/RoulettePanel.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/RouletteDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/GameManager.h"
#include "Shell/WorldWatch.h"

#include <QQuickItem>

using namespace Pelmora;
using namespace Pelmora::Roulette;

TEST(Wheel, StopsAccordingToTheWeights)
{
    // Weights of 0 or less count as nothing, so the sum is 5 + 15 = 20 and not 17.
    const QList<SectionConfig> sections = {{.weight = 0}, {.weight = 5}, {.weight = -3}, {.weight = 15}};
    ASSERT_EQ(sumOfWeights(sections), 20);
    QList<int> counts(4, 0);
    // Trying each number below the sum once must hit a section exactly as often as its weight
    // says.
    for (int number = 0; number < 20; ++number)
        ++counts[sectionAt(sections, number)];
    EXPECT_EQ(counts, QList<int>({0, 5, 0, 15}));
    // Without a positive weight there is nothing to choose by, and the first section is the
    // answer.
    EXPECT_EQ(sectionAt({{.weight = 0}, {.weight = 0}}, 0), 0);
}

TEST(Wheel, AcceptsOnlyValidConfigurations)
{
    RouletteConfig config{.resetTime = "12:00", .sections = QList<SectionConfig>(2)};
    EXPECT_TRUE(config.IsValid());
    // The time needs two digits on both sides of one colon and has to lie before 24:00.
    for (const char *time : {"24:00", "1200", "", "7:00", "12:00:00"}) {
        config.resetTime = time;
        EXPECT_FALSE(config.IsValid()) << time;
    }
    // A valid time again, so the refusals below can come from the number of sections alone.
    config.resetTime = "23:59";
    for (const int count : {1, 17}) {
        config.sections = QList<SectionConfig>(count);
        EXPECT_FALSE(config.IsValid()) << count;
    }
    // Spins beyond the end of the list cost as much as its last entry: spin 7 of three prices
    // costs 50. Without a list the price is 0.
    config.dailySpinsPaid = {10, 20, 50};
    EXPECT_EQ(config.PriceOfPaidSpin(0), 10);
    EXPECT_EQ(config.PriceOfPaidSpin(7), 50);
    EXPECT_EQ(RouletteConfig().PriceOfPaidSpin(0), 0);
}

TEST(Wheel, PeriodsEndAtTheTimeOfTheReset)
{
    // At 10:00 the noon of the same day is still ahead; at 13:00 the period runs until noon of the
    // next day.
    const TimeSpan noon = TimeSpan::fromHours(12);
    EXPECT_EQ(endOfPeriod(DateTime(2026, 3, 1, 10, 0, 0), noon), DateTime(2026, 3, 1, 12, 0, 0));
    EXPECT_EQ(endOfPeriod(DateTime(2026, 3, 1, 13, 0, 0), noon), DateTime(2026, 3, 2, 12, 0, 0));
}

namespace {

class WheelJourney : public Journey
{
protected:
    static RouletteManager &wheel() { return *RouletteManager::Instance(); }
    static Task<> signIn()
    {
        if (!Platform::services().accounts->isSignedIn())
            co_await Platform::services().accounts->signInAnonymously();
    }
    void openWheel()
    {
        startTask(GameManager::Instance(), signIn());
        Player::wait(2);
        wheel().OpenRoulettePanel(false);
        Player::wait(2);
    }
    // Records the used spin after the first opening has begun a period, then opens the panel again
    // so that it offers the next kind of spin.
    void openWheelWithoutFreeSpins()
    {
        startUnlocked();
        openWheel(); // starts the first period
        wheel().CloseRoulettePanel(false);
        saved<RouletteDataHandler>().AddSpinFreeUsedToday();
        openWheel();
    }
    // The sum of all balances that the wheel can increase.
    static int possessions()
    {
        // A resource in several sections is added several times. The sum therefore shows that
        // something was gained, but not how much.
        int sum = 0;
        for (const SectionConfig &section : wheel().CurrentConfig->sections) {
            for (const PelResource &resource : section.bundle)
                sum += EconomyManager::Instance()->GetBalance(resource.id);
        }
        return sum;
    }
    void startUnlocked()
    {
        startInMenu("English");
        saved<EndlessDataHandler>().SetCurrentLevel("English", 60);
    }
    // What the wheel has paid since the events were cleared, as they were booked.
    static QStringList bookedCurrencies()
    {
        QStringList currencies;
        for (const auto &event : Platform::Local::recordedEvents()) {
            // Counts the events of one service, so the same earning sent to another one doesn't
            // look like a second payment.
            if (event.service == u"Cloud" && event.name == u"economy_earning" &&
                event.parameters["category"] == "Roulette")
                currencies.append(event.parameters["resource_id"].toString());
        }
        return currencies;
    }
};

} // namespace

TEST_F(WheelJourney, HasAButtonOnlyWhileATapOpensIt)
{
    startUnlocked();
    startTask(GameManager::Instance(), signIn());
    // The button has to come and go by itself while the menu stays open, hence the wait before
    // looking.
    const auto hasButton = [this] {
        Player::wait(3);
        return sees("eventRoulette");
    };
    EXPECT_TRUE(hasButton());
    publish("roulette_enabled", "0");
    EXPECT_FALSE(hasButton());
    publish("roulette_enabled", "1");
    EXPECT_TRUE(hasButton());
    Platform::services().accounts->signOut();
    EXPECT_FALSE(hasButton());
    startTask(GameManager::Instance(), signIn());
    EXPECT_TRUE(hasButton());
    // A drawer slot of -1 mustn't hide the button. The replacement depends on the exact spelling
    // in the shipped text; if that changes, nothing is replaced and this part tests nothing new.
    publish("roulette_config",
            PrizeWheelSettings::RouletteConfig().replace(R"("drawerSlot": 1)", R"("drawerSlot": -1)"));
    tellChange(Change::Settings);
    EXPECT_TRUE(hasButton());
    tap("eventRoulette");
    Player::wait(2);
    EXPECT_TRUE(sees("wheelSpin"));
}

TEST_F(WheelJourney, IconsStayUprightWhileItTurns)
{
    startUnlocked();
    openWheel();
    // ASSERT_TRUE leaves this lambda, not the test.
    const auto areUpright = [this] {
        for (int section = 0; section < wheel().CurrentConfig->sections.size(); ++section) {
            const QQuickItem *sign = find(QStringLiteral("wheelSign%1").arg(section));
            ASSERT_TRUE(sign) << section;
            // The direction in which the icon's own x axis points on the screen. Upright gives (1,
            // 0) at normal size, a quarter turn would give (0, 1) and upside down (-1, 0).
            const QPointF right = sign->mapToScene({1, 0}) - sign->mapToScene({0, 0});
            EXPECT_GT(right.x(), 0) << section;
            EXPECT_NEAR(right.y(), 0, 1e-3) << section;
        }
    };
    areUpright();
    tap("wheelSpin");
    // Long enough to have started and too short to have stopped, so the icons are looked at in
    // mid-turn.
    Player::wait(0.7);
    areUpright();
    Player::wait(8);
    Player::pressKey(Qt::Key_Back); // collects the prize
    Player::wait(4);
    // A prize can bring several rewards to collect, one after the other.
    while (sees("Collect")) {
        tap("Collect");
        Player::wait(3);
    }
    areUpright();
}

TEST_F(WheelJourney, FreeThenForAnAdThenForGems)
{
    startUnlocked();
    openWheel();
    picture("wheel");
    tap("wheelSpin");
    Player::wait(8);
    picture("wheel-prize");
    // Read before the prize is collected, so that the difference below contains it.
    const int before = possessions();
    Player::pressKey(Qt::Key_Back); // also collects the prize
    Player::wait(4);
    while (sees("Collect")) {
        tap("Collect");
        Player::wait(3);
    }
    const int once = possessions() - before;
    EXPECT_GT(once, 0);

    // Both spins for ads are used: the prize of the first is doubled by another ad, that of the
    // second is collected as it is.
    for (int ad = 0; ad < 2; ++ad) {
        tap("wheelSpin");
        Player::wait(12);
        if (ad == 0) {
            const int undoubled = possessions();
            // Drops the earlier payments, so that the bookings below belong to this prize.
            Platform::Local::recordedEvents().clear();
            tap("wheelDouble");
            Player::pressKey(Qt::Key_Back); // ignored while waiting for the ad
            Player::wait(8);
            EXPECT_GT(possessions(), undoubled);
            // A doubled prize raises the sum by an even number, for example 2 * 5 = 10. Had part
            // of it been paid before undoubled was read, the rest could be odd.
            EXPECT_EQ((possessions() - undoubled) % 2, 0) << "what the ad doubles is still there";
            const QStringList booked = bookedCurrencies();
            EXPECT_FALSE(booked.isEmpty());
            // The set drops repeated currencies. Equal sizes mean that the doubled amount was
            // booked at once and not as two halves.
            EXPECT_EQ(QSet<QString>(booked.begin(), booked.end()).size(), booked.size()) << "one earning, not two";
        } else {
            tap("wheelCollect");
        }
        Player::wait(4);
        while (sees("Collect")) {
            tap("Collect");
            Player::wait(3);
        }
    }
    EconomyManager::Instance()->Give({"GEM", 20}, Category::Cheat);
    const int gems = EconomyManager::Instance()->GetBalance("GEM");
    picture("wheel-gems");
    tap("wheelSpin");
    Player::wait(0.5);
    // The price is taken when the wheel starts, before it stops at a prize.
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), gems - 20);

    // The gems are gone but the prize wasn't collected, so it has to survive the restart as a debt
    // that the menu pays.
    start(); // restart while the wheel is spinning
    Player::wait(2);
    picture("wheel-menu");
    EXPECT_TRUE(savedDebts().isEmpty()) << "given in the menu";

    openWheel();
    EXPECT_EQ(wheel().FreeSpinsLeft(), 0);
    ChronoManager::Instance()->StartClock(ChronoManager::Instance()->ServerTime().addDays(1));
    Player::wait(1);
    EXPECT_EQ(wheel().FreeSpinsLeft(), 1) << "a new day";
}

TEST_F(WheelJourney, AVideoFromBeforeTheResetTakesNoneOfTheNewSpins)
{
    openWheelWithoutFreeSpins();
    // Keeps the video under way while the clock jumps to the reset.
    Platform::Local::network().latency = 5;
    tap("wheelSpin");
    ChronoManager::Instance()->StartClock(wheel().NextReset().dateTime);
    Player::wait(20);
    Platform::Local::network() = {};
    EXPECT_TRUE(sees("wheelCollect")) << "the player has watched it";
    // The spin belongs to the period in which it was begun, so the new one still has its free spin
    // and both ads.
    EXPECT_EQ(wheel().FreeSpinsLeft(), 1);
    EXPECT_EQ(wheel().AdSpinsLeft(), 2);
}

TEST_F(WheelJourney, NewSpinsArriveAsSoonAsTheLineIsBack)
{
    openWheelWithoutFreeSpins();
    Platform::Local::network().offline = true;
    // The reset falls into the time without a connection. The panel stays open and has to catch up
    // without being opened again.
    ChronoManager::Instance()->StartClock(wheel().NextReset().dateTime);
    Player::wait(2);
    Platform::Local::network().offline = false;
    Player::wait(2);
    EXPECT_EQ(wheel().FreeSpinsLeft(), 1);
}

// The period of the former progress ended while the wheel was still locked.
TEST_F(WheelJourney, KeepsTheUsedSpinsOfProgressThatWasTakenOver)
{
    startInMenu("English");
    ChronoManager::Instance()->StartClock(ChronoManager::Instance()->ServerTime().addDays(1));
    Player::wait(1);
    RouletteDataHandler &saves = saved<RouletteDataHandler>();
    // Plays the progress that was taken over: a period that still has a day to run, for the same
    // configuration, with its free spin used.
    saves.ResetData(ChronoManager::Instance()->ServerTime().addDays(1), wheel().CurrentConfig->Id());
    saves.AddSpinFreeUsedToday();
    saved<EndlessDataHandler>().SetCurrentLevel("English", 60);
    // More than a full minute passes, in which a late reset would hand the free spin out again.
    Player::wait(61);
    ASSERT_TRUE(wheel().IsEnabled());
    EXPECT_EQ(wheel().FreeSpinsLeft(), 0);
}

// A finger that keeps tapping there would buy the next spin.
TEST_F(WheelJourney, CollectsNowhereNearThePricedSpin)
{
    startUnlocked();
    // Positions are compared on the screen because the two buttons may have different parents. A
    // missing button gives an empty rectangle, which intersects nothing, so the check above it
    // keeps the test from passing by accident.
    const auto placeOf = [this](const QString &button) {
        const QQuickItem *item = find(button);
        EXPECT_TRUE(item) << qPrintable(button);
        return item ? item->mapRectToScene(item->boundingRect()) : QRectF();
    };
    inEveryLook([&](const QString &look) {
        EconomyManager::Instance()->Give({"GEM", 1'000}, Category::Cheat);
        // Three of each kind are more than the one free spin and the two for ads, so the spin
        // after this prize costs gems.
        for (int spins = 0; spins < 3; ++spins) {
            saved<RouletteDataHandler>().AddSpinFreeUsedToday();
            saved<RouletteDataHandler>().AddSpinRVAdUsedToday();
        }
        openWheel();
        tap("wheelSpin");
        waitFor([this] { return sees("wheelCollect"); });
        Player::wait(1);
        picture("wheel-prize" + look);
        tap("wheelCollect");
        const QString collect = text("rewards_claim");
        waitFor([&] { return sees(collect); });
        Player::wait(1);
        // Measured while the button is there, since it is gone once the reward is collected.
        const QRectF collected = placeOf(collect);
        picture("wheel-reward" + look);
        tap(collect);
        Player::wait(3);
        picture("wheel-priced" + look);
        EXPECT_FALSE(placeOf("wheelSpin").intersects(collected)) << qPrintable(look);
    });
}
