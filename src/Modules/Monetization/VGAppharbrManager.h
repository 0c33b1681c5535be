#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Platform/AdQuality.h"

namespace Vantigo::inline Monetization {

struct VGAppharbrSettings : VGModuleSettingsAbstract<VGAppharbrSettings>
{
    QString AndroidApiKey; // never logged
    QString iOSApiKey;
    QString MediationSdk; // the ad service whose ads are watched
    MODULE_SETTINGS(AndroidApiKey, iOSApiKey, MediationSdk)
};

class VGAppharbrCallbacks : public VGModuleCallbacks
{};

// Has the ads watched that are shown, and replaces those that were blocked. What is watched comes from afar, so it
// starts as soon as the remote values are known and the player has been asked.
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
