#pragma once

#include "Modules/Base/VGModule.h"
#include "Modules/RemoteConfig/VGABTest.h"

#include <QVariant>

#include <optional>

namespace Vantigo::inline RemoteConfig {

// Values that the publisher can change remotely. Register each key with a default value first: values for unknown keys
// are ignored. Numbers are -1 if the key is unknown or its value isn't a number.
//
//     VGRemoteConfig::AddDefaultValue("AppOpenFrequency", 0);
//     ...
//     if (VGRemoteConfig::GetIntValue("AppOpenFrequency") > 0)
//
// Until Callbacks().OnInitialized is raised, the values are those of the last run.
class VGRemoteConfig
{
public:
    static VGModuleCallbacks &Callbacks();
    static std::vector<VGABTest> &CurrentABTests();
    static std::vector<VGABTest> &NetworkAttributedABTests();

    static void AddDefaultValue(const QString &key, const QVariant &value); // only the first call for a key counts
    static void AddDefaultValues(const OrderedMap<QString, QVariant> &values);
    static void OverrideDefaultValue(const QString &key, const QVariant &value);

    static int GetIntValue(const QString &key);
    static double GetDoubleValue(const QString &key);
    static float GetFloat(const QString &key);

    // These three throw std::out_of_range for unknown keys.
    static bool GetBooleanValue(const QString &key);
    static QString GetStringValue(const QString &key);
    static QVariant GetValueByKey(const QString &key);

    static std::optional<QVariant> FindValue(const QString &key); // for keys that may not be registered
};

} // namespace Vantigo::inline RemoteConfig
