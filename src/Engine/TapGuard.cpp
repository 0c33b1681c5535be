#include "Engine/TapGuard.h"

#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QCoreApplication>
#include <QMouseEvent>
#include <QQuickWindow>

#include <algorithm>

namespace Engine {

namespace {

// What a press there reaches: it goes through an area that is off, though that is on as an item.
QQuickItem *touchedAt(QPointF windowPoint)
{
    return topmostAt(windowPoint, [](const QQuickItem *item) {
        return item->acceptedMouseButtons() != Qt::NoButton && !item->property("enabled").toBool();
    });
}

// About the same place: as far as a finger strays that does not aim.
QRectF around(QPointF windowPoint)
{
    constexpr double Stray = 180;
    const double stray = Stray * Stage::instance().scale();
    return QRectF(windowPoint, windowPoint).adjusted(-stray, -stray, stray, stray);
}

// Where a finger that comes from the point would meet the place first.
QPointF nearestIn(const QRectF &place, QPointF point)
{
    const QPointF onEdge(std::clamp(point.x(), place.left(), place.right()),
                         std::clamp(point.y(), place.top(), place.bottom()));
    return onEdge + (place.center() - onEdge) / 10;
}

// Whether another button stands there now. What sways a little stays the same.
bool hasLeft(const QRectF &place, const QRectF &now)
{
    const QPointF way = now.center() - place.center();
    const double sway = std::min(place.width(), place.height()) / 4;
    return std::abs(way.x()) > sway || std::abs(way.y()) > sway;
}

std::vector<QPointer<QQuickItem>> listsAround(QQuickItem *item)
{
    std::vector<QPointer<QQuickItem>> lists;
    for (; item; item = item->parentItem()) {
        if (item->inherits("QQuickFlickable"))
            lists.emplace_back(item);
    }
    return lists;
}

bool isAny(const std::vector<QPointer<QQuickItem>> &lists, const char *property)
{
    return std::any_of(lists.begin(), lists.end(),
                       [=](const QPointer<QQuickItem> &list) { return list && list->property(property).toBool(); });
}

// The button has noticed the finger, and will take the next press.
void answer(const QQuickItem *area)
{
    auto *target = area->property("target").value<QQuickItem *>();
    if (target && target->scale() == 1)
        punchScale(target, 0.03, 0.3);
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

bool isCovered(QQuickItem *item, QPointF windowPoint)
{
    const QQuickItem *hit = touchedAt(windowPoint);
    if (!hit || !item->window() || hit == item || hit->isAncestorOf(item) || item->isAncestorOf(hit))
        return false;
    const QQuickItem *other = hit;
    while (!other->parentItem()->isAncestorOf(item))
        other = other->parentItem();
    const QQuickItem *own = item;
    while (own->parentItem() != other->parentItem())
        own = own->parentItem();
    const QList<QQuickItem *> siblings = own->parentItem()->childItems();
    return std::pair(other->z(), siblings.indexOf(other)) > std::pair(own->z(), siblings.indexOf(own));
}

TapGuard &TapGuard::instance()
{
    static auto *guard = new TapGuard; // outlives every screen
    return *guard;
}

void TapGuard::watch(QQuickItem *button)
{
    m_buttons.push_back({button, {}});
}

void TapGuard::look()
{
    constexpr double SecondsBetweenLooks = 0.05;
    m_lastFrame = FrameLoop::instance().realTime();
    if (m_lastFrame < m_lastLook + SecondsBetweenLooks)
        return;
    lookClosely();
    lookUnderFinger();
}

// A popup that has slid away, say: for as long as a finger may tap on there.
void TapGuard::lookUnderFinger()
{
    constexpr double LongestPause = 1;
    if (m_lastFrame > m_pressedAt + LongestPause || !Stage::exists())
        return;
    QQuickItem *under = touchedAt(m_lastPoint);
    if (under == m_underFinger)
        return;
    if (!m_underFinger || !m_underFinger->isVisible() || m_underFinger->acceptedMouseButtons() == Qt::NoButton)
        m_uncoveredAt = m_lastFrame;
    m_underFinger = under;
}

// As they stand since the last frame: without one, nothing moves.
void TapGuard::lookClosely()
{
    m_lastLook = m_lastFrame;
    std::erase_if(m_buttons, [](const Button &button) { return !button.item; });
    for (Button &button : m_buttons) {
        if (!button.item->isVisible()) {
            button.since = Never;
            continue;
        }
        const QRectF place = button.item->mapRectToScene(button.item->boundingRect());
        if (button.since == Never || hasLeft(button.place, place)) {
            button.place = place;
            button.since = m_lastFrame;
        }
    }
}

void TapGuard::press(QPointF windowPoint)
{
    constexpr double SecondsBetweenBlindTaps = 0.22;
    m_holdsBack = wouldHoldBack(windowPoint);
    const double now = FrameLoop::instance().realTime();
    const QRectF near = around(windowPoint);
    if (!isTappingIn(near)) {
        m_beganAt = m_holdsBack ? now - SecondsToSee : now;
        for (Button &button : m_buttons)
            button.isSpent = false;
    }
    QQuickItem *pressed = touchedAt(windowPoint);
    for (Button &button : m_buttons) {
        if (!button.item || button.since == Never || !button.place.intersects(near))
            continue;
        if (button.item == pressed)
            button.isSpent |= !m_holdsBack && !pressed->property("repeats").toBool();
        else
            button.isSpent |= isCovered(button.item, nearestIn(button.place, windowPoint));
    }
    m_pressedLists = listsAround(pressed);
    if (m_holdsBack && !isAny(m_pressedLists, "flicking"))
        answer(pressed);
    if (!near.contains(m_lastPoint))
        m_uncoveredAt = 0;
    m_lastPoint = windowPoint;
    m_underFinger = pressed;
    m_pressedAt = now;
    m_restedAt = m_holdsBack ? std::max(m_restedAt, now + SecondsBetweenBlindTaps) : now + SecondsToRest;
}

// A finger that has scrolled tapped nothing, and knows where it has brought the rows.
void TapGuard::release()
{
    if (isAny(m_pressedLists, "dragging"))
        forget();
    m_pressedLists.clear();
}

void TapGuard::forget()
{
    m_restedAt = 0;
    m_uncoveredAt = 0;
    lookClosely();
    for (Button &button : m_buttons) {
        if (button.since != Never)
            button.since = 0;
    }
}

bool TapGuard::wouldHoldBack(QPointF windowPoint)
{
    QQuickItem *pressed = touchedAt(windowPoint);
    lookClosely();
    lookUnderFinger();
    const Button *button = find(pressed);
    if (!button)
        return false;
    if (isAny(listsAround(pressed), "flicking"))
        return true;
    if (pressed->property("mayBeTappedOn").toBool())
        return false;
    const double seenSince =
        around(windowPoint).contains(m_lastPoint) ? std::max(button->since, m_uncoveredAt) : button->since;
    return seenSince > FrameLoop::instance().realTime() - SecondsToSee ||
           (isTappingIn(around(windowPoint)) && (button->isSpent || button->since > m_beganAt));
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

const TapGuard::Button *TapGuard::find(const QQuickItem *item) const
{
    const auto button =
        std::find_if(m_buttons.begin(), m_buttons.end(), [item](const Button &each) { return each.item == item; });
    return item && button != m_buttons.end() ? &*button : nullptr;
}

} // namespace Engine
