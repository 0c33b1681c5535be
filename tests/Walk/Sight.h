#pragma once

#include <QList>
#include <QMap>
#include <QSet>
#include <QString>

#include <functional>

class QQuickItem;

// What lies on top, and what a tap reaches. Screens and buttons are named as the Walker says.
struct Sight
{
    QString screen;
    QMap<QString, QList<QQuickItem *>> buttons;
};
Sight look();

size_t appearance();          // of everything: another number when any word, colour, picture or place is another
QSet<QString> visibleWords(); // without numbers, which may run
QString shownText();          // of everything
QString describe(const QObject *item);       // for whoever looks for it
QRectF seenPart(const QQuickItem *item);     // of it, in the window; lists cut off what is further down
bool isOutOfReach(const QQuickItem *button); // off or covered, and not merely further down a list
void tapTheMiddle();                         // some screens wait for a tap anywhere

// Moves all lists page by page to their end, until somebody has found what he wants; else back to where they were.
void scrollThrough(const std::function<bool()> &isFound);
