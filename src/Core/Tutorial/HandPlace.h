#pragma once

#include "Core/Core.h"

#include <QPointF>

class QQuickItem;

namespace Pelmora {

// Where a pointing hand stands: the tip of its finger on the canvas, and how far the hand is turned around it.
struct HandPlace
{
    QPointF tip;
    double angle = 0; // 0: the hand is below its tip
    bool operator==(const HandPlace &) const = default;
};

// At an edge of the item, there where the hand covers the least of what can be read around it.
HandPlace PlaceBeside(const QQuickItem *aim);

} // namespace Pelmora
