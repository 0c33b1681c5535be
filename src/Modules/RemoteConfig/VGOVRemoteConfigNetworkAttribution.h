#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/MMP/VGMMP.h"
#include "Modules/RemoteConfig/VGOVRemoteConfigAbstract.h"

namespace Vantigo::inline RemoteConfig {

struct VGOVRemoteConfigNetworkAttributionSettings : VGModuleSettingsAbstract<VGOVRemoteConfigNetworkAttributionSettings>
{
    QString AttributionEventToken; // for the event that reports the tests that came with the attribution
    QString AttributionEventTokenIOS;
    MODULE_SETTINGS(AttributionEventToken, AttributionEventTokenIOS)

    QString PlatformSpecificEventToken() const;
};

// Fetches again once the player's attribution is known, because some tests are only for players from one campaign.
class VGOVRemoteConfigNetworkAttribution
    : public VGModuleAbstract<VGOVRemoteConfigNetworkAttribution, VGModuleCallbacks,
                              VGOVRemoteConfigNetworkAttributionSettings, VGOVRemoteConfigAbstract>
{
public:
    QString EventName() const override { return QStringLiteral("OV RemoteConfigNetworkAttribution"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGOrvaneRemoteConfigNetworkAttribution"); }

    static Event<bool> &OnDataFetched(); // raised after every fetch

protected:
    void InitializeCallbacks() override;
    void ClearInitialization() override;
    void InitializeModule() override;
    QString RequestUrl() const override;
    void SaveABTestForSession(const VGABTest &test) override;

private:
    void fetchFor(const VGAttributionInfo &attribution);
    void dataFetched(bool success);

    VGAttributionInfo m_attribution;
    Subscription m_attributionChanged;
    Event<bool> m_onDataFetched;
};

} // namespace Vantigo::inline RemoteConfig
