/*
 * Plays whole seasons through the user interface and compares scores, ranks, prizes and pictures.
 * A season is ended by reading its end time, stopping the game and starting it again with the
 * clock an hour past that end. The tests use standing boards, so events are switched off before
 * the first start. Waits follow each action, because answers and animations need frames to pass.
 */
#include "Leaderboard/LeaderboardJourney.h"

#include "Classic/ClassicController.h"
#include "Economy/EconomyManager.h"
#include "Engine/FrameLoop.h"
#include "Engine/Texts.h"
#include "Platform/Local/LocalNetwork.h"
#include "Shell/GameManager.h"

using namespace Pelmora;
using namespace Pelmora::Leaderboard;
using BoardMode = Pelmora::Leaderboard::GameMode;

TEST_F(LeaderboardJourney, ASeason)
{
    switchEventsOff();
    startAtLevelFive("English");
    tap("tab_leaderboard");
    Player::wait(2);
    picture("leaderboard-help");
    tap("accept");
    Player::wait(1);
    EXPECT_TRUE(sees("earnPlace"));
    picture("leaderboard-unranked");
    // Wins in one to four attempts earn a place, and the fourteen wins in one attempt that follow
    // take the player to the top.
    for (int i = 0; i < 4; ++i)
        play(i + 1);
    EXPECT_TRUE(sees("ownPlace"));
    picture("leaderboard-daily");
    for (int i = 0; i < 14; ++i)
        play(1);
    picture("leaderboard-leading");

    // Both values are read before the game stops, while the managers still exist.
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
    // The prize for the leading place is 150 gems, added to the balance from before the season
    // ended.
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), gems + 150);

    // Starts once more in the same season, to show that a collected result does not return.
    open();
    tap("tab_leaderboard");
    Player::wait(2);
    EXPECT_FALSE(sees("collectResult")) << "once";
    picture("leaderboard-next");
    tap("accept"); // the news of the next season
    Player::wait(1);
    tap("board2");
    Player::wait(1);
    picture("leaderboard-word-run");
}

// Also for players who have never opened the leaderboards.
TEST_F(LeaderboardJourney, ANewSeasonIsAnnouncedOnce)
{
    switchEventsOff();
    startAtLevelFive("English");
    const DateTime reset = LeaderboardManager::Instance()->GetSoonerEndTime();
    stop();
    FrameLoop::instance().useManualTime(reset.addSeconds(3600));
    // Not open(), which would close the announcement with the Back key before it could be counted.
    start();
    int news = 0;
    // Each round ends with a return to the main menu, where the news could appear again. Five
    // visits must show it exactly once.
    for (int visit = 0; visit < 5; ++visit) {
        Player::wait(8);
        if (sees(text("leaderboard_news_title"))) {
            ++news;
            picture("leaderboard-news");
            tap("accept");
            Player::wait(3);
            EXPECT_TRUE(LeaderboardManager::Instance()->IsLeaderboardOpen());
            picture("leaderboard-news-opened");
        }
        while (IsPopupOpen()) {
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
        GameManager::Instance()->LoadMainMenuScene();
    }
    EXPECT_EQ(news, 1);
}

// Plays all modes, partly offline. Then the prizes are given once, and the next season starts.
TEST_F(LeaderboardJourney, ASeasonOfAllModes)
{
    switchEventsOff();
    startAtLevelFive("English");
    // With this set, the tab leads straight to the boards, without the help that ASeason has to
    // accept first.
    saved<Saved::LeaderboardDataHandler>().SetCompletedFTUE(true);
    const auto entry = [](BoardMode mode) { return LeaderboardManager::Instance()->standing(mode).playerEntry; };
    const auto endless = [] {
        emit GameEventsManager::Instance()->OnEndlessGameOver({1, 2, 2, 0});
        Player::wait(1);
    };
    play(4);
    endless();
    Player::wait(5);
    // Taken after one win on each board, to compare with the ranks at the end. A better place is a
    // lower number.
    const int ranks[] = {entry(BoardMode::Daily)->rank, entry(BoardMode::Endless)->rank};
    for (int level = 1; level <= 30; ++level) {
        GameEventsManager::Instance()->WordRunGameFinished(level, true);
        Player::wait(3);
    }
    // The score is the highest level reached, not the sum of the levels.
    EXPECT_EQ(entry(BoardMode::WordRun)->score, 30);

    Platform::Local::network().offline = true;
    for (int day = 0; day < 6; ++day) {
        // Each round moves the clock by half a day, so three days pass offline, with 24 wins on
        // each of the two boards.
        FrameLoop::instance().useManualTime(utcNow().addDays(0.5));
        for (int i = 0; i < 4; ++i) {
            play(1);
            endless();
        }
    }
    EXPECT_EQ(entry(BoardMode::Daily)->score, 12) << "all others wait";
    stop();
    Platform::Local::network().offline = false;
    open();
    waitFor([] { return LeaderboardManager::Instance()->IsReady(); });
    open();
    waitFor([] { return LeaderboardManager::Instance()->IsReady(); });
    // The 12 points are from the win in four attempts. The 24 offline wins in one attempt bring 18
    // each, which makes 444.
    EXPECT_EQ(entry(BoardMode::Daily)->score, 12 + 24 * 18);
    // One win online and 24 offline, at 16 points each, make 400.
    EXPECT_EQ(entry(BoardMode::Endless)->score, 25 * 16);
    EXPECT_LT(entry(BoardMode::Daily)->rank, ranks[0]);
    EXPECT_LT(entry(BoardMode::Endless)->rank, ranks[1]);

    const DateTime reset = LeaderboardManager::Instance()->GetSoonerEndTime();
    stop();
    FrameLoop::instance().useManualTime(reset.addSeconds(3600));
    open();
    waitFor([] { return LeaderboardManager::Instance()->IsReady(); });
    // A copy, taken before the prizes are collected, because collecting them empties the manager's
    // own data.
    const ArchivedData results = LeaderboardManager::Instance()->LatestArchivedData();
    ASSERT_EQ(results.size(), 3u);
    int gems = EconomyManager::Instance()->GetBalance("GEM");
    for (const auto &[mode, result] : results) {
        // The rank is the index of the prize. A rank beyond the prizes gives an empty bundle and
        // adds no gems.
        for (const PelResource &each : LeaderboardManager::Instance()->GetRewards(mode).value(result.rank).bundle)
            gems += each.id == u"GEM" ? each.amount : 0;
    }
    tap("tab_leaderboard");
    Player::wait(2);
    picture("leaderboard-result-all");
    // One tap collects the prizes of all three boards, so the balance must grow by their sum.
    tap("collectResult");
    Player::wait(4);
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), gems);

    open();
    waitFor([] { return LeaderboardManager::Instance()->IsReady(); });
    EXPECT_TRUE(LeaderboardManager::Instance()->LatestArchivedData().empty()) << "once";
    EXPECT_FALSE(entry(BoardMode::Daily));
    play(4);
    // The new board starts from nothing: 12 points for this win alone, not added to the 444.
    EXPECT_EQ(entry(BoardMode::Daily)->score, 12) << "the next season begins";
}

// The events are still published.
TEST_F(LeaderboardJourney, GamesCountOnTheStandingBoardsWhileEventsAreSwitchedOff)
{
    // Replaces the day set by the fixture, and has to come before the game starts.
    FrameLoop::instance().useManualTime(DateTime(2026, 3, 12, 9, 0, 0, DateTime::Kind::Utc));
    switchEventsOff();
    startAtLevelFive("English");
    const auto score = [](BoardMode mode) {
        const auto &entry = LeaderboardManager::Instance()->standing(mode).playerEntry;
        return entry ? entry->score : 0;
    };
    GameManager::Instance()->StartDailyWord(5, -1);
    Player::wait(5);
    if (sees("accept"))
        tap("accept");
    // Plays a real game instead of sending the signal: the solution is read from the scene and
    // typed as the first attempt, which is worth 18 points.
    Player::type(Scenes::instance().find<ClassicController>()->CorrectWord + '\n');
    Player::wait(12);
    picture("leaderboard-daily-without-event");
    EXPECT_EQ(score(BoardMode::Daily), 18);
    // The number and the word are joined by a no-break space, so an ordinary space would not
    // match.
    EXPECT_TRUE(sees("+18\u00A0points"));
    GameEventsManager::Instance()->WordRunGameFinished(1, true);
    Player::wait(5);
    EXPECT_EQ(score(BoardMode::WordRun), 1);
}

TEST_F(LeaderboardJourney, LeaderboardPictures)
{
    switchEventsOff();
    // Runs the whole visit once for each look, and the look is part of the picture names so that
    // they stay apart.
    inEveryLook([&](const QString &look) {
        saved<PlayerStatsDataHandler>().SavePlayerLevel(4);
        saved<Saved::LeaderboardDataHandler>().SetCompletedFTUE(true);
        open();
        readNews();
        // A daily win ranks the player on the first board only, so the board opened next still
        // shows the unranked state.
        play(2);
        tap("tab_leaderboard");
        Player::wait(2);
        pictureOfWords("leaderboards" + look);
        tap("board1");
        Player::wait(1);
        pictureOfWords("leaderboards-unranked" + look);
    });
}
