#include "Journey/Journey.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Daily/DailyWordController.h"
#include "Daily/DailyWordEvents.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Leaderboard/LeaderboardManager.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"

using namespace Pelmora;
using namespace Pelmora::Leaderboard;
using BoardMode = Pelmora::Leaderboard::GameMode;

class LeaderboardJourney : public Journey
{
protected:
    void startAtLevelFive(const QString &language)
    {
        startInMenu(language);
        SaveDataManager::Instance()->PlayerStatsDataHandler->SavePlayerLevel(4);
        open();
    }
    void open()
    {
        start();
        Player::wait(3);
        for (int i = 0; i < 5 && !sees("tab_home"); ++i) { // what announces itself
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
    }
    static void schedule(const QString &mode, const QString &event)
    {
        RemoteConfigManager &settings = *RemoteConfigManager::Instance();
        settings.firebaseValue = [=, others = settings.firebaseValue](const QString &key) {
            if (!key.startsWith("leaderboard_events_"))
                return others(key);
            return std::optional(key.endsWith(mode) ? event : QStringLiteral("[]"));
        };
        settings.publisherValue = [others = settings.publisherValue](const QString &key) {
            return key == "LeaderboardEventsEnabled" ? std::optional(QStringLiteral("1")) : others(key);
        };
        emit settings.OnFirebaseRemoveConfigInitialized();
    }
    void play(int attempts)
    {
        emit GameEventsManager::Instance()->OnDailyGameOver(
            {DailyGameEvents::GameState::Victory, today(), 0, attempts, 0});
        Player::wait(5);
    }
};

TEST_F(LeaderboardJourney, ASeason)
{
    startAtLevelFive("English");
    tap("tab_leaderboard");
    Player::wait(2);
    picture("leaderboard-help");
    tap("accept");
    Player::wait(1);
    EXPECT_TRUE(sees("earnPlace"));
    picture("leaderboard-unranked");
    for (int i = 0; i < 4; ++i)
        play(i + 1);
    EXPECT_TRUE(sees("ownPlace"));
    picture("leaderboard-daily");
    for (int i = 0; i < 14; ++i)
        play(1);
    picture("leaderboard-leading");

    const DateTime reset = LeaderboardManager::Instance()->GetSoonerEndTime();
    const int gems = EconomyManager::Instance()->GetBalance("GEM");
    stop();
    FrameLoop::instance().useManualTime(reset.addSeconds(3600));
    open();
    tap("tab_leaderboard");
    Player::wait(2);
    picture("leaderboard-result");
    tap("collectResult");
    Player::wait(4);
    picture("leaderboard-rewards");
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), gems + 150);

    open();
    tap("tab_leaderboard");
    Player::wait(2);
    EXPECT_FALSE(sees("collectResult")) << "once";
    picture("leaderboard-next");
    tap("board2");
    Player::wait(1);
    picture("leaderboard-word-run");
}

// From the announcement to the prize, on a board of its own.
TEST_F(LeaderboardJourney, AnEvent)
{
    startAtLevelFive("English");
    SaveDataManager::Instance()->CompetitionsDataHandler->SetCompletedFTUE(true);
    const qint64 now = utcNow().toUnixSeconds();
    const QString event = QStringLiteral(R"([{"eventID": 7, "eventName": "Endless", "previewTimestamp": %1,
        "startTimestamp": %1, "endTimestamp": %2, "rewards": [{"rank": 1, "rewards": [{"id": "GEM", "amount": 90},
        {"id": "HINT_REVEAL_LETTER", "amount": 2}]}, {"rank": 10, "rewards": [{"id": "GEM", "amount": 20}]}]}])")
                              .arg(now)
                              .arg(now + 86'400);
    schedule("endless", event);
    RemoteConfigManager &settings = *RemoteConfigManager::Instance();
    LeaderboardManager &boards = *LeaderboardManager::Instance();
    boards.UpdateData();
    boards.CheckEvents();
    Player::wait(4);
    picture("leaderboard-event-begins");
    tap("goToEvent");
    for (int wins = 1; wins <= 2; ++wins) {
        emit GameEventsManager::Instance()->OnEndlessGameOver({wins, 3, 3, 0});
        Player::wait(9);
        ASSERT_TRUE(boards.event(BoardMode::Endless).playerEntry);
        EXPECT_EQ(boards.event(BoardMode::Endless).playerEntry->score, wins);
    }
    emit GameEventsManager::Instance()->OnEndlessGameOver({3, 3, 3, 0});
    Player::wait(9);
    picture("leaderboard-event");

    FrameLoop::instance().useManualTime(utcNow().addDays(1));
    ChronoManager::Instance()->StartClock(utcNow());
    emit settings.OnFirebaseRemoveConfigInitialized();
    boards.CheckEvents();
    Player::wait(3);
    picture("leaderboard-event-result");
    tap("collectResult");
    Player::wait(3);
    EXPECT_FALSE(boards.events().GetArchivedEvent()) << "seen";
}

TEST_F(LeaderboardJourney, ADailyWordInItsEvent)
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
    const auto connection = QObject::connect(&DailyWordEvents::instance(), &DailyWordEvents::OnGamePlayable,
                                             [&](DailyWordController *opened) { game = opened; });
    tap("daily5");
    Player::wait(4);
    QObject::disconnect(connection);
    ASSERT_TRUE(game);
    picture("leaderboard-event-daily-help");
    tap("accept");
    Player::wait(3);
    picture("leaderboard-event-daily");
    Player::type(game->CorrectWord + '\n');
    Player::wait(12);
    picture("leaderboard-event-daily-result");
    ASSERT_TRUE(boards.event(BoardMode::Daily).playerEntry);
    EXPECT_EQ(boards.event(BoardMode::Daily).playerEntry->score, 500 + 200 + 5 * 15);
}

TEST_F(LeaderboardJourney, LeaderboardPictures)
{
    for (const QSize size : {QSize(1080, 1920), QSize(1080, 2400)}) {
        windowSize = size;
        for (const char *language : {"German", "Arabic", "Korean"}) {
            start();
            startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
            SaveDataManager::Instance()->PlayerStatsDataHandler->SavePlayerLevel(4);
            SaveDataManager::Instance()->CompetitionsDataHandler->SetCompletedFTUE(true);
            open();
            play(2);
            tap("tab_leaderboard");
            Player::wait(2);
            picture(QStringLiteral("leaderboards-%1-%2").arg(language).arg(size.height()));
            tap("board1");
            Player::wait(1);
            picture(QStringLiteral("leaderboards-%1-%2-unranked").arg(language).arg(size.height()));
            stop();
        }
    }
}
