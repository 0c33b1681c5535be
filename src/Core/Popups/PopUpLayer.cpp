#include "Core/Popups/PopUpLayer.h"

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
        return FrameLoop::instance().realTime() < layer->m_visibleUntil;
    });
}

void PopUpLayer::enabled()
{
    View::enabled();
    m_visibleUntil = std::numeric_limits<double>::infinity();
    if (!layers().contains(this))
        layers().append(this);
}

void PopUpLayer::disabled()
{
    constexpr double GraceSeconds = 0.3;
    m_visibleUntil = FrameLoop::instance().realTime() + GraceSeconds;
    View::disabled();
}

void PopUpLayer::destroyed()
{
    layers().removeAll(this);
    View::destroyed();
}

bool IsPopupOpen()
{
    return BasePopup::IsAnyPopupVisible() || PopUpLayer::IsAnyPopupVisible();
}

} // namespace Pelmora
