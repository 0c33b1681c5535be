#pragma once

#include <QAccessible>
#include <QList>
#include <QString>

// Plays like somebody who uses a screen reader, through Qt's accessibility interface.
namespace ScreenReader {

QList<QAccessibleInterface *> parts(); // everything a screen reader finds now, even below a popup
QString nameOf(QAccessibleInterface *part);
QAccessibleInterface *find(const QString &name); // a button or switch; null if there is none
bool canPress(QAccessibleInterface *part);
void press(QAccessibleInterface *part, const QString &action = QAccessibleActionInterface::pressAction());

} // namespace ScreenReader
