#pragma once

#include "Core/Core.h"

#include <QColor>

namespace Pelmora {

// The letter colours, for C++ code that paints. QML uses Theme.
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
