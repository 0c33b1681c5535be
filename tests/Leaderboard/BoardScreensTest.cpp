/*
 * Tests the leaderboard screens against a service that can be filled with many players, given a
 * rank and told that a board has finished. crowd puts this service in place of the running one,
 * and after each change to it load makes the manager fetch the boards anew. scheduleAll adds a
 * running event for each mode through the remote settings. With these, the tests check pictures,
 * countdowns, opening speed, the moving row, ways in and out, and that a result is paid once.
 */
#include "Leaderboard/CrowdedBoards.h"
#include "Leaderboard/LeaderboardJourney.h"

#include "Calendar/DailyWordCalendarReworked.h"
#include "Core/Popups/PopUpLayer.h"
#include "Core/Text/FormatUtils.h"
#include "Economy/EconomyManager.h"
#include "Engine/FrameLoop.h"
#include "Engine/Texts.h"
#include "Journey/FrameTimes.h"
#include "Platform/Local/LocalNetwork.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Support/Player.h"

using namespace Pelmora;
using namespace Pelmora::Leaderboard;
using BoardMode = Pelmora::Leaderboard::GameMode;

namespace {

class BoardScreens : public LeaderboardJourney
{
protected:
    // Events start switched off, so the menu shows none until scheduleAll brings its own.
    BoardScreens() { switchEventsOff(); }

    // Replaces the service for the running game. The old one is kept, as it may still be answering.
    void crowd()
    {
        auto boards = std::make_unique<CrowdedBoards>();
        // Only a view of the service, which the platform owns from the next line on. Tests use it
        // to change players, rank and results while the game runs.
        service = boards.get();
        m_before.push_back(std::exchange(Platform::services().leaderboards, std::move(boards)));
        // The published size matches the hundred players the service can have.
        publish(QStringLiteral("leaderboard_bucket_size"), QStringLiteral("100"));
        load();
    }
    // Needed after each change to the service, as the manager shows what it fetched last. It
    // returns only when the boards are ready.
    void load()
    {
        manager().UpdateData();
        waitFor([this] { return manager().IsReady(); });
    }
    static LeaderboardManager &manager() { return *LeaderboardManager::Instance(); }

    // Schedules an event for each mode, lasting a day.
    static void scheduleAll()
    {
        const qint64 now = utcNow().toUnixSeconds();
        RemoteConfigManager &settings = *RemoteConfigManager::Instance();
        // Wraps the present source of settings: the five event keys are answered here, and other
        // keys go on to the earlier function, which is captured by value. A second call would wrap
        // this one again, and the newer times would win.
        settings.firebaseValue = [=, others = settings.firebaseValue](const QString &key) {
            static const QHash<QString, QString> names{{"leaderboard_events_dailyword", "DailyWord"},
                                                       {"leaderboard_events_endless", "Endless"},
                                                       {"leaderboard_events_wordrun", "Wordrun"},
                                                       {"leaderboard_events_trellune", "Trellune"},
                                                       {"leaderboard_events_seltrane", "Seltrane"}};
            if (!names.contains(key))
                return others(key);
            // Preview and start share the second marker, so the event runs at once, and all events
            // end 86,400 seconds after the same moment. Prizes are given for the ranks 1, 3 and
            // 10.
            return std::optional(
                QStringLiteral(R"([{"eventID": 3, "eventName": "%1", "previewTimestamp": %2, "startTimestamp": %2,
                "endTimestamp": %3, "rewards": [{"rank": 1, "rewards": [{"id": "GEM", "amount": 500},
                {"id": "HINT_REVEAL_LETTER", "amount": 3}, {"id": "HINT_REVEAL_KEYBOARD", "amount": 3}]},
                {"rank": 3, "rewards": [{"id": "GEM", "amount": 100}, {"id": "HINT_REVEAL_LETTER", "amount": 1}]},
                {"rank": 10, "rewards": [{"id": "GEM", "amount": 20}]}]}])")
                    .arg(names.value(key))
                    .arg(now)
                    .arg(now + 86'400));
        };
        publish(QStringLiteral("LeaderboardEventsEnabled"), QStringLiteral("1"));
        // The running game reads the new settings only when it is told that they have changed.
        emit WorldWatch::Instance()->changed(Change::Settings);
        Player::wait(2);
        while (IsPopupOpen()) { // news of the events
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
    }
    void expectRowsInOrder()
    {
        // Starts at −1, which is also what heightOf returns for a missing row, so a row that isn't
        // there fails the comparison just like one out of order.
        double last = -1;
        for (int place = 1; place <= 6; ++place) {
            const double y = heightOf(place);
            EXPECT_GT(y, last) << "place " << place;
            last = y;
        }
    }
    // The row's upper edge in window coordinates. Rows are found by the place they stand for, even
    // while they are still moving there.
    double heightOf(int place)
    {
        const QQuickItem *row = find(QStringLiteral("place%1").arg(place));
        return row ? row->mapToScene({}).y() : -1;
    }

    // Null until crowd has been called.
    CrowdedBoards *service = nullptr;

private:
    std::vector<std::unique_ptr<Platform::Leaderboards>> m_before;
};

} // namespace

// Long names in every script, ties, a hundred players and a single one.
TEST_F(BoardScreens, CrowdedBoardPictures)
{
    int heights = 0;
    for (const char *language : {"English", "German", "Arabic", "Korean"}) {
        // The two screen heights alternate: English and Arabic get 1920, German and Korean 2400.
        windowSize = {1080, heights++ % 2 == 0 ? 1920 : 2400};
        const auto nameOf = [&](const char *what) {
            return QStringLiteral("boards-%1-%2").arg(QLatin1String(language), QLatin1String(what)).toLower();
        };
        const auto read = [&](const char *what) { pictureOfWords(nameOf(what)); };
        const auto look = [&](const char *what) { // checks the player list, including names that are cut off
            picture(nameOf(what));
            EXPECT_TRUE(sees("Maximiliana-Konstantinopolis von Wortenbüttel")) << what;
        };
        start();
        startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
        saved<PlayerStatsDataHandler>().SavePlayerLevel(4);
        saved<Saved::LeaderboardDataHandler>().SetCompletedFTUE(true);
        open();
        // The level saved above already opens the boards, so the locked popup is called up
        // directly for its picture.
        manager().OpenLockPopup();
        Player::wait(1);
        read("locked");
        tap("accept");
        crowd();
        // Makes the service report a finished board. It must be loaded before ShowFlow, which then
        // has a result to show.
        service->hasFinished = true;
        load();
        manager().ShowFlow();
        Player::wait(1);
        read("result");
        tap("collectResult");
        Player::wait(4);
        tap(text("rewards_claim"));
        Player::wait(4);
        read("news");
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
        tap("tab_leaderboard");
        Player::wait(1);
        look("100");
        // The other extreme: a list of a single player. Ranks count from 0, so −1 is no place in
        // it.
        service->players = 1;
        service->ownRank = -1;
        load();
        look("1");
        service->players = 100;
        service->ownRank = 1;
        scheduleAll();
        load();
        Player::wait(1);
        look("events");
        // The row of boards is wider than the screen; paging on twice brings the last one into
        // reach.
        tap("boardsAfter");
        tap("boardsAfter");
        tap("board5");
        Player::wait(1);
        look("events-last");
        service->hasFinished = false; // so that only the next game finds it
        stop();
    }
}

TEST_F(BoardScreens, TheTabWaitsForItsTimeAndThePageCountsDown)
{
    startAtLevelFive("English");
    // Formats the time left at the moment of the call, so it must be called right where the screen
    // is compared.
    const auto timeTo = [](const DateTime &end) { return FormatUtils::GetFormattedTimeLeft(end - utcNow()); };
    // Cut off before the game opens, so the boards can't load and the tab has no time to show yet.
    Platform::Local::network().offline = true;
    open();
    picture("leaderboard-tab-waits");
    EXPECT_TRUE(Player::findText(find("tab_leaderboard"), "• • •"));
    Platform::Local::network().offline = false;
    // The boards load by themselves once the network is back; nothing is asked for here.
    waitFor([] { return manager().IsReady(); });
    Player::wait(2);
    EXPECT_TRUE(Player::findText(find("tab_leaderboard"), timeTo(manager().GetSoonerEndTime())));

    tap("tab_leaderboard");
    Player::wait(2);
    Player::pressKey(Qt::Key_Back); // closes the help of the boards
    Player::wait(1);
    picture("leaderboard-season-end");
    // Without events, the page names two different times: the end of the daily board's season and
    // the soonest end of all boards.
    EXPECT_TRUE(sees("Season ends in: " + timeTo(*manager().GetEndTime(manager().standing(BoardMode::Daily).id))));
    EXPECT_TRUE(sees("Next results in " + timeTo(manager().GetSoonerEndTime())));
    EXPECT_FALSE(sees("eventTimer"));

    // Taken just before scheduleAll, whose events also last one day, so both mean practically the
    // same end.
    const DateTime end = utcNow().addDays(1);
    scheduleAll();
    Player::wait(5);
    picture("leaderboard-event-timer");
    EXPECT_FALSE(sees("seasonEnd"));
    EXPECT_TRUE(sees("Next results in " + timeTo(end)));
    EXPECT_TRUE(Player::findText(find("board0"), timeTo(end)));
    // The countdown belongs to the chosen board only, so it moves from the first to the second.
    tap("board1");
    EXPECT_TRUE(Player::findText(find("board1"), timeTo(end)));
    EXPECT_FALSE(Player::findText(find("board0"), timeTo(end)));
}

TEST_F(BoardScreens, AFullBoardOpensAtOnce)
{
    constexpr double Milliseconds = 250;
    startAtLevelFive("English");
    saved<Saved::LeaderboardDataHandler>().SetCompletedFTUE(true);
    crowd();
    // The news is read first, so that it doesn't lie over the tab or count in the measured frames.
    readNews();
    FrameTimes frames;
    frames.at("opening");
    tap("tab_leaderboard");
    frames.at("another tab");
    tap("board1");
    // The rows must be there at once; a short frame would mean little if the list were filled
    // later.
    EXPECT_TRUE(sees("place2"));
    frames.printWorst(4);
    // Compares the work in the longest frame with 250 ms, stretched by how slow the machine is.
    EXPECT_LT(frames.longest(&FrameTimes::Frame::work), Milliseconds * FrameTimes::machineSlowness());
}

// The row moves each time the rank changes, and all rows end in their right places.
TEST_F(BoardScreens, ThePlayersRowMovesToItsNewPlace)
{
    startAtLevelFive("English");
    crowd();
    service->ownRank = 2;
    scheduleAll();
    load();
    tap("tab_leaderboard");
    Player::wait(2);
    // Help and news may cover the list; Back is pressed up to five times until the player's own
    // row can be seen.
    for (int i = 0; i < 5 && !sees("ownPlace"); ++i) {
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
    }
    // The distance between two neighbouring rows. With it and the top, the place of rank r is top
    // + r × step.
    const double step = heightOf(2) - heightOf(1);
    const double top = heightOf(1);
    ASSERT_GT(step, 0);
    expectRowsInOrder();
    int before = 2;
    // The first rank is 2, so the moves go up to 0, down to 4 and up to 1. For the second move,
    // the row for place 5 must begin at top + 0 × step and end at top + 4 × step.
    for (const int rank : {0, 4, 1}) {
        service->ownRank = rank;
        load();
        EXPECT_NEAR(heightOf(rank + 1), top + before * step, 1) << "it begins where it was";
        // Long enough to catch the row on its way for the picture, while the following second lets
        // it arrive.
        Player::wait(0.85);
        if (rank == 4)
            picture("leaderboard-climb");
        Player::wait(1);
        EXPECT_NEAR(heightOf(rank + 1), top + rank * step, 1);
        expectRowsInOrder();
        before = rank;
    }
    // Far below the six rows that are checked. Coming back from there, the row has no visible
    // starting point, so it must stand in its place at once, without moving.
    service->ownRank = 40;
    load();
    expectRowsInOrder();
    service->ownRank = 2;
    load();
    EXPECT_NEAR(heightOf(3), top + 2 * step, 1) << "it was too far down to be seen";
}

TEST_F(BoardScreens, OpenAndCloseBehindAWipe)
{
    startAtLevelFive("English");
    saved<Saved::LeaderboardDataHandler>().SetCompletedFTUE(true);
    for (int i = 0; i < 2; ++i) {
        manager().OpenLeaderboardPanel(BoardMode::Endless);
        // Comes while the wipe is still running and must change nothing: a single Back below
        // closes the boards again.
        manager().OpenLeaderboardPanel(BoardMode::Endless); // a second tap
        Player::wait(0.2);
        EXPECT_FALSE(manager().IsLeaderboardOpen()) << "not before the screen is covered";
        Player::wait(2);
        EXPECT_TRUE(manager().IsLeaderboardOpen());
        EXPECT_FALSE(sees("tab_home"));
        picture("leaderboard-over-menu");
        Player::pressKey(Qt::Key_Back);
        Player::wait(2);
        EXPECT_FALSE(manager().IsLeaderboardOpen());
        EXPECT_TRUE(sees("tab_home")) << "and nothing asks whether to leave the game";
    }
    manager().OpenLeaderboardPanel();
    Player::wait(2);
    // This button leaves the boards for the calendar, so the panel must not stay open behind it.
    tap("earnPlace");
    Player::wait(2);
    EXPECT_TRUE(DailyWordCalendarReworked::IsOpen());
    EXPECT_FALSE(manager().IsLeaderboardOpen());
}

TEST_F(BoardScreens, AButtonLeadsThereWhenTheBarHasNoTab)
{
    startInMenu("English");
    EXPECT_FALSE(sees("leaderboardButton"));
    // Without the bottom bar there is no tab, and the menu shows a button instead once it has been
    // told to update.
    publish("BottomPanelEnabled", "0");
    emit MainMenuEvents::instance().OnMainMenuUpdated();
    Player::wait(1);
    picture("leaderboard-button-locked");
    tap("leaderboardButton");
    picture("leaderboard-locked");
    int opensAt = 0;
    // Besides its answer, the call fills in the level at which the boards open, which the popup's
    // text must name.
    EXPECT_TRUE(PlayerStatsManager::Instance()->IsFeatureLocked(LockedFeatureType::Tournament, opensAt));
    EXPECT_TRUE(sees(fill(text("leaderboards_locked_popup_message"), "count", opensAt)));
    tap("accept");
    Player::wait(1);

    saved<PlayerStatsDataHandler>().SavePlayerLevel(4);
    // The saved level alone doesn't refresh the menu; the signal makes it unlock the button.
    emit MainMenuEvents::instance().OnMainMenuUpdated();
    Player::wait(3);
    picture("leaderboard-button");
    tap("leaderboardButton");
    Player::wait(2);
    EXPECT_TRUE(manager().IsLeaderboardOpen());
}

// The result isn't shown over the calendar, and loading the boards meanwhile doesn't show it twice.
TEST_F(BoardScreens, AResultComesWhenTheCalendarClosesAndPaysOnce)
{
    startAtLevelFive("English");
    saved<Saved::LeaderboardDataHandler>().SetCompletedFTUE(true);
    for (int i = 0; i < 18; ++i)
        play(1);
    // Read while the game still runs, as the next start happens an hour after this moment, when
    // the board has ended.
    const DateTime reset = manager().GetSoonerEndTime();
    stop();
    FrameLoop::instance().useManualTime(reset.addSeconds(3600));
    open(); // closes the season's offers
    // Counted only after the start, so that gems from anything shown there aren't taken for the
    // prize.
    const int gems = EconomyManager::Instance()->GetBalance("GEM");
    ASSERT_FALSE(sees("collectResult"));
    tap("calendar");
    Player::wait(1);
    EXPECT_FALSE(sees("collectResult"));
    // Closing the calendar is what lets the waiting result appear; nothing else is tapped in
    // between.
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    ASSERT_TRUE(sees("collectResult"));
    // Loading now brings in the same finished board a second time while its result is still on the
    // screen.
    load(); // finds the result again
    tap("collectResult");
    Player::wait(5);
    const int richer = EconomyManager::Instance()->GetBalance("GEM");
    EXPECT_GT(richer, gems);
    // Asks once more for anything waiting. If the second finding had been queued, the result would
    // show again and the gems would rise.
    manager().ShowFlow();
    Player::wait(2);
    EXPECT_FALSE(sees("collectResult"));
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), richer);
}
