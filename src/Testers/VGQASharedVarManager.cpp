/*
 * Reads and writes text variables over the Android bridge, with typed getters and setters that
 * convert from and to text. GetInt and GetFloat go through GetString, while GetBool asks the
 * bridge itself. Writes pass through noteResult, which logs the outcome and hands it back. The two
 * waits share one template that polls a getter until it yields something other than a given value
 * or the time is up.
 */
#include "Testers/VGQASharedVarManager.h"

#include "Engine/Log.h"
#include "Modules/Tools/Conversions.h"
#include "Platform/AndroidBridge.h"

namespace Vantigo {

using Pelmora::Platform::androidBridge;

namespace {

void note(const char *operation, const QString &key, const QString &outcome)
{
    logInfo(QStringLiteral("[SharedVarManager] %1(%2): %3").arg(QLatin1String(operation), key, outcome));
}

bool noteResult(const char *operation, const QString &key, bool result)
{
    note(operation, key, toText(result));
    return result;
}

// The key and the absent value are taken by value, because the coroutine keeps using them after it
// has been suspended. The read function gets the absent value as its fallback, so a missing
// variable and one set to that very value both keep the wait going.
template<typename T>
Task<std::optional<T>> waitFor(const char *operation, T (*read)(const QString &, T), QString key, T absent,
                               double timeout, double interval)
{
    const QString name = QStringLiteral("[SharedVarManager] ") + QLatin1String(operation);
    logInfo(QStringLiteral("%1 START key=%2 timeout=%3s interval=%4s").arg(name, key).arg(timeout).arg(interval));
    // Adds up the requested pauses instead of measuring time. With timeout 1 and interval 0.25 it
    // reads at 0, 0.25, 0.5 and 0.75, pauses once more and gives up. A timeout of 0 reads nothing,
    // and the interval must be above 0 for the count to advance.
    for (double elapsed = 0; elapsed < timeout; elapsed += interval) {
        const T value = read(key, absent);
        if (value != absent) {
            note(operation, key, QStringLiteral("resolved after %1 s").arg(elapsed, 0, 'f', 1));
            co_return value;
        }
        co_await realSeconds(interval);
    }
    logWarning(QStringLiteral("%1 TIMEOUT key=%2 after %3s").arg(name, key).arg(timeout));
    co_return std::nullopt;
}

// Takes the fallback by value, as the function pointer of waitFor demands; GetString takes a
// reference and doesn't fit.
QString readText(const QString &key, QString fallback)
{
    return VGQASharedVarManager::GetString(key, fallback);
}

} // namespace

QMap<QString, QString> readSharedVariables(const QString &serialized)
{
    QMap<QString, QString> variables;
    for (const QString &line : serialized.split(u'\n')) {
        // Only the first equals sign separates, so "a=b=c" gives key a with value "b=c". Lines
        // without one are skipped, and a repeated key keeps its last value.
        if (line.contains(u'='))
            variables[line.section(u'=', 0, 0)] = line.section(u'=', 1);
    }
    return variables;
}

QString VGQASharedVarManager::GetString(const QString &key, const QString &fallback)
{
    const std::optional<QString> value = androidBridge().sharedVariable(key);
    note("get", key, value ? QStringLiteral("found") : QStringLiteral("absent"));
    return value.value_or(fallback);
}

int VGQASharedVarManager::GetInt(const QString &key, int fallback)
{
    return toInt(GetString(key, {})).value_or(fallback);
}

float VGQASharedVarManager::GetFloat(const QString &key, float fallback)
{
    return toFloat(GetString(key, {})).value_or(fallback);
}

bool VGQASharedVarManager::GetBool(const QString &key, bool fallback)
{
    const std::optional<QString> value = androidBridge().sharedVariable(key);
    // The fallback counts only for a missing variable. One that is set to "yes" gives false, even
    // if the fallback is true.
    const bool result = value ? *value == u"1" || value->compare(u"true", Qt::CaseInsensitive) == 0 : fallback;
    return noteResult("getBool", key, result);
}

QMap<QString, QString> VGQASharedVarManager::GetAll()
{
    return readSharedVariables(androidBridge().allSharedVariables());
}

bool VGQASharedVarManager::SetString(const QString &key, const QString &value)
{
    return noteResult("set", key, androidBridge().setSharedVariable(key, value));
}

bool VGQASharedVarManager::SetInt(const QString &key, int value)
{
    return SetString(key, QString::number(value));
}

bool VGQASharedVarManager::SetFloat(const QString &key, float value)
{
    return SetString(key, toText(value));
}

bool VGQASharedVarManager::SetBool(const QString &key, bool value)
{
    return SetString(key, value ? QStringLiteral("1") : QStringLiteral("0"));
}

bool VGQASharedVarManager::Delete(const QString &key)
{
    return noteResult("delete", key, androidBridge().deleteSharedVariable(key));
}

bool VGQASharedVarManager::Clear()
{
    return noteResult("clear", QStringLiteral("*"), androidBridge().clearSharedVariables());
}

Task<std::optional<bool>> VGQASharedVarManager::WaitForBool(QString key, bool absent, double timeout, double interval)
{
    return waitFor<bool>("WaitForBool", &VGQASharedVarManager::GetBool, key, absent, timeout, interval);
}

Task<std::optional<QString>> VGQASharedVarManager::WaitForString(QString key, QString absent, double timeout,
                                                                 double interval)
{
    return waitFor<QString>("WaitForString", &readText, key, absent, timeout, interval);
}

} // namespace Vantigo
