#pragma once

#include "Modules/Base/Event.h"

#include <QVariant>

#include <optional>

// Converts values to text and back, independent of the device's language. Returns nothing if the text isn't valid.
namespace Vantigo::inline Tools {

std::optional<int> toInt(const QString &text);
std::optional<double> toDouble(const QString &text); // also accepts "1,5", "1 000,5" and "1,000.5"
std::optional<float> toFloat(const QString &text);   // commas are only thousands separators
std::optional<bool> toBool(const QString &text);     // accepts true and false in upper or lower case, 1 and 0

QString toText(double value);
QString toText(float value);
QString toText(bool value); // "True" or "False"
QString textOf(const QVariant &value);

} // namespace Vantigo::inline Tools
