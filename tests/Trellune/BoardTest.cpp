/*
 * Tests the event's leaderboard handler against the local network, whose request log shows how
 * often the board was loaded and whose failNext makes chosen requests fail. The fixture signs in
 * before each test, and wait moves the frame loop's clock, so load intervals and retries can be
 * tested at once.
 */
#include "Engine/Files.h"
#include "Leaderboard/LeaderboardDataHandler.h"
#include "Platform/Accounts.h"
#include "Platform/LocalServicesFixture.h"
#include "Platform/Services.h"
#include "Trellune/Event/LeaderboardHandler.h"

using namespace Pelmora;
using Trellune::LeaderboardHandler;

class TrelluneBoard : public LocalServicesFixture
{
protected:
    void SetUp() override
    {
        LocalServicesFixture::SetUp();
        setDataDirectory(folder());
        answerOf(Platform::services().accounts->signInAnonymously());
    }
    static void wait(double seconds) { FrameLoop::instance().advance(seconds); }
    int loads() const
    {
        return int(Platform::Local::network().requests.count(QStringLiteral("Leaderboards.topEntries")));
    }
    static void fail(const QString &request, int times)
    {
        for (int i = 0; i < times; ++i)
            Platform::Local::network().failNext(request, {Platform::Failure::Kind::Network, QStringLiteral("lost")});
    }
    Leaderboard::LeaderboardDataHandler queue;
    LeaderboardHandler board;
};

TEST_F(TrelluneBoard, IsLoadedEveryQuarterOfAnHour)
{
    board.LoadLive();
    board.LoadLive();
    wait(800);
    EXPECT_EQ(loads(), 1);
    board.SubmitScore(3); // also loads the latest scores
    wait(200);
    // This visit comes 1000 s after the first load but 200 s after the one that came with the
    // score, so it sends nothing: the 900 s count from the latest load.
    board.LoadLive();
    wait(1);
    EXPECT_EQ(loads(), 2);
    wait(900);
    board.LoadLive();
    wait(1);
    EXPECT_EQ(loads(), 3);
}

TEST_F(TrelluneBoard, KeepsItsEntriesWhenALoadFailsAndIsLoadedAtTheNextVisit)
{
    board.SubmitScore(3);
    wait(5);
    ASSERT_TRUE(board.LiveEntry);
    const qsizetype players = board.LiveEntriesResult.entries.size();
    for (const char *request : {"Leaderboards.playerEntry", "Leaderboards.topEntries"}) {
        wait(900);
        // Three losses in a row use up the attempts, so the whole load fails.
        fail(request, 3);
        board.LoadLive();
        wait(20);
        EXPECT_TRUE(board.LiveEntry) << request;
        EXPECT_EQ(board.LiveEntriesResult.entries.size(), players) << request;
        const int before = loads();
        board.LoadLive();
        wait(5);
        // One more request at once, not after 900 s: a failed load doesn't count as a fresh one.
        EXPECT_EQ(loads(), before + 1) << request;
    }
}

TEST_F(TrelluneBoard, ShowsNewPointsAlsoWhenAnswersWereLost)
{
    board.SubmitScore(3);
    wait(5);
    for (const int answers : {1, 3}) {
        fail("Leaderboards.playerEntry", answers);
        // Read again in each round because points add up.
        const double before = board.LiveEntry->score;
        board.SubmitScore(2);
        wait(60);
        EXPECT_EQ(board.LiveEntry->score, before + 2) << answers;
    }
}

TEST_F(TrelluneBoard, ANewNameIsThatOfOnePlayer)
{
    // Both players are called Leo, so the new name has to find its entry by the player's id.
    board.LiveLoadCompleted(Leaderboard::LeaderboardEntry{"me", "Leo", 1, 5, {}},
                            {{{"other", "Leo", 0, 9, {}}, {"me", "Leo", 1, 5, {}}}, true});
    board.OnNameChanged("Lea");
    EXPECT_EQ(board.LiveEntry->playerName, "Lea");
    EXPECT_EQ(board.LiveEntriesResult.entries[0].playerName, "Leo");
    EXPECT_EQ(board.LiveEntriesResult.entries[1].playerName, "Lea");
}
