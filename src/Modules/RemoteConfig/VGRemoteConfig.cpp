/*
 * Gives static, typed access to the values and test lists that VGRemoteConfigManager holds;
 * nothing is stored here. The numeric getters share number(), which looks the key up, converts the
 * value and turns a failure into a log entry and -1. The boolean and string getters go through
 * GetValueByKey() instead, so an unknown key throws there.
 */
#include "Modules/RemoteConfig/VGRemoteConfig.h"

#include "Engine/Log.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Modules/Tools/Conversions.h"

#include <cmath>
#include <stdexcept>

namespace Vantigo::inline RemoteConfig {

namespace {

VGRemoteConfigManager &manager()
{
    return VGRemoteConfigManager::Instance();
}

// Other types, including bool and 64-bit integers, aren't counted here, so the callers convert
// them by way of their text.
bool isNumber(const QVariant &value)
{
    return value.typeId() == QMetaType::Double || value.typeId() == QMetaType::Float ||
           value.typeId() == QMetaType::Int;
}

// An invalid value counts as 0 and a bool as 0 or 1. An empty result means that there is no usable
// int, which number() turns into -1.
std::optional<int> asInt(const QVariant &value)
{
    if (!value.isValid())
        return 0;
    if (value.typeId() == QMetaType::Bool)
        return value.toBool();
    if (!isNumber(value))
        return toInt(value.toString());
    // So 2.5 becomes 2 and 3.5 becomes 4.
    const double rounded = std::nearbyint(value.toDouble()); // rounds halves to the nearest even number
    // Written as a negated "<=" so that NaN, for which each comparison is false, is refused too.
    // The check must come before the cast, which is undefined for doubles outside the range of
    // int. The limit is symmetric, so -2147483648 is refused as well.
    if (!(std::abs(rounded) <= std::numeric_limits<int>::max()))
        return {};
    return int(rounded);
}

// Unlike asInt(), this has no special case for bools or invalid values; both are converted from
// their text.
std::optional<double> asDouble(const QVariant &value)
{
    return isNumber(value) ? value.toDouble() : toDouble(textOf(value));
}

std::optional<float> asFloat(const QVariant &value)
{
    return isNumber(value) ? value.toFloat() : toFloat(textOf(value));
}

// An unknown key and a failed conversion both end in -1, and only the log tells them apart. A
// stored -1 looks the same to the caller, so use FindValue() where that matters.
template<typename T>
T number(const QString &key, std::optional<T> (*convert)(const QVariant &))
{
    const std::optional<QVariant> value = VGRemoteConfig::FindValue(key);
    if (const std::optional<T> converted = value ? convert(*value) : std::nullopt)
        return *converted;
    logError(value ? QStringLiteral("The remote value %1 is no number: \"%2\"").arg(key, textOf(*value).left(80))
                   : QStringLiteral("The remote value %1 is not registered").arg(key));
    return -1;
}

} // namespace

VGModuleCallbacks &VGRemoteConfig::Callbacks()
{
    return manager().Callbacks();
}

std::vector<VGABTest> &VGRemoteConfig::CurrentABTests()
{
    return manager().CurrentABTests;
}

std::vector<VGABTest> &VGRemoteConfig::NetworkAttributedABTests()
{
    return manager().NetworkAttributedABTests;
}

void VGRemoteConfig::AddDefaultValue(const QString &key, const QVariant &value)
{
    manager().AddDefaultValue(key, value);
}

void VGRemoteConfig::AddDefaultValues(const OrderedMap<QString, QVariant> &values)
{
    // Keys that are already registered keep their value and only cause a warning.
    for (const auto &[key, value] : values)
        manager().AddDefaultValue(key, value);
}

void VGRemoteConfig::OverrideDefaultValue(const QString &key, const QVariant &value)
{
    manager().OverrideDefaultValue(key, value);
}

// Returns a copy, so the result doesn't follow later changes to the dictionary.
std::optional<QVariant> VGRemoteConfig::FindValue(const QString &key)
{
    const auto &values = manager().ValuesDictionary;
    const auto found = values.find(key);
    return found == values.end() ? std::nullopt : std::optional(found->second);
}

// A null key gives an invalid QVariant instead of an exception; an empty key that isn't null is
// looked up like other keys.
QVariant VGRemoteConfig::GetValueByKey(const QString &key)
{
    if (key.isNull())
        return {};
    if (const std::optional<QVariant> value = FindValue(key))
        return *value;
    throw std::out_of_range("The remote value " + key.toStdString() + " is not registered");
}

int VGRemoteConfig::GetIntValue(const QString &key)
{
    return number<int>(key, asInt);
}

double VGRemoteConfig::GetDoubleValue(const QString &key)
{
    return number<double>(key, asDouble);
}

float VGRemoteConfig::GetFloat(const QString &key)
{
    return number<float>(key, asFloat);
}

bool VGRemoteConfig::GetBooleanValue(const QString &key)
{
    const QVariant value = GetValueByKey(key);
    if (!value.isValid())
        return false;
    // Anything but zero is true, so 0.5 is true although GetIntValue() rounds it to 0.
    if (isNumber(value))
        return value.toDouble() != 0;
    if (const std::optional<bool> converted = toBool(textOf(value)))
        return *converted;
    logError(QStringLiteral("The remote value %1 is neither true nor false: \"%2\"").arg(key, textOf(value).left(80)));
    return false;
}

QString VGRemoteConfig::GetStringValue(const QString &key)
{
    const QVariant value = GetValueByKey(key);
    // Reached for a null key as well as for a registered key whose value is invalid; both throw
    // here.
    if (!value.isValid())
        throw std::out_of_range("The remote key " + key.toStdString() + " has no value");
    return textOf(value);
}

} // namespace Vantigo::inline RemoteConfig
