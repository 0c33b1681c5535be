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

// At an edge of the item, there where the hand covers the least of what can be read around it. From where it stands it
// only goes to a clearly better place, so that a clock beside it doesn't send it about.
HandPlace PlaceBeside(const QQuickItem *aim, const QQuickItem *hand, const HandPlace &now);

} // namespace Pelmora
