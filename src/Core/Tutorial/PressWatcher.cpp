/*
 * Notices presses through an event filter on the stage's window, and finds the clickable item at a
 * point. The filter hands suitable presses to the callback but returns false in every case, so the
 * window still handles them.
 */
#include "Core/Tutorial/PressWatcher.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Engine/Stage.h"
#include "Engine/TapGuard.h"
#include "Engine/View.h"

#include <QPointerEvent>
#include <QQuickWindow>

namespace Pelmora {

PressWatcher::PressWatcher(const QQuickItem *screen, std::function<void(QPointF)> pressed)
    : m_screen(screen), m_pressed(std::move(pressed))
{
    // Needs no counterpart in a destructor, because Qt drops a filter when its object is deleted.
    Stage::instance().window()->installEventFilter(this);
}

bool PressWatcher::eventFilter(QObject *, QEvent *event)
{
    if (event->type() != QEvent::MouseButtonPress && event->type() != QEvent::TouchBegin)
        return false;
    const auto &isDeaf = AndroidNativeInput::BackButtonPressed.IsDeaf;
    if (!m_screen || !m_screen->isVisible() || (isDeaf && isDeaf()))
        return false;
    const auto pressed = m_pressed; // a copy, because the callback may destroy this watcher
    const QPointF point = static_cast<QPointerEvent *>(event)->points().first().position();
    if (!TapGuard::instance().wouldHoldBack(point)) // watchers get the press before the stage does
        pressed(point);
    return false;
}

QQuickItem *ButtonAt(QPointF windowPoint)
{
    // The topmost item may be a label or picture inside the button, so the search climbs to the
    // nearest ancestor that has the signal.
    for (QQuickItem *item = topmostAt(windowPoint); item; item = item->parentItem()) {
        if (item->metaObject()->indexOfSignal("clicked()") >= 0)
            return item;
    }
    return nullptr;
}

} // namespace Pelmora
