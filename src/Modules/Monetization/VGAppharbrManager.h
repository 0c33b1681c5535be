#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Platform/AdQuality.h"

namespace Vantigo::inline Monetization {

struct VGAppharbrSettings : VGModuleSettingsAbstract<VGAppharbrSettings>
{
    QString AndroidApiKey; // never logged
    QString iOSApiKey;
    QString MediationSdk; // the ad service that is checked
    MODULE_SETTINGS(AndroidApiKey, iOSApiKey, MediationSdk)
};

class VGAppharbrCallbacks : public VGModuleCallbacks
{};

// Has all shown ads checked, and replaces blocked ones. It starts as soon as the player was asked for consent and the
// remote values are known, because those list the ad units to check.
class VGAppharbrManager : public VGModuleAbstract<VGAppharbrManager, VGAppharbrCallbacks, VGAppharbrSettings>
{
public:
    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("Appharbr"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGAppharbr"); }

protected:
    void InitializeCallbacks() override;
    void ClearInitialization() override;
    void OnAwake() override;
    void InitializeModule() override;

private:
    void startOnce();
    static bool isWanted();
    void serviceStarted(const QString &error);
    void AdBlockedEvent(const Pelmora::Platform::AdIncident &incident);

    std::optional<QStringList> listOf(const QString &key, const QString &description) const;
    std::optional<QStringList> GetAdUnitsIds(const QString &key) const;
    void logConfiguration() const;

    std::vector<Subscription> m_starts;
};

} // namespace Vantigo::inline Monetization
