#pragma once

#include "Modules/Base/Event.h"

#include <QColor>

namespace Vantigo::inline Core {

// Writes coloured lines, for consoles that support the colour tag.
class VGDebug
{
public:
    static void Log(const QString &message, const QColor &color);
    static void Log(const QString &message, const QString &colorName);
    static void AssertionLog(bool result, const QString &message);
};

} // namespace Vantigo::inline Core
