/*
 * Checks the life of views on a stage: the order of their hooks, the tasks that stop when a view
 * is switched off, slow freeing, and which item is on top at a point. The views write their events
 * into the fixture's log, and takeLog() empties it so that a check sees just what is new. Started
 * hooks and deletions wait for a frame, so the tests call advance() before they look for them.
 */
#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Engine/Tween.h"
#include "Engine/View.h"
#include "Support/Player.h"

#include <gtest/gtest.h>

#include <QPointer>
#include <QQuickWindow>

using namespace Engine;

namespace {

class LoggingView : public View
{
public:
    LoggingView(QStringList &log, QString name, QQuickItem *parent) : View(parent), m_log(log), m_name(std::move(name))
    {
        // These views are made with new and not by QML, so the constructor makes this call itself.
        // It stands in the body of this class's constructor, where the hooks below are already the
        // ones called and both members are set.
        componentComplete();
    }
    Task<> waitAndLog()
    {
        co_await seconds(1);
        m_log << m_name + " waited";
    }

protected:
    void created() override { note("created"); }
    void enabled() override { note("enabled"); }
    void started() override { note("started"); }
    void disabled() override { note("disabled"); }
    void destroyed() override { note("destroyed"); }

private:
    void note(const char *event) { m_log << m_name + ' ' + event; }
    QStringList &m_log;
    QString m_name;
};

class ViewTest : public testing::Test
{
protected:
    void advance(double seconds) { FrameLoop::instance().advance(seconds); }
    QStringList takeLog() { return std::exchange(log, {}); }

    Stage stage{QSize(540, 960)};
    // Taken from the stage, so it has to be declared after it.
    QQuickItem *layer = stage.layer(Stage::Layer::Scenes);
    QStringList log;
};

// The text is passed by value because the coroutine still needs it a frame later, when the
// caller's temporary is gone.
Task<> logSoon(QStringList *log, QString what)
{
    co_await nextFrame();
    *log << what;
}

TEST_F(ViewTest, NothingGoesOnInAScreenThatIsFreedSlowly)
{
    auto *screen = new QQuickItem(layer);
    auto *part = new QQuickItem(screen);
    auto *helper = new QObject(part);
    auto *other = new QQuickItem(layer);
    const QPointer<QQuickItem> kept = screen;
    startTask(other, destroyItemSlowly(screen));
    // The screen still exists at this point, but it is already being freed. The helper is no item,
    // just a child object of a part, and must still be refused a new task.
    ASSERT_TRUE(kept);
    EXPECT_FALSE(startTask(helper, logSoon(&log, "late task")).isRunning());
    EXPECT_FALSE(fadeTo(part, 0, 1).isRunning());
    advance(0.1);
    ASSERT_FALSE(kept);

    screen = new QQuickItem(layer);
    helper = new QObject(screen);
    const TaskHandle task = startTask(helper, logSoon(&log, "task"));
    const Tween group = inTurn({call(helper, [this] { log << "step"; })}).onEnd([this] { log << "end"; });
    call(other, [this] { log << "other"; });
    startTask(other, destroyItemSlowly(screen));
    // What was already running in the screen stops at once, without "step" or "end" in the log.
    // The call that belongs to the item outside goes on.
    EXPECT_FALSE(task.isRunning());
    EXPECT_FALSE(group.isRunning()) << "who waits for it goes on";
    advance(0.1);
    EXPECT_EQ(takeLog(), QStringList{"other"});
}

TEST_F(ViewTest, LivesThroughItsHooksInOrder)
{
    auto *parent = new LoggingView(log, "panel", layer);
    auto *child = new LoggingView(log, "badge", parent);
    EXPECT_EQ(takeLog(), QStringList({"panel created", "panel enabled", "badge created", "badge enabled"}));
    advance(0.1);
    EXPECT_EQ(takeLog(), QStringList({"panel started", "badge started"}));

    parent->setActive(false);
    // The child keeps its own switch and is off just because its parent is. Switched off itself in
    // the meantime, it gets no enabled event when the parent comes back.
    EXPECT_TRUE(child->isActive());
    EXPECT_FALSE(child->isActiveInHierarchy());
    takeLog();
    child->setActive(false);
    parent->setActive(true);
    EXPECT_EQ(takeLog(), QStringList({"panel enabled"}));

    child->setActive(true);
    advance(0.1);
    takeLog();
    parent->destroy();
    // The view counts as inactive at once but is deleted in a later frame, children before their
    // parent.
    EXPECT_FALSE(parent->isActiveInHierarchy());
    takeLog();
    advance(0.1);
    EXPECT_EQ(takeLog(), QStringList({"badge destroyed", "panel destroyed"}));
    EXPECT_TRUE(layer->childItems().isEmpty());
}

TEST_F(ViewTest, StopsItsTasksWhenSwitchedOff)
{
    auto *view = new LoggingView(log, "timer", layer);
    startTask(view, view->waitAndLog());
    view->setActive(false);
    // Switching the view on again does not revive the task that was stopped, so a new one has to
    // be started below.
    view->setActive(true);
    advance(2);
    EXPECT_FALSE(log.contains("timer waited"));
    startTask(view, view->waitAndLog());
    advance(2);
    EXPECT_TRUE(log.contains("timer waited"));
}

TEST_F(ViewTest, ReordersSiblingsAndFindsTheTopmost)
{
    const auto addBox = [&](Stage::Layer where, bool takesPresses) {
        auto *box = new QQuickItem(stage.layer(where));
        box->setSize({200, 200});
        box->setAcceptedMouseButtons(takesPresses ? Qt::LeftButton : Qt::NoButton);
        return box;
    };
    QQuickItem *first = addBox(Stage::Layer::Scenes, true);
    QQuickItem *second = addBox(Stage::Layer::Scenes, true);
    const QPointF point(50, 50); // in window coordinates: the canvas is shown at half its size
    // Of two siblings in the same place, the later one is on top.
    EXPECT_EQ(topmostAt(point), second);
    moveToFront(first);
    EXPECT_EQ(Player::siblingIndex(first), 1);
    EXPECT_EQ(topmostAt(point), first);
    setSiblingIndex(first, 0);
    EXPECT_EQ(topmostAt(point), second);
    second->setEnabled(false);
    EXPECT_EQ(topmostAt(point), first);
    addBox(Stage::Layer::Toasts, false);
    // The toast box lies above but takes no mouse buttons, so the search passes through it, as it
    // does with the disabled box.
    EXPECT_EQ(topmostAt(point), first);
    // At half size, a box of 200 covers 100 window units, so this point is outside them.
    EXPECT_EQ(topmostAt(QPointF(150, 150)), nullptr);
}

} // namespace
