#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"

namespace Pelmora {

// The two halves of a transition over the full screen. First an overlay dims the screen and a coloured band grows from
// the left until it covers everything; then the band leaves to the right.
Tween coverScreen(QQuickItem *overlay, QQuickItem *band, const QColor &colour);
Tween uncoverScreen(QQuickItem *overlay, QQuickItem *band, const QColor &colour);

} // namespace Pelmora
