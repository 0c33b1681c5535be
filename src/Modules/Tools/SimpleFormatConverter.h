#pragma once

#include "Modules/Base/Event.h"

#include <QString>

namespace Vantigo::inline Tools {

// Converts texts to values. If a text isn't valid, logs a warning and returns the fallback. A null text is 0 or false.
class SimpleFormatConverter
{
public:
    static int GetIntValue(const QString &text, int fallback);
    static double GetDoubleValue(const QString &text, int fallback);
    static float GetFloat(const QString &text, int fallback);
    static bool GetBooleanValue(const QString &text);
};

} // namespace Vantigo::inline Tools
