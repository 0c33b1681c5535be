#pragma once

#include "Core/Core.h"

#include <QObject>
#include <QPointF>

#include <functional>

class QQuickItem;

namespace Pelmora {

// Sees every press on the window before the screens do. The callback says whether it keeps the press from them.
class PressWatcher : public QObject
{
    Q_OBJECT

public:
    explicit PressWatcher(std::function<bool(QPointF windowPoint)> pressed);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    bool tell(QPointF windowPoint);

    std::function<bool(QPointF)> m_pressed;
    bool m_keepsRest = false; // moves and the release of a press that was kept
};

// The button of the kit, or any item with a signal clicked(), that a press at this point would reach; else null.
QQuickItem *ButtonAt(QPointF windowPoint);

} // namespace Pelmora
