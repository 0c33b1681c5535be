/*
 * Plays finished games against a simulated leaderboard service and compares the boards with the
 * points these games should bring. The usual path is that a game event queues a score, the network
 * is told to fail, stall or go offline, wait() moves time on, and the standing is read. open()
 * starts the game anew, which shows whether a waiting score outlives the game and whether a sent
 * one is counted again. The network and the table of services are global, so a test prepares them
 * before the game that is to meet them.
 */
#include "Leaderboard/LeaderboardFixture.h"

#include "Platform/Leaderboards.h"

using namespace Pelmora;
using namespace Pelmora::Leaderboard;
using Platform::Answer;
using Platform::Failure;

namespace {

// Counts scores, but loses the answers, and on a bad connection also some requests.
class LosingAnswers : public Platform::Leaderboards
{
public:
    // Takes ownership of the wrapped service. The tests move it out of the global table first and
    // then put this object in its place, so the game's requests pass through here.
    explicit LosingAnswers(std::unique_ptr<Leaderboards> service) : m_service(std::move(service)) {}

    Task<Answer<LeaderboardEntry>> addScore(QString board, double score) override
    {
        const Failure noAnswer{Failure::Kind::Network, QStringLiteral("No answer")};
        // Lost on the way there: the service has counted nothing, and sending again is right.
        if (isLost())
            co_return noAnswer;
        const auto answer = co_await m_service->addScore(board, score);
        // Lost on the way back: the service has counted the score, yet the caller gets the same
        // failure as for a request that was not sent. A success that isLost() spares lowers the
        // counter, even below zero: from 1 the next success is swallowed and leaves 0, the one
        // after passes and leaves -1. Failures do not touch the counter.
        if (answer && (isLost() || lost-- > 0))
            co_return noAnswer;
        co_return answer;
    }
    Task<Answer<LeaderboardEntry>> playerEntry(QString board) override
    {
        // Reading changes nothing on the service, so it does not matter whether the request or its
        // answer is lost.
        if (isLost())
            co_return Failure{Failure::Kind::Network, QStringLiteral("No answer")};
        co_return co_await m_service->playerEntry(board);
    }
    Task<Answer<QList<LeaderboardEntry>>> topEntries(QString board, int limit) override
    {
        return m_service->topEntries(board, limit);
    }
    Task<Answer<Platform::LeaderboardVersions>> versions(QString board) override { return m_service->versions(board); }
    Task<Answer<LeaderboardVersionEntry>> versionPlayerEntry(QString board, QString version) override
    {
        return m_service->versionPlayerEntry(board, version);
    }
    Task<Answer<QByteArray>> playerStatsData(QString player) override { return m_service->playerStatsData(player); }

    // How many successful addScore answers to swallow, on a good line too. Set it shortly before
    // the answer it is meant for, since earlier successes count it down.
    int lost = 0;
    bool isBadLine = false;

private:
    // Drawn anew at each call, so addScore can lose the request, the answer or neither. On a good
    // line it is false and lost alone decides.
    bool isLost() const { return isBadLine && randomInt(0, 3) == 0; }

    std::unique_ptr<Leaderboards> m_service;
};

class Scores : public LeaderboardFixture
{};

} // namespace

TEST_F(Scores, EachGameBringsItsPoints)
{
    struct Game
    {
        // Attempts cost two points each from 20, so 4 give 12. Hints and resets cost more, and 12
        // attempts, which would come to -4, still bring 1.
        int attempts, hints, resets, points;
    };
    double total = 0;
    for (const Game &each : {Game{4, 0, 0, 12}, Game{4, 3, 0, 11}, Game{6, 1, 1, 1}, Game{12, 0, 0, 1}}) {
        winDaily(each.attempts, each.hints, each.resets);
        ASSERT_TRUE(boards->LatestSubmitionData());
        EXPECT_EQ(boards->LatestSubmitionData()->PointsAdded, each.points);
        // The points are known as soon as the game ends; DataSynched turns true once the service
        // has them.
        EXPECT_FALSE(boards->LatestSubmitionData()->DataSynched);
        wait(3);
        EXPECT_TRUE(boards->LatestSubmitionData()->DataSynched);
        // The macro evaluates its arguments once, so the sum may grow inside it: 12, 23, 24, 25.
        EXPECT_EQ(dailyScore(), total += each.points);
    }
    emit games.OnDailyGameOver({DailyGameEvents::GameState::Victory, today().addDays(-1), 0, 3, 0});
    emit games.OnDailyGameOver({DailyGameEvents::GameState::Defeat, today(), 0, 6, 0});
    wait(3);
    EXPECT_EQ(dailyScore(), total) << "only today's word, and only when it was found";

    // Levels 1 and 2 each raise the best streak, and the second 2 leaves it where it is.
    for (const int level : {1, 2, 2}) {
        games.WordRunGameFinished(level, true);
        wait(3);
    }
    EXPECT_EQ(score(boards->standing(GameMode::WordRun)), 2) << "the best streak";
    for (const bool isWon : {true, false}) { // no new record: the results screen has nothing to wait for
        games.WordRunGameFinished(1, isWon);
        wait(0.1);
        ASSERT_TRUE(boards->LatestSubmitionData()->PlayerEntry);
        EXPECT_EQ(boards->LatestSubmitionData()->PlayerEntry->score, 2);
        EXPECT_TRUE(boards->LatestSubmitionData()->DataSynched);
    }
}

// Otherwise each victory of a new, short streak would give a point.
TEST_F(Scores, TheBestStreakStaysKnownWhenTheServiceIsBusy)
{
    for (const int level : {1, 2}) {
        games.WordRunGameFinished(level, true);
        wait(3);
    }
    // One failure is queued per call, and 30 leave enough for repeated requests. The reset below
    // discards those that were not used up.
    for (int request = 0; request < 30; ++request)
        Platform::Local::network().failNext("Leaderboards.playerEntry", {Failure::Kind::Service, "busy"});
    boards->UpdateData();
    wait(3);
    Platform::Local::network() = {};
    // A streak of 1 is below the best of 2. If the failed requests had wiped the known best, this
    // win would look like a record.
    games.WordRunGameFinished(1, true);
    wait(3);
    boards->UpdateData();
    wait(3);
    EXPECT_EQ(score(boards->standing(GameMode::WordRun)), 2);
}

TEST_F(Scores, WaitForTheConnection)
{
    Platform::Local::network().offline = true;
    winDaily(4);
    wait(1);
    emit games.OnEndlessGameOver({1, 3, 3, 0});
    wait(1);
    // Starting without a connection must keep both scores in the queue. The next start, with a
    // connection, sends them: 20 - 2 * 4 = 12 and 20 - 2 * 3 = 14.
    open();
    EXPECT_EQ(dailyScore(), 0);
    Platform::Local::network().offline = false;
    open();
    EXPECT_EQ(dailyScore(), 12);
    EXPECT_EQ(score(boards->standing(GameMode::Endless)), 14);
}

// No other game has to follow. Phones often lose single answers while the connection stays up.
TEST_F(Scores, AreSentAgainWhenAnswersAreLost)
{
    using Kind = Failure::Kind;
    struct Loss
    {
        const char *request;
        int answers;
        double seconds; // until the score counts
    };
    double total = 0;
    for (const Loss &each : {Loss{"Leaderboards.playerEntry", 1, 5}, Loss{"Leaderboards.addScore", 1, 5},
                             Loss{"Leaderboards.playerEntry", 7, 120}, Loss{"Leaderboards.addScore", 7, 120}}) {
        // One lost answer has to be made good within 5 seconds, seven in a row within 120, so the
        // pauses between tries may grow but not without end.
        for (int answer = 0; answer < each.answers; ++answer)
            Platform::Local::network().failNext(each.request, {Kind::Network, "lost"});
        winDaily(4);
        wait(each.seconds);
        EXPECT_EQ(dailyScore(), total += 12) << each.answers << " of " << each.request;
        // Long enough for a needless further try to show up as a second 12.
        wait(300);
        EXPECT_EQ(dailyScore(), total) << "once";
    }

    // A single refusal is queued, so any retry would succeed and raise the total. That it stays at
    // 48 shows that none was made.
    Platform::Local::network().failNext("Leaderboards.playerEntry", {Kind::RateLimit, "too many requests"});
    winDaily(4);
    wait(300);
    EXPECT_EQ(dailyScore(), total) << "a service that is busy is left in peace until the next load";
}

TEST_F(Scores, CountOnceWhenTheAnswerIsLost)
{
    Platform::Local::network().latency = 0.1;
    auto losing = std::make_unique<LosingAnswers>(std::move(Platform::services().leaderboards));
    // The reference stays valid after the move, since a unique_ptr hands over the object without
    // relocating it.
    LosingAnswers &service = *losing;
    Platform::services().leaderboards = std::move(losing);

    service.lost = 1;
    winDaily(4);
    wait(0.15); // while the first is being sent
    winDaily(5);
    wait(20);
    service.lost = 1;
    winDaily(6);
    wait(20);
    open();
    wait(20);
    // 30 in all. Sending the first score again because its answer was lost would make it 42.
    EXPECT_EQ(dailyScore(), 12 + 10 + 8);
    open();
    wait(20);
    EXPECT_EQ(dailyScore(), 12 + 10 + 8);
}

TEST_F(Scores, CountOnceWhenTheGameEndsWhileItSends)
{
    Platform::Local::network().latency = 0.1;
    auto losing = std::make_unique<LosingAnswers>(std::move(Platform::services().leaderboards));
    LosingAnswers &service = *losing;
    Platform::services().leaderboards = std::move(losing);

    winDaily(4);
    // Shorter than the latency of 0.1, so a request is still under way when the second game ends
    // and when open() cuts everything off.
    wait(0.05);
    winDaily(5);
    wait(0.01);
    service.lost = 1;
    open();
    wait(20);
    // Going from 1 to exactly 0 proves that one successful addScore answer was swallowed after the
    // restart. Without this the test could pass without its case having occurred.
    EXPECT_EQ(service.lost, 0);
    for (int i = 0; i < 2; ++i) {
        open();
        wait(20);
        EXPECT_EQ(dailyScore(), 12 + 10);
    }
}

// However often the connection breaks or the game closes, the board ends up with the right score.
TEST_F(Scores, AreNeitherLostNorCountedTwiceOnABadLine)
{
    Platform::Local::network().latency = 0.1;
    auto losing = std::make_unique<LosingAnswers>(std::move(Platform::services().leaderboards));
    LosingAnswers &service = *losing;
    Platform::services().leaderboards = std::move(losing);
    int daily = 0;
    int endless = 0;
    for (int round = 0; round < 20; ++round) {
        service.isBadLine = true;
        for (int i = 0; i < 15; ++i) {
            const int attempts = randomInt(1, 7);
            if (randomInt(0, 2) == 0) {
                winDaily(attempts);
                // No hints and no resets, so the plain rule holds for both modes: 1 attempt gives
                // 18, 6 give 8.
                daily += 20 - 2 * attempts;
            } else {
                emit games.OnEndlessGameOver({1, attempts, attempts, 0});
                endless += 20 - 2 * attempts;
            }
            // Pauses start at 0.05, below the latency of 0.1, so games and restarts fall into
            // running requests as well as between them.
            wait(randomInt(1, 10) / 20.0);
            if (randomInt(0, 4) == 0)
                open();
        }
        // The line must be good before the check, as reading the standing could fail too. The wait
        // and the restart let the queue empty itself.
        service.isBadLine = false;
        wait(10);
        open();
        wait(10);
        // An assertion, because the totals run on through the rounds and a wrong one would spoil
        // those that follow.
        ASSERT_EQ(dailyScore(), daily) << "round " << round;
        ASSERT_EQ(score(boards->standing(GameMode::Endless)), endless) << "round " << round;
    }
}

// Two phones of one player share an entry. Scores sent by one say nothing about those of the other.
TEST_F(Scores, CountBesideThoseOfAnotherPhone)
{
    // Goes straight to the service, past the queue of this phone, just as a second phone would.
    const auto sentByTheOther = [this](double points) {
        answerOf(Platform::services().leaderboards->addScore("Daily_English", points));
    };
    sentByTheOther(3);
    Platform::Local::network().offline = true;
    winDaily(4);
    wait(60);
    Platform::Local::network().offline = false;
    // The entry rises from 3 to 23, beyond the 15 that this phone's 12 would have led to. Judging
    // by the height of the entry alone would take the 12 for counted and drop it.
    sentByTheOther(20);
    open();
    wait(3);
    EXPECT_EQ(dailyScore(), 3 + 12 + 20) << "reached without a line";

    Platform::Local::network().failNext("Leaderboards.addScore", {Failure::Kind::Network, "cut"});
    winDaily(5);
    wait(3);
    // The same trap after a failed request: a rise of 20 must not pass for the 10 of this phone.
    // The sum is 65.
    sentByTheOther(20);
    open();
    wait(3);
    EXPECT_EQ(dailyScore(), 3 + 12 + 20 + 10 + 20) << "the line was cut between two requests";
}

TEST_F(Scores, OfAllLanguagesAreSent)
{
    Platform::Local::network().offline = true;
    winDaily(4);
    wait(1);
    boards->Initialize("German");
    winDaily(5);
    wait(1);
    Platform::Local::network().offline = false;
    // No restart and no further game: the return of the connection has to set off both languages,
    // although German is the one in use.
    wait(5);
    EXPECT_EQ(dailyScore(), 10);
    // dailyScore() reads the current board, which is now the German one, so the English entry is
    // asked for directly.
    const auto english = answerOf(Platform::services().leaderboards->playerEntry("Daily_English"));
    EXPECT_EQ(english.value.score, 12);
}

// Otherwise the old rank would be shown as the result of the game.
TEST_F(Scores, ShowNoPlaceWhileTheyWait)
{
    winDaily(4);
    wait(3);
    ASSERT_TRUE(boards->LatestSubmitionData()->DataSynched);
    for (int i = 0; i < 30; ++i)
        Platform::Local::network().failNext("Leaderboards.addScore", {Failure::Kind::Service, "busy"});
    winDaily(5);
    wait(1);
    // A load makes the game try the waiting score again. While that fails, the result must stay
    // unsynched even though the board itself can be read.
    boards->UpdateData();
    wait(5);
    EXPECT_FALSE(boards->LatestSubmitionData()->DataSynched);
    Platform::Local::network() = {};
    boards->UpdateData();
    wait(5);
    EXPECT_TRUE(boards->LatestSubmitionData()->DataSynched);
    EXPECT_EQ(dailyScore(), 22);
}

// Some refusals are permanent, others temporary. Neither score is added later to that of another game.
TEST_F(Scores, AreDroppedWhenTheirBoardRefusesThem)
{
    using Kind = Failure::Kind;
    const auto refuse = [](Kind kind) {
        // Clears what is left of the previous refusals first, or they would be answered before the
        // new kind.
        Platform::Local::network() = {};
        for (int i = 0; i < 10; ++i)
            Platform::Local::network().failNext("Leaderboards.addScore", {kind, "no"});
    };
    const auto isWaiting = [] { return LeaderboardDataHandler::Instance()->isWaiting("Daily_English"); };
    refuse(Kind::Validation);
    winDaily(4);
    wait(3);
    EXPECT_FALSE(isWaiting());

    refuse(Kind::Service);
    winDaily(4);
    wait(3);
    EXPECT_TRUE(isWaiting()) << "the service may only be busy";
    EXPECT_FALSE(LeaderboardDataHandler::Instance()->awaitsConnection("Daily_English"));
    // A day later the score is given up even though it was not refused for good.
    FrameLoop::instance().useManualTime(utcNow().addDays(1));
    open();
    EXPECT_FALSE(isWaiting());
    Platform::Local::network() = {};
    winDaily(5);
    wait(3);
    // With one of the two earlier wins it would be 22.
    EXPECT_EQ(dailyScore(), 10);
}

TEST_F(Scores, WaitForNoOtherBoard)
{
    Platform::Local::network().beRude("Leaderboards.addScore", Platform::Local::Manners::Silent);
    winDaily(4);
    wait(1);
    emit games.OnEndlessGameOver({1, 3, 3, 0});
    wait(60);
    EXPECT_EQ(score(boards->standing(GameMode::Endless)), 14);
    // Sending beside the open request could count the first game twice, so both daily scores wait.
    // The restart ends that wait, and then both arrive.
    winDaily(5); // waits for a request that may still be answered
    wait(60);
    EXPECT_EQ(dailyScore(), 0);
    open();
    EXPECT_EQ(dailyScore(), 12 + 10);
}

TEST_F(Scores, CountOnceWhenTheAnswerTakesAMinute)
{
    Platform::Local::network().beRude("Leaderboards.addScore", Platform::Local::Manners::Late);
    winDaily(4);
    wait(15);
    // Neither this game nor the load 15 seconds later may lead to a second sending of the first
    // score while its answer is on the way.
    winDaily(5);
    wait(15);
    boards->UpdateData();
    wait(60);
    EXPECT_EQ(dailyScore(), 12 + 10);
    open();
    EXPECT_EQ(dailyScore(), 12 + 10);
}

TEST_F(Scores, AQueueThatCannotBeReadStartsEmpty)
{
    // JSON that breaks off inside an array. It has to be written before open(), which reads it.
    writeFile(dataDirectory() + "/Pelmora/Leaderboard.Json", "{\"Daily_English\": [");
    open();
    winDaily(4);
    wait(3);
    EXPECT_EQ(dailyScore(), 12);
}

TEST_F(Scores, ABoardStartsAnew)
{
    winDaily(4);
    wait(3);
    // Kept as a copy, because the end time moves on once the board has started anew.
    const DateTime reset = boards->GetSoonerEndTime();
    EXPECT_GT(boards->standing(GameMode::Daily).top->entries.size(), 10);
    const double before = boards->standing(GameMode::Daily).top->entries.first().score;
    FrameLoop::instance().useManualTime(utcNow().addDays(1));
    boards->UpdateData();
    wait(3);
    EXPECT_GT(boards->standing(GameMode::Daily).top->entries.first().score, before) << "the others play on";

    // From 70 seconds before the end, 100 seconds lead to 30 after it, when the old score may
    // still stand. Another 40 lead to 70 after it, past the minute of grace.
    FrameLoop::instance().useManualTime(reset.addSeconds(-70));
    wait(100);
    EXPECT_EQ(dailyScore(), 12) << "the board has a minute to start anew";
    wait(40);
    EXPECT_EQ(dailyScore(), 0);
    EXPECT_GT(boards->GetSoonerEndTime(), reset);
}
