#include "Core/Tutorial/PressWatcher.h"

#include "Engine/Stage.h"
#include "Engine/View.h"

#include <QMouseEvent>
#include <QQuickWindow>
#include <QTouchEvent>

namespace Pelmora {

PressWatcher::PressWatcher(std::function<void(QPointF)> pressed) : m_pressed(std::move(pressed))
{
    Stage::instance().window()->installEventFilter(this);
}

bool PressWatcher::eventFilter(QObject *, QEvent *event)
{
    const auto pressed = m_pressed; // it may end this watcher
    if (event->type() == QEvent::MouseButtonPress)
        pressed(static_cast<QMouseEvent *>(event)->position());
    else if (event->type() == QEvent::TouchBegin)
        pressed(static_cast<QTouchEvent *>(event)->points().first().position());
    return false;
}

QQuickItem *ButtonAt(QPointF windowPoint)
{
    for (QQuickItem *item = topmostAt(windowPoint); item; item = item->parentItem()) {
        if (item->metaObject()->indexOfSignal("clicked()") >= 0)
            return item;
    }
    return nullptr;
}

} // namespace Pelmora
