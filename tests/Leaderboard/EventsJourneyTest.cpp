#include "Leaderboard/LeaderboardJourney.h"

#include "Calendar/DailyWordCalendarReworked.h"
#include "Classic/ClassicController.h"
#include "Core/Popups/PopUpLayer.h"
#include "Daily/DailyWordController.h"
#include "Economy/EconomyManager.h"
#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Leaderboard/DailyPuzzle/DailyPuzzleEventGameplayController.h"
#include "Leaderboard/Events/EventAnnouncementPopup.h"
#include "Leaderboard/Events/LeaderboardEventController.h"
#include "Platform/Local/LocalBoards.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Services.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/ChronoManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/AnnouncementManager.h"
#include "Shell/Notices/MainMenuEvents.h"

#include <ctime>

using namespace Pelmora;
using namespace Pelmora::Leaderboard;
using Platform::Local::LocalBoard;
using BoardMode = Pelmora::Leaderboard::GameMode;

namespace {

struct EventMode
{
    const char *name;
    BoardMode mode;
    void (*win)(int level);
    double afterTwoOffline; // the score after two games without a connection
    double afterOneMore;
};

constexpr EventMode Modes[] = {
    {"DailyWord", BoardMode::Daily,
     [](int) {
         LeaderboardManager::Instance()->DailyPuzzleBonus = [] { return std::optional(320); };
         emit GameEventsManager::Instance()->OnDailyGameOver({DailyGameEvents::GameState::Victory, today(), 0, 3, 0});
     },
     640, 960},
    {"Endless", BoardMode::Endless,
     [](int level) {
         emit GameEventsManager::Instance()->OnEndlessGameOver({level, 3, 3, 0});
     },
     2, 3},
    {"Wordrun", BoardMode::WordRun, // only counts online, because the best streak must be known
     [](int level) { GameEventsManager::Instance()->WordRunGameFinished(level, true); }, 0, 1},
    {"Trellune", BoardMode::Trellune, [](int) { emit GameEventsManager::Instance()->OnTrelluneGameOver(true); }, 2, 3},
    {"Seltrane", BoardMode::Seltrane, [](int) { emit GameEventsManager::Instance()->OnSeltraneGameOver(true); }, 2, 3},
};

Task<> addScore(QString board, double score)
{
    co_await Platform::services().leaderboards->addScore(board, score);
}

class EventsJourney : public LeaderboardJourney
{
protected:
    void openAt(const DateTime &time)
    {
        stop();
        FrameLoop::instance().useManualTime(time);
        open();
    }
    void waitForResult() // on one of the next visits, as other news may be shown first
    {
        for (int visit = 0; visit < 8 && !sees("collectResult"); ++visit) {
            Player::pressKey(Qt::Key_Back);
            GameManager::Instance()->LoadMainMenuScene();
            for (int i = 0; i < 80 && !sees("collectResult"); ++i)
                Player::wait(0.1);
        }
        ASSERT_TRUE(sees("collectResult"));
        Player::wait(1);
    }
    static const LeaderboardManager::Board &board(const EventMode &mode)
    {
        return LeaderboardManager::Instance()->event(mode.mode);
    }
    static double score(const EventMode &mode) { return board(mode).playerEntry ? board(mode).playerEntry->score : 0; }
};

class EventOfEachMode : public EventsJourney, public testing::WithParamInterface<EventMode>
{};

} // namespace

// Uses the published schedule. Offline games count later, other players keep scoring, the event ends while the game is
// open, its prize is given once, and the next event starts from zero.
TEST_P(EventOfEachMode, FromItsFirstDayToTheNextOne)
{
    const EventMode &mode = GetParam();
    const QList<LocalBoard> boards = Platform::Local::localBoards();
    const LocalBoard &schedule =
        *std::find_if(boards.begin(), boards.end(), [&](const auto &each) { return each.events.name == mode.name; });
    const int number = schedule.versionAt(utcNow()) + 1;
    FrameLoop::instance().useManualTime(schedule.startOf(number).addDays(1));
    startAtLevelFive("English");
    for (int visit = 0; visit < 4; ++visit) { // each visit announces one event
        Player::wait(3);
        Player::pressKey(Qt::Key_Back);
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(5);
    }

    Platform::Local::network().offline = true;
    mode.win(1);
    Player::wait(1);
    mode.win(2);
    Player::wait(1);
    Platform::Local::network().offline = false;
    openAt(utcNow().addDays(1));
    EXPECT_EQ(board(mode).id.section('_', -1).toInt(), number);
    EXPECT_EQ(score(mode), mode.afterTwoOffline);
    mode.win(1);
    Player::wait(15);
    EXPECT_EQ(score(mode), mode.afterOneMore);
    const double best = board(mode).top->entries.first().score;
    // As many points as several more days of games would bring.
    startTask(LeaderboardManager::Instance(), addScore(board(mode).id, 100'000));
    Player::wait(1);

    openAt(schedule.endOf(number).addSeconds(-60));
    EXPECT_EQ(board(mode).top->entries.first().playerName, board(mode).playerEntry->playerName);
    EXPECT_GT(board(mode).top->entries[1].score, best);
    EXPECT_FALSE(sees("collectResult"));
    const int gems = EconomyManager::Instance()->GetBalance("GEM");
    Player::wait(70); // the event ends; if this visit has already shown a popup, the next one shows the result
    for (int visit = 0; visit < 10; ++visit) { // several events that end on the same day are shown one after the other
        Player::wait(1);
        if (sees("collectResult")) {
            picture(QStringLiteral("event-result-%1-%2").arg(mode.name).arg(visit));
            tap("collectResult");
            Player::wait(5);
            if (sees("Collect"))
                tap("Collect");
            Player::wait(3);
        }
        if (sees("goToEvent"))
            Player::pressKey(Qt::Key_Back);
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(8);
    }
    const int prize = EconomyManager::Instance()->GetBalance("GEM") - gems;
    EXPECT_GE(prize, 150);

    start();
    Player::wait(8);
    EXPECT_FALSE(sees("collectResult"));
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), gems + prize);

    openAt(schedule.startOf(number + 1).addSeconds(7200));
    Player::wait(5);
    EXPECT_EQ(board(mode).id.section('_', -1).toInt(), number + 1);
    EXPECT_EQ(score(mode), 0);
    EXPECT_FALSE(board(mode).top->entries.isEmpty());
}

INSTANTIATE_TEST_SUITE_P(Modes, EventOfEachMode, testing::ValuesIn(Modes),
                         [](const auto &info) { return std::string(info.param.name); });

TEST_F(EventsJourney, TheLastGameCountsAlsoWhenItIsSentAfterTheEnd)
{
    startAtLevelFive("English");
    const DateTime end = DateTime::fromUnixSeconds(
        LeaderboardManager::Instance()->events().GetAvailableEvent(LeaderboardEventType::DailyWord)->endTimestamp);
    Platform::Local::network().offline = true;
    Modes[0].win(1);
    Player::wait(1);
    stop();
    Platform::Local::network().offline = false;
    FrameLoop::instance().useManualTime(end.addSeconds(3600));
    start();
    waitFor([this] { return sees("collectResult"); });
    Player::wait(1);
    EXPECT_TRUE(sees("#23")) << "the last of all players, but one of them";
}

// A score from an offline game arrives too late, and the service refuses it.
TEST_F(EventsJourney, ARefusedScoreHoldsBackNoPrize)
{
    startAtLevelFive("English");
    Modes[1].win(1);
    Player::wait(5);
    Platform::Local::network().offline = true;
    Modes[0].win(1);
    Player::wait(1);
    stop();
    Platform::Local::network() = {};
    Platform::Local::network().refusesLateScores = true;
    FrameLoop::instance().useManualTime(DateTime(2026, 3, 17, 9, 0, 0, DateTime::Kind::Utc)); // both events have ended
    start();
    waitForResult();
    EXPECT_TRUE(sees("Endless"));
    tap("collectResult");
    Player::wait(5);
    EXPECT_FALSE(LeaderboardDataHandler::Instance()->isWaiting("DailyEvent_English_10"));
}

// The answer arrives after the player's next tap.
TEST_F(EventsJourney, AResultWaitsForTheNextMenu)
{
    startAtLevelFive("English");
    Modes[1].win(1);
    for (int visit = 0; visit < 4; ++visit) { // only events that the player knows of keep a visit for their result
        Player::wait(5);
        Player::pressKey(Qt::Key_Back);
        GameManager::Instance()->LoadMainMenuScene();
    }
    stop();
    FrameLoop::instance().useManualTime(DateTime(2026, 3, 12, 9, 0, 0, DateTime::Kind::Utc)); // the event has ended
    start();
    Platform::Local::network().latency = 3;
    // On the second visit, the answer is known, but the player leaves too soon.
    for (const char *mode : {"Endless", "NormalMode"}) {
        for (int i = 0; i < 30 && !sees("daily5"); ++i)
            Player::wait(0.1);
        GameManager::Instance()->EnterMode(mode);
        for (int i = 0; i < 200; ++i) {
            Player::wait(0.1);
            ASSERT_FALSE(sees("collectResult")) << mode;
        }
        GameManager::Instance()->LoadMainMenuScene();
    }
    waitForResult();
}

// Its result is still shown once it answers.
TEST_F(EventsJourney, ABoardThatRefusesToAnswerLeavesRoomForOtherNews)
{
    startAtLevelFive("English");
    const auto event = LeaderboardManager::Instance()->events().GetAvailableEvent(LeaderboardEventType::Endless);
    LeaderboardEventManager::SetAnnounced(*event);
    Modes[1].win(1);
    Player::wait(5);
    stop();
    FrameLoop::instance().useManualTime(DateTime(2026, 3, 12, 9, 0, 0, DateTime::Kind::Utc)); // the event has ended
    for (int request = 0; request < 500; ++request)
        Platform::Local::network().failNext("Leaderboards.playerEntry", {Platform::Failure::Kind::Service, "busy"});
    start();
    Player::wait(8);
    int told = 0;
    const QObject news;
    QObject::connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, &news,
                     [&] { AnnouncementManager::Instance()->Suggest(Announcement::Gift, [&] { return ++told > 0; }); });
    for (int visit = 0; visit < 3; ++visit) {
        Player::pressKey(Qt::Key_Back);
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(8);
    }
    EXPECT_GT(told, 0);
    Platform::Local::network() = {};
    waitForResult();
}

// No news is shown after a lost word, but the next level must still use the new event's board.
TEST_F(EventsJourney, ALevelCountsForTheEventInWhichItBegan)
{
    startAtLevelFive("English");
    const DateTime end(2026, 3, 30, 0, 0, 0, DateTime::Kind::Utc);
    for (const EventMode &mode : {Modes[0], Modes[3], Modes[4]}) {
        SCOPED_TRACE(mode.name);
        openAt(end.addSeconds(-60));
        const int number = board(mode).id.section('_', -1).toInt();
        const auto enterLevel = [] {
            GameManager::Instance()->EnterMode("Endless"); // any screen that isn't the menu
            Player::wait(5);
        };
        enterLevel();
        Player::wait(120);
        mode.win(1);
        Player::wait(5);
        EXPECT_EQ(score(mode), mode.afterTwoOffline / 2);
        EXPECT_EQ(board(mode).id.section('_', -1).toInt(), number);

        AnnouncementManager::Instance()->LeaveInPeace();
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(1);
        enterLevel();
        for (const int level : {1, 2}) {
            mode.win(level);
            Player::wait(5);
        }
        EXPECT_EQ(board(mode).id.section('_', -1).toInt(), number + 1);
        EXPECT_EQ(score(mode), mode.afterTwoOffline);
    }
}

// Also to players who already have points in it. If an event ends before its turn, it isn't announced.
TEST_F(EventsJourney, EachEventIsAnnouncedOnce)
{
    const auto announced = [this](int visits) {
        QStringList titles;
        for (int visit = 0; visit < visits; ++visit) {
            GameManager::Instance()->LoadMainMenuScene();
            Player::wait(8);
            if (sees("goToEvent"))
                titles.append(findChildView<EventAnnouncementPopup>(Stage::instance().layer(Stage::Layer::Popups))
                                  ->property("title")
                                  .toString());
            if (sees("collectResult"))
                tap("collectResult");
            while (IsPopupOpen()) {
                Player::pressKey(Qt::Key_Back);
                Player::wait(1);
            }
        }
        return titles.join(", ");
    };
    startInMenu("English");
    saved<PlayerStatsDataHandler>().SavePlayerLevel(4);
    for (const EventMode &mode : {Modes[0], Modes[1]})
        mode.win(1);
    EXPECT_EQ(announced(1), "Daily word");
    FrameLoop::instance().useManualTime(DateTime(2026, 3, 12, 9, 0, 0, DateTime::Kind::Utc));
    start();
    EXPECT_EQ(announced(8), "Word run") << "the event of the endless mode has ended";
}

TEST_F(EventsJourney, AnEventThatIsNoLongerListedStillHasItsResult)
{
    startAtLevelFive("English");
    const qint64 now = utcNow().toUnixSeconds();
    schedule("endless", QStringLiteral(R"([{"eventID": 7, "eventName": "Endless", "previewTimestamp": %1,
        "startTimestamp": %1, "endTimestamp": %2, "rewards": []}])")
                            .arg(now)
                            .arg(now + 7000));
    LeaderboardManager::Instance()->UpdateData();
    Player::wait(4);
    GameManager::Instance()->LoadMainMenuScene();
    waitFor([this] { return sees("goToEvent"); });
    Player::pressKey(Qt::Key_Back);
    Modes[1].win(1);
    Player::wait(5);

    FrameLoop::instance().useManualTime(utcNow().addSeconds(7200));
    ChronoManager::Instance()->StartClock(utcNow());
    schedule("endless", QStringLiteral("[]"));
    for (int visit = 0; visit < 4 && !sees("collectResult"); ++visit) { // other news may be shown first
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(8);
    }
    tap("collectResult");
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(8);
    EXPECT_FALSE(sees("collectResult")) << "once";
}

// The player closes the game on the results of a level and comes back months later.
TEST_F(EventsJourney, AnEventThatWasNeverAnnouncedStillHasItsPrize)
{
    startAtLevelFive("English");
    const auto event = LeaderboardManager::Instance()->events().GetAvailableEvent(LeaderboardEventType::Endless);
    Modes[1].win(1);
    Player::wait(5);
    startTask(LeaderboardManager::Instance(), addScore(board(Modes[1]).id, 100'000));
    Player::wait(1);
    ASSERT_FALSE(LeaderboardEventManager::WasAnnounced(*event));
    stop();
    FrameLoop::instance().useManualTime(utcNow().addDays(75));
    start();
    waitForResult();
    EXPECT_TRUE(sees("Endless") && sees("#1"));
    const int gems = EconomyManager::Instance()->GetBalance("GEM");
    tap("collectResult");
    Player::wait(5);
    EXPECT_GE(EconomyManager::Instance()->GetBalance("GEM"), gems + 150);
    for (int visit = 0; visit < 5; ++visit) {
        Player::pressKey(Qt::Key_Back);
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(8);
        EXPECT_FALSE(sees("collectResult")) << "once";
    }
}

// Titles and pictures take a request for each player.
TEST_F(EventsJourney, ASlowLineShowsThePlacesFirst)
{
    startAtLevelFive("English");
    Modes[0].win(1);
    Player::wait(5);
    Platform::Local::network().latency = 0.5;
    start();
    waitFor([this] { return sees("tab_leaderboard") || IsPopupOpen(); });
    while (IsPopupOpen()) {
        Player::pressKey(Qt::Key_Back);
        Player::wait(0.5);
    }
    tap("tab_leaderboard");
    Player::wait(1);
    picture("leaderboard-slow-places");
    EXPECT_TRUE(sees("place1") && sees("ownPlace"));

    const auto looks = [this] {
        QMap<QString, QString> looks; // by name
        for (int place = 1; place <= 6; ++place) {
            const QVariantMap entry = find(QStringLiteral("place%1").arg(place))->property("entry").toMap();
            looks[entry["name"].toString()] = entry["title"].toString() + entry["avatar"].toString();
        }
        return looks;
    };
    Player::wait(60);
    picture("leaderboard-slow-titles");
    const QMap<QString, QString> before = looks();
    EXPECT_GT(QSet<QString>(before.begin(), before.end()).size(), 3);

    // The player overtakes all others, whose titles don't arrive any more.
    Platform::Local::network().mood = [](const QString &request) {
        using Platform::Local::Manners;
        return request.endsWith("GetPlayerStatsData") ? Manners::Silent : Manners::Polite;
    };
    startTask(LeaderboardManager::Instance(), addScore(board(Modes[0]).id, 100'000));
    Player::wait(1);
    LeaderboardManager::Instance()->UpdateData();
    Player::wait(15);
    picture("leaderboard-slow-order");
    const QMap<QString, QString> after = looks();
    EXPECT_TRUE(find("place1")->property("entry").toMap()["own"].toBool());
    for (const auto &[name, look] : before.asKeyValueRange())
        EXPECT_EQ(after.value(name, look), look) << name.toStdString();
}

TEST_F(EventsJourney, AnOpenPageAsksForItsBoardOnce)
{
    startAtLevelFive("English");
    Player::wait(30);
    Platform::Local::network().requests.clear();
    tap("tab_leaderboard");
    for (int minute = 0; minute < 10; ++minute) {
        Player::wait(60);
        tap(minute % 2 == 0 ? "board1" : "board0");
    }
    constexpr int Rows = 15;
    const QStringList requests = Platform::Local::network().requests;
    EXPECT_EQ(requests.filter("Leaderboards.").size(), 2) << qPrintable(requests.join(' '));
    EXPECT_EQ(requests.filter("GetPlayerStatsData").size(), Rows);
}

// If the service is overloaded, all open games ask again.
TEST_F(EventsJourney, ABusyServiceIsAskedLessAndLessOften)
{
    startAtLevelFive("English");
    Player::wait(30);
    Platform::Local::network().mood = [](const QString &request) {
        using Platform::Local::Manners;
        return request == "Leaderboards.playerEntry" ? Manners::Unheard : Manners::Polite;
    };
    LeaderboardManager::Instance()->UpdateData();
    Player::wait(60);
    Platform::Local::network().requests.clear();
    Player::wait(10 * 60);
    const QStringList requests = Platform::Local::network().requests;
    EXPECT_EQ(requests.filter("GetPlayerStatsData").size(), 0) << "the players are known already";
    EXPECT_LT(requests.filter("Leaderboards.").size(), 100);
}

// The page shows them as soon as the manager has them, on all of its tabs.
TEST_F(EventsJourney, BoardsThatDidNotAnswerAreLoadedLater)
{
    startAtLevelFive("English");
    const auto isLoaded = [this] {
        const QQuickItem *first = find("place1");
        return first && first->property("entry").toMap()["name"].toString() != "-";
    };
    for (const bool isOffline : {true, false}) {
        SCOPED_TRACE(isOffline);
        Platform::Local::network().offline = isOffline;
        for (int board = 0; board < 5 && !isOffline; ++board)
            Platform::Local::network().failNext("Leaderboards.topEntries", {Platform::Failure::Kind::Service, "busy"});
        open();
        tap("tab_leaderboard");
        Player::wait(1);
        tap("board1");
        Player::wait(1);
        EXPECT_FALSE(isLoaded());
        Platform::Local::network().offline = false;
        Player::wait(70);
        EXPECT_TRUE(isLoaded());
        picture(QStringLiteral("leaderboard-late-%1").arg(isOffline));
    }
}

TEST_F(EventsJourney, CardsOfAllEvents)
{
    startInMenu("English");
    EXPECT_FALSE(sees("leaderboardEvents"));
    saved<PlayerStatsDataHandler>().SavePlayerLevel(4);
    for (const int level : {1, 2, 3}) {
        emit GameEventsManager::Instance()->OnEndlessGameOver({level, 3, 3, 0});
        Player::wait(15);
    }
    GameManager::Instance()->LoadMainMenuScene();
    waitFor([this] { return sees("goToEvent"); });
    Player::wait(1);
    picture("event-begins");
    tap("goToEvent");
    EXPECT_TRUE(LeaderboardEventController::IsOpen());
    picture("events");
    EXPECT_FALSE(sees("goToEvent4")) << "that game is still locked";
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_FALSE(LeaderboardEventController::IsOpen());
    EXPECT_TRUE(sees("leaderboardEvents"));
    picture("events-in-menu");

    const std::clock_t began = std::clock();
    tap("leaderboardEvents");
    EXPECT_LT(std::clock() - began, CLOCKS_PER_SEC / 4);
    tap("goToEvent0");
    Player::wait(1);
    EXPECT_TRUE(DailyWordCalendarReworked::IsOpen());
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);

    const int now = int(utcNow().toUnixSeconds());
    schedule("endless", QStringLiteral(R"([{"eventID": 7, "eventName": "Endless", "previewTimestamp": %1,
        "startTimestamp": %2, "endTimestamp": %3, "rewards": []}])")
                            .arg(now)
                            .arg(now + 20)
                            .arg(now + 40));
    tap("leaderboardEvents");
    EXPECT_FALSE(sees("goToEvent1")) << "it only comes";
    picture("event-coming");
    Player::wait(22);
    EXPECT_TRUE(sees("goToEvent1"));
    Player::wait(25);
    EXPECT_FALSE(LeaderboardEventController::IsOpen()) << "nothing runs or comes any more";
    EXPECT_FALSE(sees("leaderboardEvents"));
}

// The event games unlock later than the boards, and not at all for players who only play levels.
TEST_F(EventsJourney, ABoardOffersOnlyGamesThatCanBeOpened)
{
    startAtLevelFive("English");
    tap("tab_leaderboard");
    Player::wait(2);
    EXPECT_TRUE(sees("earnPlace"));
    QSet<QString> titles;
    for (int place = 1; place <= 6; ++place)
        titles.insert(find(QStringLiteral("place%1").arg(place))->property("entry").toMap()["title"].toString());
    EXPECT_GT(titles.size(), 2) << "of the other players";
    EXPECT_FALSE(titles.contains("") || titles.contains("-"));
    picture("events-board");

    tap("boardsAfter");
    tap("boardsAfter");
    for (const char *board : {"board4", "board5"}) {
        tap(board);
        Player::wait(1);
        EXPECT_FALSE(sees("earnPlace")) << board;
    }
    picture("events-board-locked");
    const auto change = [](const char *setting, const char *value) {
        publish(setting, value);
        emit WorldWatch::Instance()->changed(Change::Settings);
        Player::wait(5);
    };
    change("seltrane_locked_count", "0");
    EXPECT_TRUE(sees("earnPlace"));
    change("seltrane_enabled", "0");
    EXPECT_FALSE(sees("earnPlace"));
    change("trellune_locked_count", "0");
    LeaderboardEventController::Open();
    Player::wait(1);
    EXPECT_TRUE(sees("goToEvent4"));
    EXPECT_FALSE(sees("goToEvent5"));
}

TEST_F(EventsJourney, ADailyWordCountsOnTheStandingBoardWhileTheBoardsAreLocked)
{
    startInMenu("English");
    Modes[0].win(1);
    Player::wait(5);
    EXPECT_EQ(score(Modes[0]), 0);
    publish("LeaderboardEventsEnabled", "0"); // so that the standing boards are loaded
    emit WorldWatch::Instance()->changed(Change::Settings);
    Player::wait(5);
    const auto &entry = LeaderboardManager::Instance()->standing(BoardMode::Daily).playerEntry;
    ASSERT_TRUE(entry);
    EXPECT_EQ(entry->score, 20 - 3 * 2);
}

// The publisher may open the crossword before the boards. The first news of the boards should be a prize or an event to
// play in.
TEST_F(EventsJourney, AnEventThatEndedBehindTheLockIsToldOnlyWithAPrize)
{
    startInMenu("English");
    for (const int month : {3, 4}) {
        FrameLoop::instance().useManualTime(DateTime(2026, month, 10, 9, 0, 0, DateTime::Kind::Utc));
        start();
        Player::wait(5);
        Modes[3].win(1);
        Player::wait(5);
        ASSERT_GT(score(Modes[3]), 0);
    }
    startTask(LeaderboardManager::Instance(), addScore(board(Modes[3]).id, 100'000));
    Player::wait(1);
    saved<PlayerStatsDataHandler>().SavePlayerLevel(4);
    stop();
    FrameLoop::instance().useManualTime(DateTime(2026, 5, 10, 9, 0, 0, DateTime::Kind::Utc));
    start();
    waitForResult();
    EXPECT_TRUE(sees("#1"));
    tap("collectResult");
    for (int visit = 0; visit < 5; ++visit) {
        Player::wait(8);
        EXPECT_FALSE(sees("collectResult"));
        Player::pressKey(Qt::Key_Back);
        GameManager::Instance()->LoadMainMenuScene();
    }
}

TEST_F(EventsJourney, AWordRunInItsEventShowsTheBestStreak)
{
    FrameLoop::instance().useManualTime(DateTime(2026, 3, 12, 9, 0, 0, DateTime::Kind::Utc));
    startAtLevelFive("English");
    auto &run = saved<WordRunDataHandler>();
    run.SaveBestLevelReached("English", 13);
    const auto win = [&] {
        GameManager::Instance()->EnterWordRunMode();
        Player::wait(5);
        while (IsPopupOpen()) { // the rules
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
        Player::type(Scenes::instance().find<ClassicController>()->CorrectWord + '\n');
        Player::wait(12);
    };
    win();
    EXPECT_EQ(score(Modes[2]), 1);
    EXPECT_TRUE(sees("Best streak: 13"));
    run.SaveLevelAfterWin("English", 2, 3, 14);
    win();
    EXPECT_TRUE(sees("New record: 14"));
}

TEST_F(EventsJourney, EventPictures)
{
    inEveryLook([&](const QString &look) {
        saved<PlayerStatsDataHandler>().SavePlayerLevel(4);
        open();
        LeaderboardEventController::Open();
        Player::wait(1);
        pictureOfWords("events" + look);
    });
}

TEST_F(EventsJourney, ADailyWordInItsEvent)
{
    startAtLevelFive("English");
    const qint64 now = utcNow().toUnixSeconds();
    schedule("dailyword", QStringLiteral(R"([{"eventID": 9, "eventName": "DailyWord", "previewTimestamp": %1,
        "startTimestamp": %1, "endTimestamp": %2, "rewards": [], "pointsConfig": {"attempt1": 500, "attempt2": 400,
        "timeBonusBands": [{"duration": 0, "timeBonus": 300}, {"duration": 5, "timeBonus": 200}]}}])")
                              .arg(now)
                              .arg(now + 86'400));
    LeaderboardManager &boards = *LeaderboardManager::Instance();
    boards.UpdateData();
    Player::wait(4);
    QPointer<DailyWordController> game;
    const auto enterGame = [&] {
        if (!sees("daily5")) // an announcement is open
            Player::pressKey(Qt::Key_Back);
        Player::wait(1);
        tap("daily5");
        Player::wait(4);
        game = Scenes::instance().find<DailyWordController>();
    };
    enterGame();
    ASSERT_TRUE(game);
    picture("leaderboard-event-daily-help");
    using Scorer = DailyPuzzleEvent::DailyPuzzleEventGameplayController;
    EXPECT_EQ(Scorer::Instance()->property("time").toString(), "00:00") << "while the player reads";
    tap("accept");
    Player::wait(6);
    picture("leaderboard-event-daily");

    EXPECT_EQ(Scorer::Instance()->GetTimeBonus(), 200);
    const QString time = Scorer::Instance()->property("time").toString();
    Platform::Local::Screen::instance().coverGame(true); // a minimized window
    Player::wait(120);
    Platform::Local::Screen::instance().coverGame(false);
    EXPECT_EQ(Scorer::Instance()->property("time").toString(), time);
    tap("BackButton");
    Player::wait(5);
    enterGame();
    ASSERT_TRUE(game && Scorer::Instance());
    EXPECT_GE(Scorer::Instance()->property("time").toString(), time) << "the clock goes on where it was";
    EXPECT_EQ(Scorer::Instance()->GetTimeBonus(), 200);
    Player::type(game->CorrectWord + '\n');
    Player::wait(12);
    picture("leaderboard-event-daily-result");
    ASSERT_TRUE(boards.event(BoardMode::Daily).playerEntry);
    EXPECT_EQ(boards.event(BoardMode::Daily).playerEntry->score, 500 + 200 + 5 * 15);
}

TEST_F(EventsJourney, ALostDailyWordHasNoBonusForItsRow)
{
    startAtLevelFive("English");
    // The offer isn't shown during the tutorials.
    saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::Finished);
    GameManager::Instance()->StartDailyWord(5, -1);
    Player::wait(5);
    tap("accept");
    const auto *game = Scenes::instance().find<DailyWordController>();
    ASSERT_TRUE(game);
    for (const QString word : {"ABOUT", "CRANE", "MOUSE", "LIGHT", "WATER", "PLANT", "STORM"}) {
        if (word != game->CorrectWord && game->Attempts.size() < 6) {
            Player::type(word + '\n');
            Player::wait(3);
        }
    }
    tap("extraTriesDecline");
    Player::wait(1);
    tap("extraTriesDecline"); // confirms it
    Player::wait(10);
    const auto &scorer = *DailyPuzzleEvent::DailyPuzzleEventGameplayController::Instance();
    EXPECT_EQ(scorer.GetAttemptBonus(), 0);
    EXPECT_EQ(score(Modes[0]), scorer.GetTimeBonus() + scorer.GetDiscoveryBonus());
}

TEST_F(EventsJourney, DailyWordPictures)
{
    for (const char *language : {"Arabic", "German"}) {
        start();
        startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
        saved<PlayerStatsDataHandler>().SavePlayerLevel(4);
        open();
        GameManager::Instance()->StartDailyWord(5, -1);
        Player::wait(5);
        if (sees("accept"))
            tap("accept");
        const auto *game = Scenes::instance().find<DailyWordController>();
        ASSERT_TRUE(game);
        const QString answer = game->CorrectWord;
        for (const QString &word : GameManager::Instance()->Dictionary[5].toList()) {
            if (word != answer && word[0] == answer[0] && word[1] != answer[1] && answer.contains(word[1])) {
                Player::type(word + '\n');
                break;
            }
        }
        Player::wait(2);
        picture(QStringLiteral("daily-event-%1").arg(language));
        Player::type(answer + '\n');
        Player::wait(10);
        picture(QStringLiteral("daily-event-%1-result").arg(language));
        stop();
    }
}
