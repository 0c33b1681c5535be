#pragma once

#include "Core/Core.h"

#include <QPointer>
#include <QQuickItem>

namespace Pelmora {

struct HighlightObject
{
    QPointer<QQuickItem> go;
    bool animate = false;        // it pulses
    bool animateColor = false;   // and glows
    bool disableButtons = false; // it cannot be tapped meanwhile
};

// Dims the screen around a few elements, to draw the player's eye to them. Only they can be tapped.
namespace HighlightManager {

// In place of an earlier highlight. With tap-to-continue the message is shown, and a tap beside the elements ends the
// highlight.
void HighlightElements(const QList<HighlightObject> &elements, bool enableTapToContinue,
                       const QString &continueMessage);
void ForceDisableHighlight();

} // namespace HighlightManager

} // namespace Pelmora
