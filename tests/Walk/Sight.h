#pragma once

#include <QList>
#include <QMap>
#include <QSet>
#include <QString>

#include <functional>

class QQuickItem;

// The topmost screen and the buttons that can be tapped on it. Walker.h says how they are named.
struct Sight
{
    QString screen;
    QMap<QString, QList<QQuickItem *>> buttons;
};
Sight look();

size_t appearance();          // a hash of everything visible; changes with any text, colour, picture or position
QSet<QString> visibleWords(); // without numbers, which may be counting
QString shownText();          // all visible texts
QString describe(const QObject *item);       // for error messages
QRectF seenPart(const QQuickItem *item);     // in the window, without what a list cuts off
bool isOutOfReach(const QQuickItem *button); // disabled or covered, not merely further down a list
void tapTheMiddle();                         // some screens wait for a tap anywhere

// Scrolls all lists page by page to their end, until `isFound` returns true. Otherwise scrolls them back.
void scrollThrough(const std::function<bool()> &isFound);
