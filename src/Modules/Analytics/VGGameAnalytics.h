/*
 * Declares a module whose overrides take progression, design and ad events for GameAnalytics, with
 * settings that hold a key pair each for iOS and Android. VGModuleAbstract adds the settings, the
 * callbacks and the single instance on top of VGAnalyticsAbstract. Register() calls
 * InitializeCallbacks() before OnAwake(). Without a settings file it stops before both, and the
 * module doesn't join its parent.
 */
#pragma once

#include "Modules/Analytics/VGAnalyticsAbstract.h"
#include "Modules/Base/VGModuleAbstract.h"

namespace Vantigo::inline Analytics {

struct VGGameAnalyticsSettings : VGModuleSettingsAbstract<VGGameAnalyticsSettings>
{
    QString gameAnalyticsIosGameKey;
    QString gameAnalyticsIosSecretKey;
    QString gameAnalyticsAndroidGameKey;
    QString gameAnalyticsAndroidSecretKey;
    // The visitor gets the fields of VGModuleSettings first and then those listed here, so a new
    // key must be added to this list too.
    MODULE_SETTINGS(gameAnalyticsIosGameKey, gameAnalyticsIosSecretKey, gameAnalyticsAndroidGameKey,
                    gameAnalyticsAndroidSecretKey)
};

// Receives all events of VGAnalytics.
class VGGameAnalytics
    : public VGModuleAbstract<VGGameAnalytics, VGAnalyticsCallbacks, VGGameAnalyticsSettings, VGAnalyticsAbstract>
{
public:
    QString EventName() const override { return QStringLiteral("GameAnalytics"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGGameAnalytics"); }

    static QString ValidEventName(QString name);
    static QString ValidParameter(QString value);
    static QString DeviceQuality(int memory, int processors); // "HighEnd" or "LowEnd"; memory in MB

    static void AddOrUpdatePlatform(const QString &platform, const QString &gameKey, const QString &secretKey);
    static void RemovePlatform(const QString &platform);

protected:
    void InitializeCallbacks() override;
    void OnAwake() override;
    void ClearInitialization() override;
    void Init() override;
    void ProgressionEvent(LevelStatus status, const QStringList &levels, int score) override;
    void DesignEventSimple(const QString &eventId, float eventValue) override;
    void DesignEventDictio(const QString &eventId, const CustomFields &fields) override;
    void AdEvent(AdAction action, AdType type, const QString &sdkName, const QString &placement) override;
    void AllowCollection(bool isAllowed) override;

private:
    Task<> LinkWithAdjust();

    // VGModule's own flags, such as m_isSelfInitialized, are private and can't be read here.
    bool m_isInit = false;
};

} // namespace Vantigo::inline Analytics
