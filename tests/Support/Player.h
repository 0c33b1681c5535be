#pragma once

#include <QPointF>
#include <QQuickItem>
#include <QString>

// What a player does and sees, for tests that drive real screens. The stage must exist; time is manual.
namespace Player {

void tap(QQuickItem *item); // on its middle; fails the test when the item is not to be seen
void tapAt(QPointF windowPoint);
void type(const QString &text);       // on a hardware keyboard; '\n' is Enter, '\b' the delete key
void pressKey(int key);               // Qt::Key_Back and the like
void wait(double seconds);            // of game time
void photograph(const QString &name); // <PICTURES or ./pictures beside the program>/<name>.png

// The item of a type and objectName or text under another, or null.
QQuickItem *findText(QQuickItem *root, const QString &text); // what shows exactly this text

} // namespace Player
