/*
 * Drives an EventsManager with a fixed server time and a feature that writes down what it is told.
 * Events are registered as JSON text or renewed as configs, and the manager answers by calling
 * ChangeActiveConfig() on the feature, with -1 when no event is left. Time passes by advancing the
 * frame loop, so no test really waits. The tests then compare the list of played ids, the active
 * events or the log lines.
 */
#include "Engine/FrameLoop.h"
#include "Engine/Log.h"
#include "LiveEvents/EventsManager.h"
#include "Shell/ChronoManager.h"

#include <gmock/gmock.h>

using namespace Pelmora;
using testing::Contains;
using testing::ElementsAre;

namespace {

constexpr qint64 Start = 1'800'000'000; // the server's time at the start of each test

struct Feature : IEventHandler
{
    QString GetFeatureID() const override { return QStringLiteral("quiz"); }
    Schedule GetSchedule() const override { return {}; }
    bool IsConfigValid(int id) const override { return id != 99; }
    // Counts the question even when the answer is no, which lets a test see how often the manager
    // asks.
    bool CanChangeConfig() override { return ++asked, letsGo; }
    void ChangeActiveConfig(int id) override { played.append(id); }
    bool IsEventButtonAvailable() const override { return true; }

    bool letsGo = true;
    int asked = 0;
    QList<int> played;
};

struct Times
{
    int id;
    qint64 preview, start, end; // seconds after the start of the test; 0: unlimited
};

QString configs(const QList<Times> &events, int drawerSlot = 0)
{
    // An offset of 0 is written as 0, which means unlimited and not the start of the test; times
    // that have just passed therefore use -5.
    const auto stamp = [](qint64 offset) { return QString::number(offset ? Start + offset : 0); };
    QStringList items;
    for (const Times &each : events)
        items.append(QStringLiteral(R"({"other":1,"eventConfig":{"id":%1,"drawerSlot":%2,"previewTimestamp":%3,)"
                                    R"("startTimestamp":%4,"endTimestamp":%5}})")
                         .arg(QString::number(each.id), QString::number(drawerSlot), stamp(each.preview),
                              stamp(each.start), stamp(each.end)));
    return '[' + items.join(',') + ']';
}

class LiveEvents : public testing::Test
{
protected:
    LiveEvents()
    {
        chrono.StartClock(DateTime::fromUnixSeconds(Start));
        setLogListener([this](LogLevel, const QString &line) { log.append(line); });
    }
    // The listener captures this fixture, so it must go before the log it writes to.
    ~LiveEvents() override { setLogListener({}); }
    void registerEvents(const QString &text, bool force = false)
    {
        events.RegisterEvents(QStringLiteral("Quiz"), text, &feature, force);
    }
    static void wait(double seconds) { FrameLoop::instance().advance(seconds); }

    ChronoManager chrono;
    // Declared before the manager and so destroyed after it, since the manager calls the feature
    // through a pointer.
    Feature feature;
    EventsManager events;
    QStringList log;
};

} // namespace

TEST_F(LiveEvents, TheEventThatEndsFirstIsPlayed)
{
    const struct
    {
        const char *what;
        QList<Times> events;
        // Being announced is enough to be played, and of several the one with the earliest end
        // wins, so 60 beats 90. The event that ends before it starts and the refused one have
        // earlier ends than their rivals, 80 and 10 against 95, so they would win if they were not
        // dropped.
        QList<int> played; // after registration
    } cases[] = {
        {"open on all sides", {{1, 0, 0, 0}}, {1}},
        {"announced but not begun", {{1, -5, 50, 90}}, {1}},
        {"not yet announced", {{1, 5, 50, 90}}, {}},
        {"overlapping", {{1, -5, -5, 90}, {2, -5, -5, 60}}, {2}},
        {"equal ends", {{1, -5, -5, 90}, {2, -5, -5, 90}}, {1}},
        {"the fallback's times do not matter", {{1, 50, 50, 90}, {0, 70, 70, 80}}, {0}},
        {"ended", {{1, -50, -50, -5}}, {}},
        {"ends before it starts", {{1, -50, 90, 80}, {2, 0, 0, 95}}, {2}},
        {"refused by the feature", {{99, 0, 0, 10}, {2, 0, 0, 95}}, {2}},
        {"milliseconds for seconds", {{1, 0, 0, Start * 1000}, {2, 0, 0, 95}}, {2}},
    };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.what);
        Feature quiz;
        // Each case registers under its own name, because a second registration under one name is
        // refused.
        events.RegisterEvents(QLatin1String(each.what), configs(each.events), &quiz);
        EXPECT_EQ(quiz.played, each.played);
    }
}

TEST_F(LiveEvents, EventsFollowEachOtherWhenTheFeatureAllows)
{
    registerEvents(configs({{1, -5, -5, 10}, {2, 20, 25, 30}}));
    feature.letsGo = false;
    wait(9.5);
    EXPECT_EQ(feature.asked, 0);
    // The time is now 14.5 and event 1 ended at 10, so the feature was asked at 10, 11, 12, 13 and
    // 14.
    wait(5);
    EXPECT_EQ(feature.asked, 5) << "once a second";
    EXPECT_THAT(feature.played, ElementsAre(1));
    feature.letsGo = true;
    wait(1);
    EXPECT_THAT(feature.played, ElementsAre(1, -1));
    EXPECT_TRUE(events.GetActiveEvents().isEmpty());
    // Event 2 is taken up when it is announced at 20, not at its start at 25, and is over at 30.
    wait(20);
    EXPECT_THAT(feature.played, ElementsAre(1, -1, 2, -1));
}

TEST_F(LiveEvents, NewSettingsTakeTheirPlaceWhenTheFeatureAllows)
{
    registerEvents(configs({{1, -5, -5, 50}}));
    feature.letsGo = false;
    const auto renew = [this](int id, const Schedule &times) {
        PelEventConfig config{.id = id};
        config.setSchedule(times);
        events.RenewEvents(QStringLiteral("Quiz"), {config}, &feature);
    };
    renew(2, {Start - 5, Start - 5, Start + 90});
    wait(2);
    EXPECT_THAT(feature.played, ElementsAre(1)) << "somebody plays it";
    EXPECT_EQ(events.GetActiveEvents().value(QStringLiteral("Quiz")).event->config.id, 1);
    feature.letsGo = true;
    // The new event replaces the running one directly, without a -1 between them.
    wait(1);
    EXPECT_THAT(feature.played, ElementsAre(1, 2));
    // These settings are already over, so the running event is withdrawn at once, without a wait.
    renew(3, {Start - 9, Start - 9, Start - 5});
    EXPECT_THAT(feature.played, ElementsAre(1, 2, -1));
    renew(4, {Start - 5, Start - 5, Start + 90});
    events.RenewEvents(QStringLiteral("Quiz"), {}, &feature);
    EXPECT_THAT(feature.played, ElementsAre(1, 2, -1, 4, -1)) << "an empty list withdraws them";
}

TEST_F(LiveEvents, ButtonsStandWhileTheEventRuns)
{
    registerEvents(configs({{1, -5, 10, 20}}, -1));
    const auto hasButton = [this] {
        return events.GetActiveEvents().value(QStringLiteral("Quiz")).HasButton(chrono.ServerTime());
    };
    EXPECT_FALSE(hasButton());
    wait(11);
    EXPECT_TRUE(hasButton());
    // Refusing the change keeps the event active at 21 seconds, past its end at 20, which shows
    // that the button goes by the times and not by whether the event is active.
    feature.letsGo = false;
    wait(10);
    EXPECT_FALSE(events.GetActiveEvents().isEmpty());
    EXPECT_FALSE(hasButton());
}

TEST_F(LiveEvents, WhatCannotBeRegisteredLeavesTheFeatureWithoutEvents)
{
    registerEvents(QStringLiteral("[{"));
    registerEvents(QString());
    registerEvents(QStringLiteral("[{}]"));
    registerEvents(configs({{1, -9, -9, -5}}));
    EXPECT_TRUE(feature.played.isEmpty());

    registerEvents(configs({{7, -9, -9, -5}}), true); // accepted, but already over
    EXPECT_TRUE(feature.played.isEmpty());
    // This event is open and would be played at once, but the forced registration holds the name.
    // The failed attempts before that one did not.
    registerEvents(configs({{1, 0, 0, 0}}));
    EXPECT_TRUE(feature.played.isEmpty());
    EXPECT_THAT(log,
                Contains(QStringLiteral("[Events] The same feature's events cannot be registered more than once.")));
}
