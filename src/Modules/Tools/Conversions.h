#pragma once

#include "Modules/Base/Event.h"

#include <QVariant>

#include <optional>

// Texts to values and back, the same in every language of the device. Empty: the text is no such value.
namespace Vantigo::inline Tools {

std::optional<int> toInt(const QString &text);
std::optional<double> toDouble(const QString &text); // "1,5", "1 000,5" and "1,000.5" too
std::optional<float> toFloat(const QString &text);   // commas only stand between thousands
std::optional<bool> toBool(const QString &text);     // true and false in any case, 1 and 0

QString toText(double value);
QString toText(float value);
QString toText(bool value); // "True" or "False"
QString textOf(const QVariant &value);

} // namespace Vantigo::inline Tools
