#pragma once

#include "Core/Core.h"

#include <QColor>

namespace Pelmora {

// The colours of the game's letters, for C++ that paints by itself. Screens use Theme.
struct ColorPalette
{
    QColor correctColor;
    QColor wrongPlaceColor;
    QColor incorrectColor;
    QColor deleteKeyColor;
    QColor keyColor;
    QColor backgroundColor;
    QColor textColor;
};

ColorPalette loadColorPalette(); // from Theme; needs the stage

} // namespace Pelmora
