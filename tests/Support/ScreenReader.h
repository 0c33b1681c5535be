#pragma once

#include <QAccessible>
#include <QList>
#include <QString>

// How somebody plays who hears the screen: by what Qt's accessibility interface offers.
namespace ScreenReader {

QList<QAccessibleInterface *> parts(); // all that can be heard now, also below a popup
QString nameOf(QAccessibleInterface *part);
QAccessibleInterface *find(const QString &name); // a button or switch; null if there is none
bool canPress(QAccessibleInterface *part);
void press(QAccessibleInterface *part, const QString &action = QAccessibleActionInterface::pressAction());

} // namespace ScreenReader
