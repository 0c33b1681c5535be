#include "Core/Tutorial/PressWatcher.h"

#include "Engine/Stage.h"
#include "Engine/View.h"

#include <QMouseEvent>
#include <QPointer>
#include <QQuickWindow>
#include <QTouchEvent>

namespace Pelmora {

PressWatcher::PressWatcher(std::function<bool(QPointF)> pressed) : m_pressed(std::move(pressed))
{
    Stage::instance().window()->installEventFilter(this);
}

bool PressWatcher::eventFilter(QObject *, QEvent *event)
{
    switch (event->type()) {
    case QEvent::MouseButtonPress:
        return tell(static_cast<QMouseEvent *>(event)->position());
    case QEvent::TouchBegin:
        return tell(static_cast<QTouchEvent *>(event)->points().first().position());
    case QEvent::MouseButtonDblClick:
    case QEvent::MouseMove:
    case QEvent::MouseButtonRelease:
    case QEvent::TouchUpdate:
    case QEvent::TouchEnd:
        return m_keepsRest;
    default:
        return false;
    }
}

bool PressWatcher::tell(QPointF windowPoint)
{
    const QPointer<PressWatcher> self = this; // the callback may end it
    const auto pressed = m_pressed;
    const bool keeps = pressed(windowPoint);
    if (self)
        m_keepsRest = keeps;
    return keeps;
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
