/*
 * Tests server time, the fetching of settings and the repeating timer, all on simulated frames.
 * Server time comes from an answer that RemoteConfigManager fetches and ChronoManager carries
 * forward, so the tests change the device clock, put the device to sleep or slow the network and
 * compare the result. The timer tests count calls on small receiver objects.
 */
#include "Engine/Device.h"
#include "Shell/ChronoManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/RemoteConfigManager.h"
#include "ShellFixture.h"

using namespace Pelmora;
using Platform::Local::network;

class Clock : public ShellFixture
{
protected:
    ChronoManager chrono;
    RemoteConfigManager settings;
};

TEST_F(Clock, RunsOnTheServersTimeWhateverTheDeviceSays)
{
    // Before the first answer from the server, the minimum date stands for an unknown time.
    EXPECT_EQ(chrono.ServerTime(), DateTime::minimum());
    EXPECT_EQ(chrono.LocalizedServerTime(), DateTime::minimum());

    const DateTime server = utcNow();
    ASSERT_TRUE(resultOf(settings.FetchServerTime(), 1));
    const auto clock = device().utcClock;
    device().utcClock = [] { return DateTime(2040, 1, 1); }; // the player changes the device's clock
    wait(3600);
    // One second passes in resultOf and 3600 in the wait, so 3601 in all. The jump to 2040 adds
    // nothing.
    EXPECT_NEAR((chrono.ServerTime() - server).totalSeconds(), 3601, 0.1);
    EXPECT_NEAR((chrono.LocalizedServerTime() - chrono.ServerTime()).totalHours(), 1, 1e-6);
    device().utcClock = clock;
}

TEST_F(Clock, RunsOnWhileTheDeviceSleeps)
{
    constexpr double Night = 8 * 3600;
    ASSERT_TRUE(resultOf(settings.FetchServerTime(), 1));
    // Without a network the time can't be fetched again, so the clock itself has to account for
    // the eight hours of sleep.
    network().offline = true;
    FrameLoop::instance().sleep(Night);
    wait(0.1);
    EXPECT_NEAR((utcNow() - chrono.ServerTime()).totalSeconds(), 0, 0.1);

    network().offline = false;
    network().latency = 5;
    settings.BeginFetchingTime();
    wait(1);
    FrameLoop::instance().sleep(Night); // while the answer is on its way
    // The request has now had 5.5 waking seconds, more than its latency of 5. Its answer would be
    // a night old, so using it would set the clock back by about eight hours.
    wait(4.5);
    EXPECT_NEAR((utcNow() - chrono.ServerTime()).totalSeconds(), 0, 0.1);
    wait(30);
    EXPECT_NEAR((utcNow() - chrono.ServerTime()).totalSeconds(), 5, 0.1) << "the way of a new answer";
}

TEST_F(Clock, StartsAsSoonAsTheServerAnswers)
{
    network().offline = true;
    EXPECT_FALSE(resultOf(settings.FetchServerTime()));
    network().offline = false;
    // Nobody asks again here: the failed fetch has to be repeated without another call once the
    // network is back.
    wait(20);
    EXPECT_GT(chrono.ServerTime(), DateTime::minimum());
}

TEST_F(Clock, ASlowLineDoesNotHoldTheStartUp)
{
    int fetched = 0;
    WorldWatch world;
    // testFlag gives 0 or 1, so only changes that include the settings are counted.
    connect(&world, &WorldWatch::changed, [&](Changes changes) { fetched += changes.testFlag(Change::Settings); });
    network().latency = 60;
    EXPECT_FALSE(resultOf(settings.FetchFirebase(), 5));
    EXPECT_EQ(fetched, 0);
    wait(60); // a late answer is still used
    EXPECT_EQ(fetched, 1);

    network().latency = 0;
    network().failNext("RemoteConfig.fetchAndActivate", {Platform::Failure::Kind::Service, "down"});
    EXPECT_FALSE(resultOf(settings.FetchFirebase(), 1));
    // A failed fetch must not announce new settings.
    EXPECT_EQ(fetched, 1);
    EXPECT_TRUE(resultOf(settings.FetchFirebase(), 1));
    wait(0.1);
    EXPECT_EQ(fetched, 2);
}

namespace {

struct Counter : QObject
{
    int ticks = 0, others = 0;
    GlobalTimerManager *stopAtThree = nullptr;
    void tick()
    {
        // Unsubscribes from inside its own call, so the timer has to cope with its list changing
        // while it runs.
        if (++ticks == 3 && stopAtThree)
            stopAtThree->Unsubscribe(this, &Counter::tick);
    }
    void other() { ++others; }
};

} // namespace

TEST(GlobalTimer, CallsOnceForEachInterval)
{
    const auto wait = [](double seconds) { FrameLoop::instance().advance(seconds); };
    GlobalTimerManager timer;
    Counter counter;
    // Intervals of zero or less are refused, and even the immediate call requested by true does
    // not happen.
    EXPECT_FALSE(timer.Subscribe(0, &counter, &Counter::tick));
    EXPECT_FALSE(timer.Subscribe(-1, &counter, &Counter::tick, true));
    EXPECT_EQ(counter.ticks, 0);

    EXPECT_TRUE(timer.Subscribe(2, &counter, &Counter::tick));
    EXPECT_TRUE(timer.Subscribe(60, &counter, &Counter::other, true));
    // Ticks fall at 2, 4 and 6 seconds. The other subscription has true as its last argument and
    // is called at once, then again after 60 seconds.
    wait(7);
    EXPECT_EQ(counter.ticks, 3);
    EXPECT_EQ(counter.others, 1);

    timer.Subscribe(1, &counter, &Counter::tick);
    timer.Unsubscribe(&counter, &Counter::tick); // removes both subscriptions
    wait(60);
    EXPECT_EQ(counter.ticks, 3);
    EXPECT_EQ(counter.others, 2);

    Counter late;
    timer.Subscribe(1, &late, &Counter::tick);
    FrameLoop::instance().everyFrame(&late, [](double) {}); // keeps the frames short
    FrameLoop::instance().setTimeScale(100);                // makes a frame last 1.7 seconds
    // The single frame lasts about 1.67 seconds, so the tick due at 1 comes late. The next
    // interval counts from there: nothing by 2.17, a second tick by 3.17.
    wait(1 / 60.0);
    FrameLoop::instance().setTimeScale(1);
    wait(0.5);
    EXPECT_EQ(late.ticks, 1);
    wait(1);
    EXPECT_EQ(late.ticks, 2) << "a full interval later";

    Counter itself;
    itself.stopAtThree = &timer;
    timer.Subscribe(1, &itself, &Counter::tick, true);
    {
        // Destroyed while still subscribed, so the timer must drop it before the wait below.
        Counter gone;
        timer.Subscribe(1, &gone, &Counter::tick);
    }
    wait(10);
    // One immediate call and two after an interval each, then it unsubscribes itself.
    EXPECT_EQ(itself.ticks, 3);
}
