/*
 * Keeps a list of the existing places, maintained by the constructor and destructor, so that
 * find() can look for a title without knowing the screens. A place counts only if it and its
 * parents are fully opaque, it lies wholly inside the canvas, and its centre isn't covered.
 * setTaken() fades the title out or back in.
 */
#include "Kit/NoticePlace.h"

#include "Engine/Stage.h"
#include "Engine/TapGuard.h"

#include <algorithm>

namespace Kit {

namespace {

std::vector<NoticePlace *> &places()
{
    static std::vector<NoticePlace *> all;
    return all;
}

} // namespace

NoticePlace::NoticePlace(QQuickItem *parent) : QQuickItem(parent)
{
    places().push_back(this);
}

NoticePlace::~NoticePlace()
{
    std::erase(places(), this);
}

NoticePlace *NoticePlace::find(double width)
{
    // isSeen() must come first, because onCanvas() uses the Stage without checking that it exists.
    const auto place = std::ranges::find_if(
        places(), [&](NoticePlace *each) { return each->isSeen() && each->onCanvas().width() >= width; });
    return place == places().end() ? nullptr : *place;
}

QRectF NoticePlace::onCanvas() const
{
    return mapRectToItem(Engine::Stage::instance().layer(Engine::Stage::Layer::Toasts), boundingRect());
}

bool NoticePlace::isSeen()
{
    if (!Engine::Stage::exists() || !isVisible())
        return false;
    for (const QQuickItem *item = this; item; item = item->parentItem()) {
        if (item->opacity() < 1)
            return false;
    }
    // Pages slide in from outside the canvas.
    const QRectF canvas(0, 0, Engine::Stage::Width, Engine::Stage::instance().height());
    return canvas.contains(onCanvas()) && !Engine::isCovered(this, mapToScene(boundingRect().center()));
}

void NoticePlace::setTaken(bool isTaken)
{
    m_fading.kill();
    // Starts from the current opacity, so a title released halfway through fading turns back
    // without a jump.
    m_fading = Engine::tweenValue(this, m_titleOpacity, isTaken ? 0 : 1, 0.15, [this](double opacity) {
        m_titleOpacity = opacity;
        emit titleOpacityChanged();
    });
}

} // namespace Kit
