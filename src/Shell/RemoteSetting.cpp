#include "Shell/RemoteSetting.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Texts.h"
#include "Shell/RemoteConfigManager.h"

namespace Pelmora {

namespace {

std::optional<QString> publishedValue(const char *keyName, RemoteSource source)
{
    const RemoteConfigManager *manager = RemoteConfigManager::Instance();
    if (!manager)
        return {};
    const QString key = QString::fromLatin1(keyName);
    if (source != RemoteSource::Firebase && manager->publisherValue) {
        if (auto value = manager->publisherValue(key))
            return value;
    }
    if (source != RemoteSource::Publisher && manager->firebaseValue)
        return manager->firebaseValue(key);
    return {};
}

void reportUnreadable(const char *key, const QString &value)
{
    DebugUtils::LogError(
        QStringLiteral("The remote setting %1 cannot be read: \"%2\"").arg(QLatin1String(key), value.left(80)));
}

} // namespace

bool BoolSetting::operator()() const
{
    const auto value = publishedValue(key, source);
    if (!value)
        return builtIn;
    const QString word = value->trimmed().toLower();
    if (QStringList{"1", "true", "t", "yes", "y", "on"}.contains(word))
        return true;
    if (QStringList{"0", "false", "f", "no", "n", "off", ""}.contains(word))
        return false;
    reportUnreadable(key, *value);
    return builtIn;
}

int IntSetting::operator()() const
{
    const auto value = publishedValue(key, source);
    if (!value)
        return builtIn;
    bool readable = false;
    const int number = value->trimmed().toInt(&readable);
    if (!readable)
        reportUnreadable(key, *value);
    return readable ? number : builtIn;
}

QString TextSetting::operator()() const
{
    return publishedValue(key, source).value_or(builtIn ? QString::fromUtf8(builtIn) : QString());
}

QString DocumentSetting::operator()() const
{
    if (const auto value = publishedValue(key, source))
        return *value;
    return QString::fromUtf8(readAsset(QStringLiteral("Settings/BuiltIn/%1.json").arg(QLatin1String(key))));
}

} // namespace Pelmora
