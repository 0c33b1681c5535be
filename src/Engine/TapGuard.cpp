#include "Engine/TapGuard.h"

#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Engine/View.h"

#include <QCoreApplication>
#include <QMouseEvent>
#include <QQuickWindow>

#include <algorithm>

namespace Engine {

namespace {

// About the same place: as far as a finger strays that does not aim.
QRectF around(QPointF windowPoint)
{
    constexpr double Stray = 180;
    const double stray = Stray * Stage::instance().scale();
    return QRectF(windowPoint, windowPoint).adjusted(-stray, -stray, stray, stray);
}

bool isGuarded(const QQuickItem *item)
{
    const QVariant mayBeTappedOn = item ? item->property("mayBeTappedOn") : QVariant();
    return mayBeTappedOn.isValid() && !mayBeTappedOn.toBool();
}

// Where a finger that comes from the point would meet the place first.
QPointF nearestIn(const QRectF &place, QPointF point)
{
    const QPointF onEdge(std::clamp(point.x(), place.left(), place.right()),
                         std::clamp(point.y(), place.top(), place.bottom()));
    return onEdge + (place.center() - onEdge) / 10;
}

QPointF middleOf(const QQuickItem *item)
{
    return item->mapToScene({item->width() / 2, item->height() / 2});
}

// Moves the lists in which an item is out of sight, as far as they go, until it stands in their middle.
void scrollTo(const QQuickItem *item)
{
    for (QQuickItem *list = item->parentItem(); list; list = list->parentItem()) {
        if (!list->inherits("QQuickFlickable") || !list->property("interactive").toBool() ||
            list->contains(list->mapFromScene(middleOf(item))))
            continue;
        const QPointF away = list->mapFromScene(middleOf(item)) - QPointF(list->width(), list->height()) / 2;
        const auto move = [list](const char *place, const char *origin, const char *content, double size, double by) {
            const double least = list->property(origin).toDouble();
            const double most = std::max(least, least + list->property(content).toDouble() - size);
            list->setProperty(place, std::clamp(list->property(place).toDouble() + by, least, most));
        };
        move("contentX", "originX", "contentWidth", list->width(), away.x());
        move("contentY", "originY", "contentHeight", list->height(), away.y());
    }
}

} // namespace

TapGuard &TapGuard::instance()
{
    static auto *guard = new TapGuard; // outlives every screen
    return *guard;
}

void TapGuard::press(QPointF windowPoint)
{
    m_holdsBack = wouldHoldBack(windowPoint);
    const QRectF near = around(windowPoint);
    if (!isTappingIn(near)) {
        m_seen.clear();
        noteButtonsIn(Stage::instance().window()->contentItem());
    }
    const QQuickItem *pressed = topmostAt(windowPoint);
    std::erase_if(m_seen, [&](const Button &button) {
        if (!button.item)
            return true;
        if (button.item == pressed)
            return !pressed->property("repeats").toBool();
        return button.place.intersects(near) && topmostAt(nearestIn(button.place, windowPoint)) != button.item;
    });
    m_lastPoint = windowPoint;
    m_restedAt = FrameLoop::instance().realTime() + SecondsToRest;
}

void TapGuard::forget()
{
    m_restedAt = 0;
}

bool TapGuard::wouldHoldBack(QPointF windowPoint) const
{
    if (!isTappingIn(around(windowPoint)))
        return false;
    const QQuickItem *pressed = topmostAt(windowPoint);
    return isGuarded(pressed) && std::none_of(m_seen.begin(), m_seen.end(), [&](const Button &button) {
               return button.item == pressed && button.place.contains(windowPoint);
           });
}

bool TapGuard::isTappingIn(const QRectF &windowArea) const
{
    return FrameLoop::instance().realTime() < m_restedAt && windowArea.contains(m_lastPoint);
}

void TapGuard::tap(QQuickItem *item)
{
    if (!item->isEnabled() || !item->property("enabled").toBool()) // a MouseArea has a switch of its own
        return;
    scrollTo(item);
    const QPointF point = middleOf(item);
    if (topmostAt(point) != item)
        return;
    forget();
    QQuickWindow *window = item->window();
    for (const QEvent::Type type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
        QMouseEvent event(type, point, window->mapToGlobal(point), Qt::LeftButton,
                          type == QEvent::MouseButtonPress ? Qt::LeftButton : Qt::NoButton, Qt::NoModifier);
        QCoreApplication::sendEvent(window, &event);
    }
}

void TapGuard::noteButtonsIn(QQuickItem *item)
{
    if (!item->isVisible() || !item->isEnabled() || item->opacity() == 0)
        return;
    if (item->acceptedMouseButtons() != Qt::NoButton && isGuarded(item))
        m_seen.push_back({item, item->mapRectToScene(item->boundingRect())});
    for (QQuickItem *child : item->childItems())
        noteButtonsIn(child);
}

} // namespace Engine
