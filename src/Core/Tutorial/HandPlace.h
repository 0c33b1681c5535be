#pragma once

#include "Core/Core.h"

#include <QPointF>

class QQuickItem;

namespace Pelmora {

// The place of a pointing hand: its fingertip on the canvas, and its rotation around it.
struct HandPlace
{
    QPointF tip;
    double angle = 0; // 0: the hand is below the fingertip
    bool operator==(const HandPlace &) const = default;
};

// Finds the place at the edge of an item where the hand hides the least text and icons. Prefers the current place
// unless another is clearly better, so that a ticking clock nearby doesn't make the hand jump.
HandPlace PlaceBeside(const QQuickItem *aim, const QQuickItem *hand, const HandPlace &now);

} // namespace Pelmora
