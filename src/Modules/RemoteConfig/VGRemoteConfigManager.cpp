/*
 * Keeps the dictionary of remote values and announces when they can be relied on. OnAwake() adds
 * the keys from the settings, while AddDefaultValue() registers keys from code and
 * OverrideDefaultValue() changes registered ones. OnValuesKnown is raised either by the
 * OnInitialized handler or by a waiting task, whichever comes first.
 */
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"

#include "Modules/Core/VGCore.h"

#include <stdexcept>

namespace Vantigo::inline RemoteConfig {

bool VGRemoteConfigManager::HasEnded()
{
    return Instance().Status() == InitializationStatus::COMPLETED ||
           VGCore::Instance().Status() == InitializationStatus::COMPLETED;
}

VGModule *VGRemoteConfigManager::Parent() const
{
    return &VGCore::Instance();
}

void VGRemoteConfigManager::InitializeCallbacks()
{
    VGModule::InitializeCallbacks();
    // The task covers the case that OnInitialized never comes. If it does come, the handler stops
    // the task before raising OnValuesKnown, so that one start isn't announced twice.
    m_untold = startTask(this, tellWhenSwitchedOff());
    Callbacks().OnInitialized.add(this, [this](bool) {
        m_untold.stop();
        OnValuesKnown.raise();
    });
}

Task<> VGRemoteConfigManager::tellWhenSwitchedOff()
{
    co_await nextFrame(); // other modules are still being created
    // HasEnded() also looks at the root module, so the wait ends even if this module never
    // completes.
    co_await until(&HasEnded);
    OnValuesKnown.raise();
}

// Unlike AddDefaultValue(), this throws if a key exists twice, because that is a mistake in the settings.
void VGRemoteConfigManager::OnAwake()
{
    const QList<VGRemoteConfigValue> &defaults = Settings()->CustomDefaultValues;
    // The settings are checked against themselves before anything is inserted, so a key named
    // twice throws while the dictionary is still unchanged.
    QSet<QString> names;
    for (const VGRemoteConfigValue &each : defaults) {
        if (names.contains(each.name))
            throw std::invalid_argument("The settings name the key " + each.name.toStdString() + " twice");
        names.insert(each.name);
    }
    for (const VGRemoteConfigValue &each : defaults) {
        // Catches keys that code registered before OnAwake() ran. Entries inserted earlier in this
        // loop stay if it throws.
        if (ValuesDictionary.contains(each.name))
            throw std::invalid_argument("The key " + each.name.toStdString() +
                                        " of the settings is registered already");
        ValuesDictionary.insert(each.name, each.value);
    }
}

// The first value wins: adding 0 and then 5 for one key leaves 0 and logs a warning.
void VGRemoteConfigManager::AddDefaultValue(const QString &key, const QVariant &value)
{
    if (key.isNull())
        LogWarning(QStringLiteral("ValuesDictionary or key is null"));
    else if (ValuesDictionary.contains(key))
        LogWarning(QStringLiteral("Default value already added to the dictionary: ") + key);
    else
        ValuesDictionary.insert(key, value);
}

// The reverse condition of AddDefaultValue(): the key must exist, so a misspelled key can't
// register a new value here.
void VGRemoteConfigManager::OverrideDefaultValue(const QString &key, const QVariant &value)
{
    if (key.isNull())
        LogWarning(QStringLiteral("ValuesDictionary or key is null"));
    else if (!ValuesDictionary.contains(key))
        LogWarning(QStringLiteral("Can't override default because %1 doesn't exists in the dictionary.").arg(key));
    else
        ValuesDictionary.insert(key, value);
}

} // namespace Vantigo::inline RemoteConfig
