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
    bool isRound = false;
};

// Dims the screen around a few elements, to draw the player's eye to them.
namespace HighlightManager {

// In place of an earlier highlight. With tap-to-continue only the elements can be tapped, and a tap beside them ends
// the highlight. Without it the highlight only shows the way: the first press, wherever it goes, ends it.
void HighlightElements(const QList<HighlightObject> &elements, bool enableTapToContinue,
                       const QString &continueMessage);
void ForceDisableHighlight();

} // namespace HighlightManager

} // namespace Pelmora
