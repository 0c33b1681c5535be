#pragma once

#include "Core/Core.h"

#include <QObject>
#include <QPointF>

#include <functional>

class QQuickItem;

namespace Pelmora {

// Hears of every press on the window before the screens do, and keeps none from them.
class PressWatcher : public QObject
{
    Q_OBJECT

public:
    explicit PressWatcher(std::function<void(QPointF windowPoint)> pressed);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    std::function<void(QPointF)> m_pressed;
};

// The button of the kit, or any item with a signal clicked(), that a press at this point would reach; else null.
QQuickItem *ButtonAt(QPointF windowPoint);

} // namespace Pelmora
