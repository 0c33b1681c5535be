#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/IAP/VGIAP.h"
#include "Modules/MMP/VGMMP.h"
#include "Modules/RemoteConfig/VGABTest.h"
#include "Platform/PurchaseService.h"

#include <deque>

namespace Vantigo::inline IAP {

struct VGRevenuecatSettings : VGModuleSettingsAbstract<VGRevenuecatSettings>
{
    QString androidPublicAPIKey;
    QString iOSPublicAPIKey;
    QString amazonPublicAPIKey;
    Pelmora::Platform::PurchaseServiceConfig::CompletedBy purchasesAreCompletedBy =
        Pelmora::Platform::PurchaseServiceConfig::CompletedBy::App;
    int storeKitVersion = 0; // 0: the service decides
    int logLevel = 0;
    MODULE_SETTINGS(androidPublicAPIKey, iOSPublicAPIKey, amazonPublicAPIKey, purchasesAreCompletedBy, storeKitVersion,
                    logLevel)

    QString ApiKey() const; // for the store that this build is for
};

// Tells the purchase service which A/B tests the player takes part in, and which campaign brought them here. Syncs this
// data at most 5 times per minute.
//
// Starts when the player's consent is known, even if purchases are switched off.
class VGRevenuecat : public VGModuleAbstract<VGRevenuecat, VGModuleCallbacks, VGRevenuecatSettings>
{
public:
    using Attributes = Pelmora::Platform::PurchaseService::Attributes;

    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("Revenuecat"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGRevenuecat"); }

    // Attributes set before the start are kept and sent then.
    void SetAttribute(const QString &key, const QString &value) { SetAttributes({{key, value}}); }
    void SetAttributes(const Attributes &attributes);
    void SetProgressionAttributes(const QString &progression01, const QString &progression02 = {},
                                  const QString &progression03 = {});

    // Tests that came with the player's attribution, without those that are active anyway.
    static std::vector<VGABTest> GetUniqueNetworkAttributedABTests();

protected:
    void InitializeCallbacks() override;
    void ClearInitialization() override;
    void OnAwake() override;
    void InitializeModule() override;

private:
    void followConsent();
    void configure();
    void SendAllPoolEvents();
    void SetCohortAttributes(const std::vector<VGABTest> &tests);
    Task<> SetAdjustId();
    void AttributionChanged(const VGAttributionInfo &info);
    Task<> WaitForNetworkRemoteConfigToBeFetched();

    void SyncAttributesWithRateLimit();
    Task<> DelayedSyncAttributes(double delay);
    Task<> SyncAttributes();
    void SyncPurchases();
    Task<> SyncAfterRestore();

    std::vector<Subscription> m_subscriptions;
    std::vector<Attributes> m_poolEvents;
    std::deque<double> m_syncCallTimestamps; // of the last minute
    bool m_pendingSyncAttributes = false;
    bool m_isConfigured = false;
    int m_cohortIndex = 0;
};

} // namespace Vantigo::inline IAP
