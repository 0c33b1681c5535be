/*
 * Keeps track of popups that aren't a BasePopup, through a static list of layers. A layer joins
 * when it is enabled and leaves when it is destroyed. Switching it on or off also adds or removes
 * its back key handler, sets how long it counts as visible, and reports the change through
 * PopupEvents.
 */
#include "Core/Popups/PopUpLayer.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Popups/BasePopup.h"
#include "Engine/FrameLoop.h"

#include <limits>

namespace Pelmora {

namespace {

QList<PopUpLayer *> &layers()
{
    static QList<PopUpLayer *> all;
    return all;
}

} // namespace

PopUpLayer::~PopUpLayer()
{
    layers().removeAll(this);
}

bool PopUpLayer::IsAnyPopupVisible()
{
    return std::any_of(layers().cbegin(), layers().cend(), [](const PopUpLayer *layer) {
        // The limit is infinity while the layer is enabled. If it is switched off at 12.0, it
        // counts as visible until 12.3.
        return FrameLoop::instance().realTime() < layer->m_visibleUntil;
    });
}

QList<const QQuickItem *> PopUpLayer::FramedPopups()
{
    QList<const QQuickItem *> framed;
    for (const PopUpLayer *layer : std::as_const(layers())) {
        const QQuickItem *popup = layer->isActiveInHierarchy() ? layer->popup() : nullptr;
        // A direct child with an isCovered property, whatever its value, marks the popup as
        // framed.
        if (popup && std::ranges::any_of(popup->childItems(),
                                         [](const QQuickItem *part) { return part->property("isCovered").isValid(); }))
            framed.append(popup);
    }
    return framed;
}

void PopUpLayer::enabled()
{
    View::enabled();
    AndroidNativeInput::BackButtonPressed.add(this, &PopUpLayer::hearBackKey);
    m_visibleUntil = std::numeric_limits<double>::infinity();
    // disabled() leaves the layer in the list for its grace period, so it may still be there.
    if (!layers().contains(this))
        layers().append(this);
    emit PopupEvents::instance().changed();
}

void PopUpLayer::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &PopUpLayer::hearBackKey);
    constexpr double GraceSeconds = 0.3;
    m_visibleUntil = FrameLoop::instance().realTime() + GraceSeconds;
    View::disabled();
    emit PopupEvents::instance().changed();
}

const QQuickItem *PopUpLayer::popup() const
{
    const bool isMark = childItems().isEmpty(); // it is a marker inside the popup, not the popup itself
    return isMark ? parentItem() : this;
}

void PopUpLayer::hearBackKey()
{
    // popup() is null for a marker without a parent; IsClickable() then returns false.
    if (IsClickable(popup()))
        emit backPressed();
}

void PopUpLayer::destroyed()
{
    // The destructor repeats this, which does nothing if the layer is already gone from the list.
    layers().removeAll(this);
    View::destroyed();
}

bool IsPopupOpen()
{
    return BasePopup::IsAnyPopupVisible() || PopUpLayer::IsAnyPopupVisible();
}

PopupEvents &PopupEvents::instance()
{
    static PopupEvents events;
    return events;
}

} // namespace Pelmora
