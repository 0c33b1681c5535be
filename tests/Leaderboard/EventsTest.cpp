/*
 * Checks when timed events are seen to come, run and end, and which board a win is credited to.
 * The fixture answers configuration keys from a map of JSON lists. publish() changes that map and
 * signals a settings change, which makes the manager take up the new events. The tests then move
 * time on with wait(), report wins through the game signals and read the boards.
 */
#include "Leaderboard/LeaderboardFixture.h"

#include "SaveData/Records/LeaderboardEventConfig.h"

#include "Engine/Json.h"

using namespace Pelmora;
using namespace Pelmora::Leaderboard;

namespace {

// Schedules events relative to the current time, in seconds.
class Events : public LeaderboardFixture
{
protected:
    void SetUp() override
    {
        config.firebaseValue = [this](const QString &key) {
            return lists.contains(key) ? std::optional(lists.value(key)) : std::nullopt;
        };
        // Filled before the base SetUp, which already starts a manager: it then finds an empty
        // list for each of these modes, and no event runs until a test publishes one.
        for (const char *mode : {"dailyword", "endless", "wordrun", "trellune", "seltrane"})
            lists[QStringLiteral("leaderboard_events_") + mode] = QStringLiteral("[]");
        settings["LeaderboardEventsEnabled"] = "1";
        LeaderboardFixture::SetUp();
    }

    // A negative offset lies in the past: offsets -9, -9, 10 give an event that began nine seconds
    // ago and has ten left.
    static LeaderboardEventConfig event(int id, const char *mode, int preview, int start, int end)
    {
        const int now = int(utcNow().toUnixSeconds());
        return {id, mode, now + preview, now + start, now + end, {}};
    }
    void publish(const QList<LeaderboardEventConfig> &events)
    {
        lists["leaderboard_events_endless"] =
            QString::fromUtf8(toJson(events)); // the mode is taken from the event's name, not from the list
        emit world->changed(Change::Settings);
    }
    static QList<int> idsOf(const LeaderboardEventManager::Configs &events)
    {
        QList<int> ids;
        for (const LeaderboardEventConfig &each : events)
            ids.append(each.eventID);
        return ids;
    }

    QHash<QString, QString> lists;
};

} // namespace

TEST_F(Events, ComeRunAndEnd)
{
    const LeaderboardEventManager &events = boards->events();
    int updates = 0;
    connect(&events, &LeaderboardEventManager::OnLeaderboardEventsUpdated, this, [&] { ++updates; });
    // One event for each state, with the limits included: event 1 ends at this very second and is
    // already archived, while event 2 starts at it and already runs. Event 3 is in its preview,
    // and event 4 has five seconds to go until its own. Event 6 names an unknown mode and must
    // appear in none of the lists.
    publish({event(1, "Endless", -9, -9, 0), event(2, "Endless", -9, 0, 10), event(3, "Endless", 0, 10, 20),
             event(4, "Wordrun", 5, 10, 20), event(5, "Wordrun", -9, -9, 10), event(6, "Unheard", -9, -9, 10)});
    EXPECT_EQ(idsOf(events.ArchivedEventConfigs()), QList<int>{1});
    EXPECT_EQ(idsOf(events.CurrentRunningEventConfigs()), (QList<int>{2, 5}));
    EXPECT_EQ(idsOf(events.IncomingEventConfigs()), QList<int>{3});
    EXPECT_EQ(idsOf(events.FutureEventConfigs()), QList<int>{4});
    EXPECT_EQ(updates, 0);

    // Passes both moments of change: at 5 seconds event 4 enters its preview, at 10 seconds events
    // 2 and 5 end while 3 and 4 start. Publishing itself sent no update, so the count is two.
    wait(11.5);
    EXPECT_EQ(idsOf(events.ArchivedEventConfigs()), (QList<int>{1, 2, 5}));
    EXPECT_EQ(idsOf(events.CurrentRunningEventConfigs()), (QList<int>{3, 4}));
    EXPECT_TRUE(events.FutureEventConfigs().isEmpty());
    EXPECT_EQ(updates, 2) << "one can be seen to come; then all at once";
    EXPECT_EQ(events.GetRunningEventID(LeaderboardEventType::Endless), 3);
    EXPECT_EQ(events.GetRunningEventID(LeaderboardEventType::Wordrun), 4);
    // A list that cannot be used must not disturb the events that came from another list.
    for (const char *broken : {"", "{", "{}"}) {
        lists["leaderboard_events_seltrane"] = broken;
        emit world->changed(Change::Settings);
        EXPECT_EQ(idsOf(events.CurrentRunningEventConfigs()), (QList<int>{3, 4})) << broken;
    }
}

TEST_F(Events, AWinBeforeTheBoardsAreKnownIsAStepAsAnyOther)
{
    publish({event(7, "Endless", 0, 0, 86'400), event(8, "Trellune", 0, 0, 86'400), event(9, "Wordrun", 0, 0, 86'400)});
    open();
    const auto win = [this](int level) {
        emit games.OnEndlessGameOver({level, 3, 3, 0});
        emit games.OnTrelluneGameOver(true);
        games.WordRunGameFinished(level, true);
    };
    // The levels rise to tell a count from a sum: three wins at levels 1, 2 and 3 are worth 3
    // points on the endless board, not 6.
    for (const int level : {1, 2, 3}) {
        win(level);
        wait(10);
    }
    // Slow answers keep the new manager without its boards when the next win arrives. open() would
    // not do here, because it waits three seconds before it returns.
    Platform::Local::network().latency = 1;
    boards = std::make_unique<LeaderboardManager>();
    boards->Initialize(QStringLiteral("English"));
    win(1); // starts a new run
    wait(0.5);
    Platform::Local::network().latency = 0.1;
    wait(60);
    // Three earlier wins and one new one make 4. The word run keeps the highest level instead, so
    // the new run at level 1 leaves the 3 as it was.
    EXPECT_EQ(score(boards->event(GameMode::Endless)), 4);
    EXPECT_EQ(score(boards->event(GameMode::Trellune)), 4);
    EXPECT_EQ(score(boards->event(GameMode::WordRun)), 3) << "its best";
}

TEST_F(Events, OneThatBeginsDuringTheGameHasItsOwnBoard)
{
    publish({event(7, "Endless", 0, 5, 86'400), event(8, "DailyWord", 0, 5, 86'400)});
    // The manager is already running when the events start at 5 seconds, so it has to change
    // boards without a restart.
    wait(15);
    emit games.OnEndlessGameOver({1, 3, 3, 0});
    winDaily(3); // this game began before the event, so it has no points
    wait(10);
    EXPECT_EQ(boards->event(GameMode::Endless).id, "EndlessEvent_English_7");
    EXPECT_EQ(score(boards->event(GameMode::Endless)), 1);
    EXPECT_EQ(boards->event(GameMode::Daily).id, "DailyEvent_English_8");
    // The late daily win must not fall back to the standing board either, so both are checked for
    // an entry.
    EXPECT_FALSE(boards->event(GameMode::Daily).playerEntry);
    EXPECT_FALSE(boards->standing(GameMode::Daily).playerEntry);
}

TEST_F(Events, ALevelOfAnEventGameCountsForTheEventInWhichItWasBegun)
{
    publish({event(7, "Trellune", 0, 0, 20), event(8, "Trellune", 20, 20, 86'400)});
    open();
    // With the three seconds in open(), 33 seconds have passed: event 7 ended at 20 and event 8
    // has taken over by the clock. The level was already open under event 7, so the win still
    // belongs there.
    wait(30);
    emit games.OnTrelluneGameOver(true);
    wait(10);
    EXPECT_EQ(boards->event(GameMode::Trellune).id, "TrelluneEvent_English_7");
    EXPECT_EQ(score(boards->event(GameMode::Trellune)), 1);
}
