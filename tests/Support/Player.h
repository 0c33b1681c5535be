#pragma once

#include <QPointF>
#include <QQuickItem>
#include <QString>

#include <functional>

// Simulates a player, for tests that use real screens. The stage must exist, and time must be manual.
namespace Player {

// Taps the middle of an item like a player who has looked at it: if the tap would be rejected as too early, waits
// first. Fails the test if the item isn't visible.
void tap(QQuickItem *item);
void tapAt(QPointF windowPoint, const std::function<void()> &beforeRelease = {}); // immediately
QQuickItem *heldButton(); // the button that the finger is pressing, or null
// Without a rest at the end, a list keeps scrolling.
void drag(QPointF from, QPointF to, double seconds, double thenRests = 0);
// Moves over the middles of the items, with one fast move per item. Calls `beforeRelease` before the finger is lifted.
void swipe(const QList<QQuickItem *> &items, const std::function<void()> &beforeRelease = {});
void type(const QString &text);       // on a hardware keyboard; '\n' is Enter, '\b' is the delete key
void pressKey(int key);               // such as Qt::Key_Back
void wait(double seconds);            // in game time
void photograph(const QString &name); // saves <PICTURES or ./pictures next to the program>/<name>.png

// Simulates a notch and a home bar with these heights in canvas units.
void coverEdges(double notch, double homeBar);

// Processor time used by the game so far, without the test's own work.
double workedMilliseconds();
double processorMilliseconds(); // including the test's own work

// Updates the layout of rows and grids. This normally happens when a window is drawn, which tests do only for pictures.
void layOut(QQuickItem *item);

// Returns the descendant with exactly this text, or null.
QQuickItem *findText(QQuickItem *root, const QString &text);

// The last of several siblings is drawn on top.
inline int siblingIndex(const QQuickItem *item)
{
    return item->parentItem() ? int(item->parentItem()->childItems().indexOf(item)) : 0;
}

} // namespace Player
