/*
 * Sends the optional result of each parser through one shared helper, which chooses between the
 * parsed value, zero and the fallback.
 */
#include "Modules/Tools/SimpleFormatConverter.h"

#include "Engine/Log.h"
#include "Modules/Tools/Conversions.h"

namespace Vantigo::inline Tools {

namespace {

template<typename T, typename Fallback>
T valueOr(const std::optional<T> &value, const QString &text, Fallback fallback)
{
    // Null and empty differ here: a null text returns 0 or false without a warning even if the
    // fallback is 5, while an empty one depends on the conversion.
    if (text.isNull())
        return T{};
    if (!value)
        logWarning(QStringLiteral("[SimpleFormatConverter] failed to convert value : \"%1\"").arg(text.left(80)));
    return value.value_or(T(fallback));
}

} // namespace

int SimpleFormatConverter::GetIntValue(const QString &text, int fallback)
{
    return valueOr(toInt(text), text, fallback);
}

double SimpleFormatConverter::GetDoubleValue(const QString &text, int fallback)
{
    return valueOr(toDouble(text), text, fallback);
}

float SimpleFormatConverter::GetFloat(const QString &text, int fallback)
{
    return valueOr(toFloat(text), text, fallback);
}

bool SimpleFormatConverter::GetBooleanValue(const QString &text)
{
    return valueOr(toBool(text), text, false);
}

} // namespace Vantigo::inline Tools
