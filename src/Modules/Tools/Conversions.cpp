#include "Modules/Tools/Conversions.h"

#include <array>
#include <charconv>
#include <cmath>

namespace Vantigo::inline Tools {

namespace {

template<typename Real>
QString shortest(Real value)
{
    if (!std::isfinite(value))
        return QString::number(value);
    std::array<char, 400> text;
    const auto end = std::to_chars(text.data(), text.data() + text.size(), value, std::chars_format::fixed).ptr;
    return QString::fromLatin1(text.data(), end - text.data());
}

} // namespace

std::optional<int> toInt(const QString &text)
{
    bool readable = false;
    const int value = text.trimmed().toInt(&readable);
    return readable ? std::optional(value) : std::nullopt;
}

std::optional<double> toDouble(const QString &text)
{
    QString number = text;
    number.remove(u' ');
    if (!number.contains(u'.'))
        number.replace(u',', u'.');
    number.remove(u',');
    bool readable = false;
    const double value = number.toDouble(&readable);
    return readable ? std::optional(value) : std::nullopt;
}

std::optional<float> toFloat(const QString &text)
{
    bool readable = false;
    const float value = QString(text).remove(u',').trimmed().toFloat(&readable);
    return readable ? std::optional(value) : std::nullopt;
}

std::optional<bool> toBool(const QString &text)
{
    const QString word = text.trimmed().toLower();
    if (word == u"true" || text == u"1")
        return true;
    if (word == u"false" || text == u"0")
        return false;
    return {};
}

QString toText(double value)
{
    return shortest(value);
}

QString toText(float value)
{
    return shortest(value);
}

QString toText(bool value)
{
    return value ? QStringLiteral("True") : QStringLiteral("False");
}

QString textOf(const QVariant &value)
{
    switch (value.typeId()) {
    case QMetaType::Bool:
        return toText(value.toBool());
    case QMetaType::Double:
        return toText(value.toDouble());
    case QMetaType::Float:
        return toText(value.toFloat());
    default:
        return value.toString();
    }
}

} // namespace Vantigo::inline Tools
