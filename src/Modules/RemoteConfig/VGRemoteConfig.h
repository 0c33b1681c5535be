#pragma once

#include "Modules/Base/VGModule.h"
#include "Modules/RemoteConfig/VGABTest.h"

#include <QVariant>

#include <optional>

namespace Vantigo::inline RemoteConfig {

// Values that the publisher can change from afar. A key exists from the moment when somebody registers it with its
// default; values for other keys are ignored. Numbers answer -1 when the key is unknown or its value is no number.
//
//     VGRemoteConfig::AddDefaultValue("AppOpenFrequency", 0);
//     ...
//     if (VGRemoteConfig::GetIntValue("AppOpenFrequency") > 0)
//
// Values fetched in this run are there when Callbacks().OnInitialized is raised; until then those of the last run hold.
class VGRemoteConfig
{
public:
    static VGModuleCallbacks &Callbacks();
    static std::vector<VGABTest> &CurrentABTests();
    static std::vector<VGABTest> &NetworkAttributedABTests();

    static void AddDefaultValue(const QString &key, const QVariant &value); // the first registration holds
    static void AddDefaultValues(const OrderedMap<QString, QVariant> &values);
    static void OverrideDefaultValue(const QString &key, const QVariant &value);

    static int GetIntValue(const QString &key);
    static double GetDoubleValue(const QString &key);
    static float GetFloat(const QString &key);

    // These throw std::out_of_range for an unknown key.
    static bool GetBooleanValue(const QString &key);
    static QString GetStringValue(const QString &key);
    static QVariant GetValueByKey(const QString &key);

    static std::optional<QVariant> FindValue(const QString &key); // for who does not know whether it is registered
};

} // namespace Vantigo::inline RemoteConfig
