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
    board.LoadLive();
    wait(1);
    EXPECT_EQ(loads(), 2);
    wait(900);
    board.LoadLive();
    wait(1);
    EXPECT_EQ(loads(), 3);
}

TEST_F(TrelluneBoard, ANewNameIsThatOfOnePlayer)
{
    board.LiveLoadCompleted(Leaderboard::LeaderboardEntry{"me", "Leo", 1, 5, {}},
                            {{{"other", "Leo", 0, 9, {}}, {"me", "Leo", 1, 5, {}}}, true});
    board.OnNameChanged("Lea");
    EXPECT_EQ(board.LiveEntry->playerName, "Lea");
    EXPECT_EQ(board.LiveEntriesResult.entries[0].playerName, "Leo");
    EXPECT_EQ(board.LiveEntriesResult.entries[1].playerName, "Lea");
}
