#pragma once

#include "Core/Core.h"

#include <QPointer>
#include <QQuickItem>

namespace Pelmora {

struct HighlightObject
{
    QPointer<QQuickItem> go;
    bool animate = false;        // pulses
    bool animateColor = false;   // glows
    bool disableButtons = false; // can't be tapped while highlighted
    bool isRound = false;
};

// Dims the screen except for a few elements, to draw attention to them.
namespace HighlightManager {

// Replaces an earlier highlight. With tap-to-continue, only the elements can be tapped, and a tap elsewhere ends the
// highlight. Without it, any press ends the highlight and still has its normal effect.
void HighlightElements(const QList<HighlightObject> &elements, bool enableTapToContinue,
                       const QString &continueMessage);
void ForceDisableHighlight();

} // namespace HighlightManager

} // namespace Pelmora
