/*
 * Runs coroutine tasks and tweens on the game's clock, which the tests move by hand with
 * advance(), so that long waits take no real time. A task belongs to the owner given to
 * startTask() and a tween to its target, and both end when that object is deleted. The tests note
 * what ran in a log or a counter and compare it after each step. The frame loop is shared, so a
 * test that changes the time scale sets it back to 1.
 */
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Log.h"
#include "Engine/Task.h"
#include "Engine/Tween.h"

#include <gtest/gtest.h>

#include <QQuickItem>

using namespace Engine;

namespace {

// Writes its name when it is destroyed. As a local variable of a coroutine, it shows when the
// coroutine's frame is freed, even if the code after the wait was not reached.
struct LeavesMark
{
    QStringList &log;
    QString name;
    ~LeavesMark() { log << name; }
};

class TaskTest : public testing::Test
{
protected:
    void advance(double seconds) { FrameLoop::instance().advance(seconds); }

    Task<> countdown(int from)
    {
        for (int left = from; left > 0; --left) {
            log << QString::number(left);
            co_await seconds(1);
        }
        log << QStringLiteral("go");
    }
    Task<int> later(int value, double after)
    {
        const LeavesMark mark{log, QStringLiteral("inner gone")};
        co_await seconds(after);
        co_return value;
    }
    Task<> outer()
    {
        const LeavesMark mark{log, QStringLiteral("outer gone")};
        log << QString::number(co_await later(7, 10));
    }
    Task<> fails()
    {
        co_await nextFrame();
        throw std::runtime_error("out of tiles");
    }
    Task<> awaitsFailure()
    {
        try {
            co_await fails();
        } catch (const std::exception &exception) {
            log << QString::fromUtf8(exception.what());
        }
    }
    // Deleting the owner does not cut off the code that is running. The task goes on to its next
    // co_await and ends there, so "never" must not be logged.
    Task<> deletesOwner(QObject *owner)
    {
        co_await nextFrame();
        delete owner;
        log << QStringLiteral("still here");
        co_await nextFrame();
        log << QStringLiteral("never");
    }
    // The flag is taken by reference so that a later change is seen, and the caller's variable
    // must outlive the task. until() also returns when its 5 seconds are over, so the flag is read
    // again to tell the two cases apart.
    Task<> awaitsDoor(const bool &isOpen)
    {
        co_await until([&isOpen] { return isOpen; }, 5);
        log << (isOpen ? QStringLiteral("in") : QStringLiteral("home again"));
    }
    Task<> awaitsReply(Reply<int> reply) { log << QString::number(co_await reply); }

    QStringList log;
    // Declared after the log and so destroyed before it: tasks that end with this owner can still
    // write their marks.
    QObject owner;
};

TEST_F(TaskTest, WaitsOnTheGameClockAndJumpsOverQuietTime)
{
    startTask(&owner, countdown(2));
    advance(0.9);
    EXPECT_EQ(log, QStringList({"2"}));
    advance(0.2);
    // 1.1 seconds have passed, so the first wait is over and the second lasts until about 2. With
    // a time scale of 0, the next 60 seconds don't count towards it.
    EXPECT_EQ(log, QStringList({"2", "1"}));
    FrameLoop::instance().setTimeScale(0);
    advance(60);
    EXPECT_EQ(log.size(), 2);
    FrameLoop::instance().setTimeScale(1);
    advance(7'200); // advance() skips two hours without running all frames
    EXPECT_EQ(log.last(), "go");
}

TEST_F(TaskTest, EndsWithItsOwnerWhereverItWaits)
{
    auto *mortal = new QObject;
    const TaskHandle task = startTask(mortal, outer());
    advance(1);
    EXPECT_TRUE(task.isRunning());
    delete mortal;
    EXPECT_FALSE(task.isRunning());
    // The awaited task goes first and then the one that awaits it. The 7 is missing because
    // later() did not get to return it.
    EXPECT_EQ(log, QStringList({"inner gone", "outer gone"}));
    advance(20);
    EXPECT_EQ(log.size(), 2);
}

TEST_F(TaskTest, RunsOnToItsNextWaitWhenItDeletesItsOwner)
{
    auto *mortal = new QObject;
    startTask(mortal, deletesOwner(mortal));
    advance(1);
    EXPECT_EQ(log, QStringList({"still here"}));
}

TEST_F(TaskTest, PassesAFailureToWhoeverAwaitsItOrToTheLog)
{
    startTask(&owner, awaitsFailure());
    advance(0.1);
    EXPECT_EQ(log, QStringList({"out of tiles"}));

    QString logged;
    setLogListener([&](LogLevel, const QString &message) { logged = message; });
    startTask(&owner, fails());
    advance(0.1);
    // The listener refers to a local variable, so it must be removed before the test ends.
    setLogListener({});
    EXPECT_TRUE(logged.contains("out of tiles"));
}

TEST_F(TaskTest, WaitsForAConditionAsLongAsItMay)
{
    bool opensSoon = false;
    const bool staysShut = false;
    startTask(&owner, awaitsDoor(opensSoon));
    startTask(&owner, awaitsDoor(staysShut));
    FrameLoop::instance().setTimeScale(0); // the time limit also applies while the game's clock is stopped
    advance(4.9);
    EXPECT_TRUE(log.isEmpty());
    opensSoon = true;
    // This makes 4.95 seconds, so the opened door is noticed before the limit. The next 0.1 passes
    // 5 seconds, and the other task gives up.
    advance(0.05);
    EXPECT_EQ(log, QStringList({"in"}));
    advance(0.1);
    EXPECT_EQ(log, QStringList({"in", "home again"}));
    FrameLoop::instance().setTimeScale(1);
}

TEST_F(TaskTest, GoesOnWithTheFirstReply)
{
    const Reply<int> early, late;
    // Sent before anyone waits, the value is kept for the task that asks later. For the other
    // reply, the 3 comes after the 2 and is ignored.
    early.send(1);
    startTask(&owner, awaitsReply(early));
    startTask(&owner, awaitsReply(late));
    advance(5);
    EXPECT_EQ(log, QStringList({"1"}));
    late.send(2);
    late.send(3);
    advance(0.1);
    EXPECT_EQ(log, QStringList({"1", "2"}));
}

class TweenTest : public testing::Test
{
protected:
    void advance(double seconds) { FrameLoop::instance().advance(seconds); }
    QQuickItem item;
};

TEST_F(TweenTest, MovesFromWhereTheItemStandsAfterTheDelay)
{
    int ended = 0;
    moveXTo(&item, 100, 1).ease(Ease::Linear).delay(1).onEnd([&] { ++ended; });
    advance(0.5);
    item.setX(50);
    advance(1);
    // The delay ends at 1 second, and the tween takes its start from the item then, which is 50.
    // At 1.5 seconds it is halfway to 100, so 75. A start taken at creation would give 50.
    EXPECT_NEAR(item.x(), 75, 1);
    advance(1);
    EXPECT_EQ(item.x(), 100);
    EXPECT_EQ(ended, 1);
}

TEST_F(TweenTest, ChainsRunInTurnAndOverrunsCarryOver)
{
    QString order;
    const Tween chain = inTurn({
        moveXTo(&item, 10, 0.5),
        call(&item, [&] { order += 'a'; }),
        together({fadeTo(&item, 0, 0.2), moveYTo(&item, 20, 0.4)}),
        pause(0.1),
        call(&item, [&] { order += 'b'; }),
    });
    // The move ends at 0.5, "a" follows at once, and the remaining 0.1 goes into the fade and the
    // second move. These end at 0.9 and the pause at 1.0, so at 1.1 the chain is over.
    advance(0.6);
    EXPECT_EQ(order, "a");
    EXPECT_EQ(item.x(), 10);
    EXPECT_GT(item.y(), 0);
    advance(0.5);
    EXPECT_EQ(order, "ab");
    EXPECT_EQ(item.opacity(), 0);
    EXPECT_EQ(item.y(), 20);
    EXPECT_FALSE(chain.isRunning());
}

TEST_F(TweenTest, ChainEndsWithItsTarget)
{
    auto target = std::make_unique<QQuickItem>();
    int called = 0;
    Tween chain = inTurn({moveXTo(target.get(), 10, 0.5), call(target.get(), [&] { ++called; }), pause(0.1)});
    chain.loops(Tween::Forever);
    advance(1);
    // One round takes 0.6 seconds, with the call at 0.5. The second call would come at 1.1, after
    // the target is gone.
    EXPECT_EQ(called, 1);
    target.reset();
    advance(1);
    EXPECT_EQ(called, 1);
    EXPECT_FALSE(chain.isRunning()) << "it would keep the game awake for ever";
}

TEST_F(TweenTest, KillLeavesCompleteFinishesLoopsReturn)
{
    int ended = 0;
    const Tween killed = moveXTo(&item, 100, 1).ease(Ease::Linear).onEnd([&] { ++ended; });
    advance(0.5);
    killed.kill();
    advance(1);
    // kill() leaves the item halfway and does not run onEnd. complete() jumps to the end and runs
    // it once, and the time that follows must not run it again.
    EXPECT_NEAR(item.x(), 50, 2);
    EXPECT_EQ(ended, 0);

    const Tween completed = moveXTo(&item, 100, 1).onEnd([&] { ++ended; });
    completed.complete();
    EXPECT_EQ(item.x(), 100);
    EXPECT_EQ(ended, 1);
    advance(2);
    EXPECT_EQ(ended, 1);

    // Two loops back and forth are one second from 1 to 2 and one second back to 1.
    const Tween pulse = scaleTo(&item, 2, 1).ease(Ease::Linear).loops(2, Tween::Loop::BackAndForth);
    advance(1);
    EXPECT_NEAR(item.scale(), 2, 0.05);
    advance(1.1);
    EXPECT_NEAR(item.scale(), 1, 0.01);
    EXPECT_FALSE(pulse.isRunning());

    shake(&item, 30, 0.3);
    punchScale(&item, 0.2, 0.3);
    advance(1);
    // Both effects are temporary and must bring the item back to where it stood, which is 100
    // after the completed move.
    EXPECT_NEAR(item.x(), 100, 0.01);
    EXPECT_NEAR(item.scale(), 1, 0.01);
}

TEST_F(TweenTest, EndsWithItsTarget)
{
    auto *mortal = new QQuickItem;
    int ended = 0;
    const Tween tween = moveXTo(mortal, 100, 1).onEnd([&] { ++ended; });
    advance(0.5);
    delete mortal;
    advance(1);
    EXPECT_FALSE(tween.isRunning());
    EXPECT_EQ(ended, 0);
}

} // namespace
