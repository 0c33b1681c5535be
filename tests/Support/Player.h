#pragma once

#include <QPointF>
#include <QQuickItem>
#include <QString>

#include <functional>

// What a player does and sees, for tests that drive real screens. The stage must exist; time is manual.
namespace Player {

// On its middle, as somebody who has looked: where a finger that taps on would be held back, it rests first. Fails the
// test when the item is not to be seen.
void tap(QQuickItem *item);
void tapAt(QPointF windowPoint, const std::function<void()> &beforeRelease = {}); // at once
QQuickItem *heldButton();                                                         // that the finger holds down, or null
// Who lets go without a rest throws the list below.
void drag(QPointF from, QPointF to, double seconds, double thenRests = 0);
// Over the middles of the items, as fast as a finger goes: one move for each item. Looks round before the finger lifts.
void swipe(const QList<QQuickItem *> &items, const std::function<void()> &beforeRelease = {});
void type(const QString &text);       // on a hardware keyboard; '\n' is Enter, '\b' the delete key
void pressKey(int key);               // Qt::Key_Back and the like
void wait(double seconds);            // of game time
void photograph(const QString &name); // <PICTURES or ./pictures beside the program>/<name>.png

// The phone has a notch and a home bar, this high in canvas units.
void coverEdges(double notch, double homeBar);

// What the processor has worked on the game so far, without what the test itself did.
double workedMilliseconds();
double processorMilliseconds(); // with it

// Rows and grids place their children when a window is drawn, which in tests happens only for pictures.
void layOut(QQuickItem *item);

// The item of a type and objectName or text under another, or null.
QQuickItem *findText(QQuickItem *root, const QString &text); // what shows exactly this text

// The last of several siblings is drawn on top.
inline int siblingIndex(const QQuickItem *item)
{
    return item->parentItem() ? int(item->parentItem()->childItems().indexOf(item)) : 0;
}

} // namespace Player
