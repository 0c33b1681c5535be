/*
 * Checks the controller of a single board against the local services: loading the live board,
 * submitting scores and finding results of boards that have ended. Requests are answered only as
 * wait() advances the frames, and the answers come back through the handler methods, which store
 * them for the tests to read. Scores that could not be sent stay in the queue, which outlasts a
 * restart of the game. Each test starts signed in, with a data directory of its own.
 */
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Log.h"
#include "Leaderboard/LeaderboardController.h"
#include "Leaderboard/LeaderboardDataHandler.h"
#include "Platform/Accounts.h"
#include "Platform/LocalServicesFixture.h"
#include "Platform/Services.h"
#include "Shell/RemoteConfigManager.h"

using namespace Pelmora;
using namespace Pelmora::Leaderboard;

namespace {

class EventBoard : public LocalServicesFixture, protected ILeaderboardHandler
{
protected:
    void SetUp() override
    {
        LocalServicesFixture::SetUp();
        // Comes before the queue is made, so that the queue works in the temporary directory and
        // tests do not share unsent scores.
        setDataDirectory(device.path());
        queue = std::make_unique<LeaderboardDataHandler>();
        answerOf(Platform::services().accounts->signInAnonymously());
    }
    void LiveLoadCompleted(const std::optional<LeaderboardEntry> &own, const EntriesRequestResult &top) override
    {
        live = own;
        entries = top.entries;
        ++loads;
    }
    // Called just when a result is found. Nothing clears the old value, so a test must reset
    // archived before it searches again.
    void ArchivedParticipationFound(const LeaderboardVersionEntry &entry) override { archived = entry; }
    static void wait(double seconds) { FrameLoop::instance().advance(seconds); }

    const QString board = QStringLiteral("Trellune");
    QTemporaryDir device;
    std::unique_ptr<LeaderboardDataHandler> queue;
    // Gets the pointer before the members below are constructed, so no answer may arrive until the
    // fixture is complete. The queue and the directory are declared above it and so outlive it.
    LeaderboardController controller{this};
    std::optional<LeaderboardEntry> live;
    QList<LeaderboardEntry> entries;
    int loads = 0;
    std::optional<LeaderboardVersionEntry> archived;
};

} // namespace

TEST_F(EventBoard, ShowsThePlayerAmongTheOthers)
{
    controller.LoadLiveLeaderboard(board);
    wait(1);
    EXPECT_EQ(loads, 1);
    EXPECT_FALSE(live) << "no score yet";
    EXPECT_FALSE(entries.isEmpty());

    // With false as the last argument the score is sent without reloading the board, so the number
    // of loads stays at 1.
    controller.SubmitScore(board, 4, false);
    wait(1);
    EXPECT_EQ(loads, 1);
    controller.SubmitScore(board, 5000, true);
    wait(1);
    ASSERT_TRUE(live);
    EXPECT_EQ(live->rank, 0);
    // Scores add up: 4 from the silent submission and 5000 from this one. Ranks count from zero,
    // so the leader has rank 0.
    EXPECT_EQ(live->score, 5004);
    EXPECT_EQ(entries.first().playerId, live->playerId);
    EXPECT_EQ(entries.size(), 15);
}

TEST_F(EventBoard, AFailedSubmissionTellsNobodyAndIsSentLater)
{
    Platform::Local::network().offline = true;
    controller.SubmitScore(board, 4, true);
    controller.SubmitScore(board, 3, true); // while the first is being sent
    wait(60);
    EXPECT_EQ(loads, 0);
    queue.reset(); // the game is closed
    queue = std::make_unique<LeaderboardDataHandler>();
    Platform::Local::network().offline = false;
    // Submits nothing new: the 7 points are the 4 and 3 that were kept while the network was
    // offline and the queue was replaced.
    controller.LoadLiveLeaderboard(board);
    wait(5);
    ASSERT_TRUE(live);
    EXPECT_EQ(live->score, 7);
}

TEST_F(EventBoard, CountsWhatIsWonWhileAnotherScoreIsSent)
{
    // Five wins within 0.35 seconds overlap with the sending. None may be lost or counted twice,
    // so the total is 5 times 2.
    for (int win = 0; win < 5; ++win) {
        controller.SubmitScore(board, 2, true);
        wait(0.07);
    }
    wait(5);
    ASSERT_TRUE(live);
    EXPECT_EQ(live->score, 10);
}

TEST_F(EventBoard, FindsTheResultOfTheBoardThatEnded)
{
    const DateTime before = utcNow();
    controller.SubmitScore(board, 12, false);
    controller.LoadArchivedLeaderboards(board, before);
    wait(1);
    EXPECT_FALSE(archived) << "it still runs";

    // Long enough for the running board to end, whatever day it began on.
    wait(28 * 86'400);
    controller.LoadArchivedLeaderboards(board, before);
    wait(1);
    ASSERT_TRUE(archived);
    EXPECT_EQ(archived->score, 12);
    EXPECT_GT(archived->version.end, before);

    wait(28 * 86'400);
    archived.reset();
    controller.LoadArchivedLeaderboards(board, before);
    wait(1);
    EXPECT_TRUE(archived) << "others have ended since";

    archived.reset();
    QStringList log;
    setLogListener([&](LogLevel, const QString &line) { log.append(line); });
    // Starting 28 days earlier takes in a board that ended before the player had a score. Its
    // missing entry is logged as one failure, and the search goes on to the next board.
    controller.LoadArchivedLeaderboards(board, before.addDays(-28));
    wait(1);
    // The listener refers to the local log, so it is removed before the assertion below, which can
    // leave the test early.
    setLogListener({});
    ASSERT_TRUE(archived) << "the score came too late for the board before";
    EXPECT_EQ(log.filter("[Leaderboard] Player archived entry retrieve failed. Leaderboard id: " + board).size(), 1);
    EXPECT_TRUE(log.contains("[Leaderboard] Player archived entry successfully retrieved. Leaderboard id: " + board +
                             ". Version id: " + archived->version.id + '.'));

    archived.reset();
    controller.LoadArchivedLeaderboards(board, utcNow());
    wait(1);
    EXPECT_FALSE(archived) << "the new one has not ended";
}

TEST_F(EventBoard, AFailedRequestSkipsNoResult)
{
    const DateTime before = utcNow();
    for (const int score : {12, 34}) { // on two boards, one after the other
        controller.SubmitScore(board, score, true);
        wait(28 * 86'400);
    }
    // Unlike a missing entry, a failed request ends the search. Going on would report 34 and leave
    // the 12 unseen.
    Platform::Local::network().failNext("Leaderboards.versionPlayerEntry", {Platform::Failure::Kind::Service, "busy"});
    controller.LoadArchivedLeaderboards(board, before);
    wait(1);
    EXPECT_FALSE(archived) << "the newer result would hide the older one";
    controller.LoadArchivedLeaderboards(board, before);
    wait(1);
    ASSERT_TRUE(archived);
    // Results are reported from the oldest on, so a repeated search from the same moment gives 12,
    // not 34.
    EXPECT_EQ(archived->score, 12);
}
