#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"

namespace Pelmora {

// The two halves of a wipe over the full screen. A dimming overlay comes first, then a band of colour grows from the
// left until it covers everything; and leaves to the right.
Tween coverScreen(QQuickItem *overlay, QQuickItem *band, const QColor &colour);
Tween uncoverScreen(QQuickItem *overlay, QQuickItem *band, const QColor &colour);

} // namespace Pelmora
