/*
 * Plays the game as a finger and a keyboard would. Touches go through Touch, keys go straight to
 * the stage's window, and game time passes here only in wait(), so gestures are a press, moves and
 * a release with waits in between. The helpers for touches and keys, like wait(), hold a Turn,
 * which adds its processor time to a shared total; the callbacks of tests run outside of it. Since
 * tests rarely draw, positions are read after layOut().
 */
#include "Support/Player.h"

#include "Engine/FrameLoop.h"
#include "Engine/LineBreaks.h"
#include "Engine/Stage.h"
#include "Engine/TapGuard.h"
#include "Engine/View.h"
#include "Support/Touch.h"
#include "Support/VirtualDisplay.h"

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QDir>
#include <QImage>
#include <QKeyEvent>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQmlIncubationController>
#include <QQuickWindow>

#include <ctime>

namespace Player {

double processorMilliseconds()
{
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

namespace {

double worked = 0;
double beganTurn = -1;

// Measures the processor time that the game uses while this exists.
struct Turn
{
    Turn() { beganTurn = processorMilliseconds(); }
    // Turns must not overlap: the end of an inner one would set `beganTurn` to -1, and the outer
    // one would then add the thread's whole processor time.
    ~Turn()
    {
        worked += processorMilliseconds() - beganTurn;
        beganTurn = -1;
    }
};

QQuickWindow *window()
{
    return Engine::Stage::instance().window();
}

void press(QPointF point, int finger = 0)
{
    const Turn turn;
    Touch::press(point, finger);
}

void moveTo(QPointF point)
{
    const Turn turn;
    Touch::move(point);
}

void release(int finger = 0)
{
    const Turn turn;
    Touch::release(finger);
}

void sendKey(int key, const QString &text)
{
    const Turn turn;
    QKeyEvent press(QEvent::KeyPress, key, Qt::NoModifier, text);
    QCoreApplication::sendEvent(window(), &press);
    QKeyEvent release(QEvent::KeyRelease, key, Qt::NoModifier, text);
    QCoreApplication::sendEvent(window(), &release);
}

QPointF middleOf(const QQuickItem *item)
{
    layOut(window()->contentItem());
    return item->mapToScene({item->width() / 2, item->height() / 2});
}

} // namespace

void tap(QQuickItem *item)
{
    ASSERT_TRUE(item) << "There is nothing to tap";
    ASSERT_TRUE(item->isVisible()) << "The player cannot see what the test taps";
    const QPointer<QQuickItem> aim = item;
    // Looks up to 100 times, 0.05 seconds apart, so it waits at most about 5 seconds of game time
    // and then taps anyway. The middle is found anew each time because the item may move, and the
    // QPointer turns null if the item is deleted.
    for (int looks = 0; looks < 100 && aim && Engine::TapGuard::instance().wouldHoldBack(middleOf(aim)); ++looks)
        wait(0.05);
    if (aim) // otherwise it disappeared in the meantime
        tapAt(middleOf(aim));
}

void tapAt(QPointF windowPoint, const std::function<void()> &beforeRelease)
{
    press(windowPoint);
    if (beforeRelease)
        beforeRelease();
    wait(0.05);
    release();
    wait(0.05);
}

QQuickItem *heldButton()
{
    // The point of the last press is remembered even after the finger has left, so the button must
    // also report that it is pressed.
    QQuickItem *held = Engine::topmostAt(Touch::lastPress());
    return held && held->inherits("QQuickMouseArea") && held->property("label").isValid() &&
                   held->property("pressed").toBool()
               ? held
               : nullptr;
}

void drag(QPointF from, QPointF to, double seconds, double thenRests)
{
    constexpr double SecondsBetweenMoves = 0.016;
    press(from);
    // For 0.1 seconds this gives 6 moves (0.1 / 0.016 = 6.25), the last of which ends at `to`. A
    // very short drag still gets one move.
    const int moves = std::max(1, int(seconds / SecondsBetweenMoves));
    for (int move = 1; move <= moves; ++move) {
        wait(SecondsBetweenMoves);
        moveTo(from + (to - from) * move / moves);
    }
    QPointF tremor(0, 0.5);
    for (; thenRests > 0; thenRests -= SecondsBetweenMoves) { // a resting finger always moves a little
        wait(SecondsBetweenMoves);
        tremor = -tremor;
        moveTo(to + tremor);
    }
    release();
}

void swipe(const QList<QQuickItem *> &items, const std::function<void()> &beforeRelease)
{
    layOut(window()->contentItem());
    QPointF point;
    for (const QQuickItem *item : items) {
        ASSERT_TRUE(item) << "There is nothing to swipe over";
        point = item->mapToScene({item->width() / 2, item->height() / 2});
        if (item == items.first())
            press(point);
        else
            moveTo(point);
        wait(0.02);
    }
    if (beforeRelease)
        beforeRelease();
    release();
    wait(0.05);
}

void type(const QString &text)
{
    // Other letters are sent without a key code of their own, so the game can read them only from
    // the event's text.
    for (const QChar letter : text) {
        if (letter == u'\n')
            sendKey(Qt::Key_Return, letter);
        else if (letter == u'\b')
            sendKey(Qt::Key_Backspace, letter);
        else
            sendKey(Qt::Key_unknown, letter);
        wait(0.05);
    }
}

void pressKey(int key)
{
    sendKey(key, {});
    wait(0.05);
}

void coverEdges(double notch, double homeBar)
{
    QQmlComponent component(Engine::Stage::instance().qmlEngine());
    component.setData("import QtQml\nimport Game.Kit\nQtObject { property QtObject theme: Theme }", QUrl());
    const std::unique_ptr<QObject> holder(component.create());
    ASSERT_TRUE(holder) << qPrintable(component.errorString());
    // Theme is a singleton, so the heights stay set in the engine after the holder is deleted.
    auto *theme = holder->property("theme").value<QObject *>();
    theme->setProperty("safeTop", notch);
    theme->setProperty("safeBottom", homeBar);
}

double workedMilliseconds()
{
    // Includes a Turn that is still running: with 40 ms in `worked` and a Turn that has used 3 ms
    // so far, the result is 43.
    return worked + (beganTurn < 0 ? 0 : processorMilliseconds() - beganTurn);
}

void wait(double seconds)
{
    constexpr double BetweenPictures = 0.1;
    const Turn turn;
    // With a display, 0.25 seconds pass as 0.1, 0.1 and 0.05, with events handled after each step,
    // and the last call then advances by 0. Without a display, they pass in a single step.
    while (isOnDisplay() && seconds > 0) {
        Engine::FrameLoop::instance().advance(std::min(seconds, BetweenPictures));
        seconds -= BetweenPictures;
        QCoreApplication::processEvents(); // draws
    }
    Engine::FrameLoop::instance().advance(std::max(seconds, 0.0));
}

// Pictures and asynchronous parts of lists are loaded in the background.
static bool isLoading(const QQuickItem *item)
{
    constexpr int Loading = 2; // status of an Image or a Loader
    const QList<QQuickItem *> children = item->childItems();
    const bool loads = item->inherits("QQuickImageBase") || item->inherits("QQuickLoader");
    // Hidden items are skipped with all their children, and a failed picture has another status,
    // so neither keeps photograph() waiting.
    return item->isVisible() && ((loads && item->property("status").toInt() == Loading) ||
                                 std::any_of(children.begin(), children.end(), isLoading));
}

static void makeParts()
{
    constexpr int Milliseconds = 5;
    if (QQmlIncubationController *controller = Engine::Stage::instance().qmlEngine()->incubationController())
        controller->incubateFor(Milliseconds);
}

void photograph(const QString &name)
{
    const QString folder = qEnvironmentVariable("PICTURES", QCoreApplication::applicationDirPath() + "/../pictures");
    ASSERT_TRUE(QDir().mkpath(folder));
    window()->setVisible(true);
    do {
        QCoreApplication::processEvents();
        makeParts();
    } while (isLoading(window()->contentItem()));
    const QImage picture = window()->grabWindow();
    ASSERT_FALSE(picture.isNull());
    constexpr int QuicklyPacked = 80;
    ASSERT_TRUE(picture.save(folder + '/' + name + ".png", nullptr, QuicklyPacked));
}

QQuickItem *findText(QQuickItem *root, const QString &text)
{
    if (!root->isVisible())
        return nullptr;
    if (Engine::plainText(root->property("text").toString()) == Engine::plainText(text))
        return root;
    for (QQuickItem *child : root->childItems()) {
        if (QQuickItem *found = findText(child, text))
            return found;
    }
    return nullptr;
}

void layOut(QQuickItem *item)
{
    // Children come first because a row or grid places them by their sizes, which their own layout
    // may change.
    for (QQuickItem *child : item->childItems())
        layOut(child);
    item->ensurePolished();
}

} // namespace Player
