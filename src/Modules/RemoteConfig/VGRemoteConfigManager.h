#pragma once

#include "Engine/OrderedMap.h"
#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/RemoteConfig/VGABTest.h"

#include <QVariant>

#include <optional>

namespace Vantigo::inline RemoteConfig {

struct FirebaseAppOptionsData
{
    QString ApiKey;
    QString MessageSenderId;
    QString ProjectId;
    QString StorageBucket;
    QString AppId;
    FIELDS(ApiKey, MessageSenderId, ProjectId, StorageBucket, AppId)
};

struct VGRemoteConfigValue
{
    QString name;
    QString value;
    FIELDS(name, value)
};

struct VGRemoteConfigSettings : VGModuleSettingsAbstract<VGRemoteConfigSettings>
{
    FirebaseAppOptionsData TestFirebaseAppOptionsData; // the project used by test builds
    QList<VGRemoteConfigValue> CustomDefaultValues;    // the game's own keys
    MODULE_SETTINGS(TestFirebaseAppOptionsData, CustomDefaultValues)
};

// Stores the remote values, which its child modules fetch. Read them through VGRemoteConfig.
class VGRemoteConfigManager : public VGModuleAbstract<VGRemoteConfigManager, VGModuleCallbacks, VGRemoteConfigSettings>
{
public:
    OrderedMap<QString, QVariant> ValuesDictionary;
    std::vector<VGABTest> CurrentABTests;           // active in this session
    std::vector<VGABTest> NetworkAttributedABTests; // came with the player's attribution

    // Raised with each OnInitialized, and also if this module is switched off and never raises that event. The values
    // are then those of the last run.
    Event<> OnValuesKnown;

    static bool HasEnded(); // true once it has completed, or can't because this module or the root is switched off

    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("RemoteConfig"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGRemoteConfig"); }

    void AddDefaultValue(const QString &key, const QVariant &value);
    void OverrideDefaultValue(const QString &key, const QVariant &value);

protected:
    void InitializeCallbacks() override;
    void OnAwake() override;
    void InitializeModule() override { InitializationComplete(true); }

private:
    Task<> tellWhenSwitchedOff();

    TaskHandle m_untold;
};

} // namespace Vantigo::inline RemoteConfig
