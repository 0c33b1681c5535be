#pragma once

#include "Core/Core.h"

#include <QObject>
#include <QPointF>
#include <QPointer>
#include <QQuickItem>

#include <functional>

namespace Pelmora {

// Hears of every press on the window before the screens do, and keeps none from them. It is deaf while its own screen
// can't be seen, gives way to another or lies behind an ad.
class PressWatcher : public QObject
{
    Q_OBJECT

public:
    PressWatcher(const QQuickItem *screen, std::function<void(QPointF windowPoint)> pressed);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    QPointer<const QQuickItem> m_screen;
    std::function<void(QPointF)> m_pressed;
};

// The button of the kit, or any item with a signal clicked(), that a press at this point would reach; else null.
QQuickItem *ButtonAt(QPointF windowPoint);

} // namespace Pelmora
