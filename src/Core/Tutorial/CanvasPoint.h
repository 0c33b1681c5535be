#pragma once

#include "Core/Core.h"
#include "Engine/Stage.h"

#include <QQuickItem>

namespace Pelmora {

// Tutorials use canvas coordinates: the canvas is 1080 units wide, even if items in between are scaled.
inline QPointF CanvasMiddle(const QQuickItem *item)
{
    return item->mapToItem(Stage::instance().layer(Stage::Layer::Scenes),
                           QPointF(item->width() / 2, item->height() / 2));
}

inline QPointF FromCanvas(const QQuickItem *container, QPointF canvasPoint)
{
    return container->mapFromItem(Stage::instance().layer(Stage::Layer::Scenes), canvasPoint);
}

} // namespace Pelmora
