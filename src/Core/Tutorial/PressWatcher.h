#pragma once

#include "Core/Core.h"

#include <QObject>
#include <QPointF>
#include <QPointer>
#include <QQuickItem>

#include <functional>

namespace Pelmora {

// Reports every press on the window before the screens get it, without consuming it. Inactive while its screen is
// hidden, being replaced or behind an ad.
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

// Returns the Kit button, or other item with a clicked() signal, that a press at this point would reach, or null.
QQuickItem *ButtonAt(QPointF windowPoint);

} // namespace Pelmora
