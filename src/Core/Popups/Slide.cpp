/*
 * Works out how far an item must be shifted to lie just outside the canvas, puts it there at once
 * and returns the tween that brings the shift back to 0.
 */
#include "Core/Popups/Slide.h"

#include "Engine/Stage.h"
#include "Engine/Texts.h"

namespace Pelmora {

Tween SlideIn(QQuickItem *item, Qt::Edge from, double seconds)
{
    constexpr double Beyond = 50; // room for the shadow
    const QQuickItem *canvas = Stage::instance().layer(Stage::Layer::Scenes);
    const QRectF place = item->mapRectToItem(canvas, item->boundingRect());
    const bool isSideways = from == Qt::LeftEdge || from == Qt::RightEdge;
    auto *slide = new Slide(item, isSideways ? Qt::Horizontal : Qt::Vertical);
    // On a canvas 1000 high, an item that reaches from 300 to 500 starts at -550 from the top
    // edge, or at 750 from the bottom edge.
    if (!isSideways)
        slide->setOffset(from == Qt::TopEdge ? -place.bottom() - Beyond : canvas->height() - place.top() + Beyond);
    else if ((from == Qt::LeftEdge) != Texts::instance().rightToLeft())
        slide->setOffset(-place.right() - Beyond);
    else
        slide->setOffset(canvas->width() - place.left() + Beyond);
    return slide->to(0, seconds).ease(Ease::OutCubic);
}

} // namespace Pelmora
