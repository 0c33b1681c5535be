/*
 * Creates an object from a template, copies its colour properties by name and deletes it on
 * return. If it can't be created, all colours are invalid.
 */
#include "Core/Words/ColorPalette.h"

#include "Engine/Templates.h"

#include <memory>

namespace Pelmora {

ColorPalette loadColorPalette()
{
    const std::unique_ptr<QObject> colors(templateFor(QStringLiteral("Core/PaletteColors"))->create());
    const auto color = [&](const char *name) { return colors ? colors->property(name).value<QColor>() : QColor(); };
    // Filled by position, so the order must match the fields of ColorPalette.
    return {color("correctColor"), color("wrongPlaceColor"), color("incorrectColor"), color("deleteKeyColor"),
            color("keyColor"),     color("backgroundColor"), color("textColor")};
}

} // namespace Pelmora
