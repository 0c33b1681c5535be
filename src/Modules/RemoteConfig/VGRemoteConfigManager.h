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
    FirebaseAppOptionsData TestFirebaseAppOptionsData; // of the project that test builds ask
    QList<VGRemoteConfigValue> CustomDefaultValues;    // the keys of the game
    MODULE_SETTINGS(TestFirebaseAppOptionsData, CustomDefaultValues)
};

// Holds the values; its children fetch them. Read them through VGRemoteConfig.
class VGRemoteConfigManager : public VGModuleAbstract<VGRemoteConfigManager, VGModuleCallbacks, VGRemoteConfigSettings>
{
public:
    OrderedMap<QString, QVariant> ValuesDictionary;
    std::vector<VGABTest> CurrentABTests;           // in force in this session
    std::vector<VGABTest> NetworkAttributedABTests; // those that came with the player's attribution

    // With each OnInitialized, which a module that is switched off does not raise: this comes then, too, for the values
    // of the last run.
    Event<> OnValuesKnown;

    static bool HasEnded(); // also when it is switched off, or the root that would start it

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
