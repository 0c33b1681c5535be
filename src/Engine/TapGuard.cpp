#include "Engine/TapGuard.h"

#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QGuiApplication>
#include <QMouseEvent>
#include <QQuickWindow>
#include <QStyleHints>

#include <algorithm>

namespace Engine {

namespace {

// Returns the item that gets a press at this point. Disabled MouseAreas let presses through, although they are enabled
// as items.
QQuickItem *touchedAt(QPointF windowPoint)
{
    return topmostAt(windowPoint, [](const QQuickItem *item) {
        return item->acceptedMouseButtons() != Qt::NoButton && !item->property("enabled").toBool();
    });
}

// Whether the button has moved away, so that another may be in its place. Swaying a little doesn't count.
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

// Shows that the button noticed the press and will accept the next one.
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

bool isHarmless(const QQuickItem *button)
{
    return button->property("harmless").toBool();
}

bool costsGems(const QQuickItem *button)
{
    return button->property("costsGems").toBool();
}

// The item that shows what the button costs: by default the button itself, which has its price in the middle.
const QQuickItem *priceOf(const QQuickItem *button)
{
    const auto *price = button->property("price").value<QQuickItem *>();
    return price ? price : button;
}

// Whether the player can see the button's price.
bool isInSight(QQuickItem *button)
{
    if (!button->isVisible() || !button->window())
        return false;
    constexpr double Faint = 0.3;
    const QPointF point = middleOf(priceOf(button));
    for (const QQuickItem *item = button; item; item = item->parentItem()) {
        if (item->opacity() < Faint || (item->clip() && !item->contains(item->mapFromScene(point))))
            return false;
    }
    return QRectF({}, button->window()->size()).contains(point) && !isCovered(button, point);
}

// The receiver is the window, which finds the item itself, or an item.
void sendClick(const QPointer<QObject> &receiver, QPointF windowPoint)
{
    const auto *item = qobject_cast<QQuickItem *>(receiver);
    const QPointF point = item ? item->mapFromScene(windowPoint) : windowPoint;
    const QPointF onScreen = Stage::instance().window()->mapToGlobal(windowPoint);
    for (const QEvent::Type type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
        QMouseEvent event(type, point, windowPoint, onScreen, Qt::LeftButton,
                          type == QEvent::MouseButtonPress ? Qt::LeftButton : Qt::NoButton, Qt::NoModifier);
        if (receiver)
            QCoreApplication::sendEvent(receiver, &event);
    }
}

bool isSamePoint(QPointF one, QPointF other)
{
    return (one - other).manhattanLength() < 1;
}

// Scrolls all lists that contain the item until it is visible, if possible in the middle. Returns whether any moves.
bool scrollTo(const QQuickItem *item, double seconds)
{
    bool moves = false;
    for (QQuickItem *list = item->parentItem(); list; list = list->parentItem()) {
        if (!list->inherits("QQuickFlickable") || !list->property("interactive").toBool() ||
            list->contains(list->mapFromScene(middleOf(item))))
            continue;
        const QPointF away = list->mapFromScene(middleOf(item)) - QPointF(list->width(), list->height()) / 2;
        const auto move = [&](const char *place, const char *origin, const char *content, double size, double by) {
            const double least = list->property(origin).toDouble();
            const double most = std::max(least, least + list->property(content).toDouble() - size);
            const double from = list->property(place).toDouble(), to = std::clamp(from + by, least, most);
            moves |= to != from;
            if (seconds > 0)
                propertyTo(list, place, to, seconds).ease(Ease::OutCubic);
            else
                list->setProperty(place, to);
        };
        move("contentX", "originX", "contentWidth", list->width(), away.x());
        move("contentY", "originY", "contentHeight", list->height(), away.y());
    }
    return moves;
}

} // namespace

bool isCovered(QQuickItem *item, QPointF windowPoint)
{
    const QQuickItem *hit = touchedAt(windowPoint);
    if (!hit || !item->window() || hit == item || hit->isAncestorOf(item) || item->isAncestorOf(hit))
        return false;
    return isInFrontOf(hit, item);
}

bool isInFrontOf(const QQuickItem *item, const QQuickItem *other)
{
    while (!item->parentItem()->isAncestorOf(other))
        item = item->parentItem();
    while (other->parentItem() != item->parentItem())
        other = other->parentItem();
    const QList<QQuickItem *> siblings = item->parentItem()->childItems();
    return std::pair(item->z(), siblings.indexOf(item)) > std::pair(other->z(), siblings.indexOf(other));
}

TapGuard &TapGuard::instance()
{
    static auto *guard = new TapGuard; // never destroyed: it outlives every screen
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
    if (m_lastFrame >= m_lastLook + SecondsBetweenLooks)
        lookClosely();
}

// Uses the time of the last frame, because nothing moves between frames.
void TapGuard::lookClosely()
{
    constexpr double SecondsBetweenMoves = 0.1;
    m_lastLook = m_lastFrame;
    std::erase_if(m_buttons, [](const Button &button) { return !button.item; });
    for (Button &button : m_buttons) {
        if (isHarmless(button.item) || !isInSight(button.item)) {
            button.since = Never;
            continue;
        }
        const QRectF place = button.item->mapRectToScene(button.item->boundingRect());
        const QString label = button.item->property("label").toString();
        const bool isNew = button.since == Never || button.label != label;
        if (isNew || hasLeft(button.place, place)) {
            // A button that slides in counts as visible from the start of its motion.
            if (isNew || m_lastFrame > button.movedAt + SecondsBetweenMoves)
                button.since = m_lastFrame;
            button.movedAt = m_lastFrame;
            button.place = place;
            button.label = label;
        }
    }
}

void TapGuard::press(QPointF windowPoint, int finger, bool isAlone)
{
    QQuickItem *pressed = touchedAt(windowPoint);
    const bool isHeldBack = wouldHoldBack(windowPoint);
    std::erase_if(m_heldBack, [=](QPointF other) { return isSamePoint(other, windowPoint); });
    if (isHeldBack)
        m_heldBack.push_back(windowPoint);
    if (isAlone)
        m_otherFingers.clear();
    else if (!isHeldBack && find(pressed))
        m_otherFingers.push_back({finger, windowPoint, pressed});
    m_pressedLists = listsAround(pressed);
    m_onlyStoppedList = isAny(m_pressedLists, "flicking");
    m_lastPoint = windowPoint;
    m_lastPressed = pressed;
    m_pressedAt = m_touchedAt = FrameLoop::instance().realTime();
    if (Button *button = find(pressed); button && isHeldBack && !m_onlyStoppedList) {
        button->triedAt = m_pressedAt;
        button->freeAt = -Never;
        answer(pressed);
    } else if (button && !isHeldBack) {
        button->freeAt = costsGems(pressed) ? -Never : m_pressedAt;
        if (button->since != Never)
            button->since = m_pressedAt; // gives the player time to see the effect before the next press counts
    }
}

// A finger that scrolled hasn't tapped anything, and the player knows where the rows are now.
void TapGuard::release(QPointF windowPoint, int finger)
{
    m_touchedAt = FrameLoop::instance().realTime();
    const auto other = std::find_if(m_otherFingers.begin(), m_otherFingers.end(),
                                    [=](const Finger &each) { return each.id == finger; });
    if (other != m_otherFingers.end()) {
        const Finger lifted = *other;
        m_otherFingers.erase(other);
        clickFor(lifted, windowPoint);
    }
    if (isAny(m_pressedLists, "dragging"))
        forget();
    else if (Button *button = find(m_lastPressed);
             button && button->since == Never && wasRejected(*button) && scrollTo(priceOf(m_lastPressed), 0.3))
        button->triedAt = -Never; // the next press must find the price in sight
    m_pressedLists.clear();
    m_heldBack.clear();
}

// Qt turns only one finger at a time into mouse events. While it is down, buttons don't notice other fingers, so this
// clicks for them.
void TapGuard::clickFor(const Finger &finger, QPointF windowPoint)
{
    QQuickItem *button = finger.button;
    const bool hasMoved =
        (windowPoint - finger.point).manhattanLength() > QGuiApplication::styleHints()->startDragDistance();
    if (button && !hasMoved && !button->property("pressed").toBool() && touchedAt(windowPoint) == button)
        sendClick(button, windowPoint);
}

void TapGuard::forget()
{
    m_pressedAt = -Never;
    lookClosely();
    for (Button &button : m_buttons) {
        button.movedAt = button.freeAt = -Never;
        if (button.since != Never)
            button.since = -Never;
    }
}

bool TapGuard::holdsBack(QPointF windowPoint) const
{
    return std::any_of(m_heldBack.begin(), m_heldBack.end(),
                       [=](QPointF other) { return isSamePoint(other, windowPoint); });
}

bool TapGuard::wouldHoldBack(QPointF windowPoint)
{
    QQuickItem *pressed = touchedAt(windowPoint);
    lookClosely();
    const Button *button = find(pressed);
    if (!button)
        return false;
    if (isAny(listsAround(pressed), "flicking"))
        return true;
    return !isHarmless(pressed) &&
           (isDrumming() || !isSeen(*button) || hasComeUp(*button, windowPoint) || isNoLongerFree(*button));
}

bool TapGuard::isTappingIn(const QRectF &windowArea) const
{
    return FrameLoop::instance().realTime() < m_pressedAt + SecondsToRest && windowArea.contains(m_lastPoint);
}

double TapGuard::secondsUntouched() const
{
    return FrameLoop::instance().realTime() - m_touchedAt;
}

bool TapGuard::acceptsKey(const QQuickItem *button)
{
    lookClosely();
    const auto guarded = std::find_if(m_buttons.begin(), m_buttons.end(), [button](const Button &each) {
        return button && (each.item == button || button->isAncestorOf(each.item));
    });
    if (guarded == m_buttons.end() || isHarmless(guarded->item))
        return true;
    const bool isAccepted = !isDrumming() && (wasRejected(*guarded) || isSeen(*guarded));
    m_pressedAt = FrameLoop::instance().realTime();
    if (!isAccepted)
        guarded->triedAt = m_pressedAt;
    else if (guarded->since != Never)
        guarded->since = m_pressedAt;
    return isAccepted;
}

bool TapGuard::isDrumming() const
{
    constexpr double SecondsBetweenTaps = 0.4;
    return FrameLoop::instance().realTime() < m_pressedAt + SecondsBetweenTaps;
}

// Whether the last press was on this button and didn't count.
bool TapGuard::wasRejected(const Button &button) const
{
    return button.triedAt != -Never && button.triedAt == m_pressedAt;
}

constexpr double SecondsToLookUp = 3; // for a finger that may be tapping on

// Whether the finger has just pressed something else there, and the button wasn't in sight long before that press. The
// finger may be tapping on, and it sways a little.
bool TapGuard::hasComeUp(const Button &button, QPointF windowPoint) const
{
    const double sway = 100 * Stage::instance().scale(); // less than the distance between two buttons
    return button.item != m_lastPressed && !m_onlyStoppedList &&
           FrameLoop::instance().realTime() < m_pressedAt + SecondsToLookUp &&
           m_pressedAt < button.since + SecondsToLookUp && (windowPoint - m_lastPoint).manhattanLength() < sway;
}

// Whether the finger has just used the button for free, for example the last owned hint.
bool TapGuard::isNoLongerFree(const Button &button)
{
    return costsGems(button.item) && FrameLoop::instance().realTime() < button.freeAt + SecondsToLookUp;
}

// A second try is accepted a little earlier, because the player has looked at the button by then. It is also accepted
// if the price is out of sight, where no list could scroll to it.
bool TapGuard::isSeen(const Button &button) const
{
    if (button.since == Never)
        return wasRejected(button);
    constexpr double SecondsToAim = 0.2; // after the button has moved
    const double now = FrameLoop::instance().realTime();
    return (now >= button.since + SecondsToSee || button.triedAt >= button.since) &&
           now >= button.movedAt + SecondsToAim;
}

void TapGuard::tap(QQuickItem *item)
{
    if (!item->isEnabled() || !item->property("enabled").toBool()) // a MouseArea has its own `enabled` property
        return;
    scrollTo(item, 0);
    scrollTo(priceOf(item), 0);
    const QPointF point = middleOf(item);
    if (topmostAt(point) != item)
        return;
    m_lastPressed = item;
    const double pressedAt = m_pressedAt;
    forget(); // a button chosen by name can't have moved under the finger by accident
    m_pressedAt = pressedAt;
    sendClick(item->window(), point);
}

TapGuard::Button *TapGuard::find(const QQuickItem *item)
{
    const auto button =
        std::find_if(m_buttons.begin(), m_buttons.end(), [item](const Button &each) { return each.item == item; });
    return item && button != m_buttons.end() ? &*button : nullptr;
}

} // namespace Engine
