#include "Accounts/TwoPhones.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Platform/Services.h"
#include "SaveData/PlayerStatsDataHandler.h"

using namespace Pelmora;
using namespace Pelmora::Leaderboard;

namespace {

Task<> lead(QString board)
{
    co_await Platform::services().leaderboards->addScore(board, 100'000);
}

class BoardsOnTwoPhones : public TwoPhones
{
protected:
    bool seesResult() // on one of the next visits to the menu
    {
        for (int visit = 0; visit < 8 && !sees("collectResult"); ++visit) {
            Player::pressKey(Qt::Key_Back);
            GameManager::Instance()->LoadMainMenuScene();
            Player::wait(8);
        }
        return sees("collectResult");
    }
};

} // namespace

// The menu has never announced the event, and it is no longer listed when the player returns.
TEST_F(BoardsOnTwoPhones, ThePrizeOfAnOldEventComesOnce)
{
    FrameLoop::instance().useManualTime(DateTime(2026, 3, 10, 9, 0, 0, DateTime::Kind::Utc));
    share(5);
    saved<PlayerStatsDataHandler>().SavePlayerLevel(4);
    const LeaderboardManager &boards = *LeaderboardManager::Instance();
    emit GameEventsManager::Instance()->OnEndlessGameOver({1, 3, 3, 0});
    Player::wait(5);
    startTask(LeaderboardManager::Instance(), lead(boards.event(Leaderboard::GameMode::Endless).id));
    Player::wait(1);
    ASSERT_FALSE(
        LeaderboardEventManager::WasAnnounced(*boards.events().GetAvailableEvent(LeaderboardEventType::Endless)));
    play(6);
    upload();
    stop();

    FrameLoop::instance().useManualTime(utcNow().addDays(75));
    pickUp(0);
    ASSERT_TRUE(seesResult());
    const int before = gems();
    tap("collectResult");
    Player::wait(5);
    EXPECT_GE(gems(), before + 150);
    upload();
    const int richer = gems();
    pickUp(1);
    EXPECT_FALSE(seesResult());
    EXPECT_EQ(gems(), richer);
}
