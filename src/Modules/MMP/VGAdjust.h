#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/MMP/RevenueScale.h"
#include "Modules/MMP/VGMMP.h"
#include "Modules/Monetization/VGAdInfo.h"
#include "Platform/Attribution.h"

namespace Vantigo::inline MMP {

struct VGRetentionEventTrigger
{
    int DayNumber = 0; // since the first run
    QString AdjustToken;
    FIELDS(DayNumber, AdjustToken)
};

struct VGAdImpressionEventTrigger
{
    int Impressions = 0; // of one format
    QString AdjustToken;
    FIELDS(Impressions, AdjustToken)
};

struct VGAdjustSettings : VGModuleSettingsAbstract<VGAdjustSettings>
{
    QString AppToken;
    QString iOSAppToken;
    int logLevel = 3; // 1 writes all, 7 nothing
    bool sendInBackground = true;
    QString AdjustEventInterID; // of the events that report each ad
    QString AdjustEventRewardedID;
    QList<VGRetentionEventTrigger> RetentionEventTriggers;
    QList<VGAdImpressionEventTrigger> RvEventTriggers;
    QList<VGAdImpressionEventTrigger> InterstitialEventTriggers;
    MODULE_SETTINGS(AppToken, iOSAppToken, logLevel, sendInBackground, AdjustEventInterID, AdjustEventRewardedID,
                    RetentionEventTriggers, RvEventTriggers, InterstitialEventTriggers)

    QString PlatformSpecificAppToken() const;
};

// Tells the attribution service what the player's ads bring in and how long players stay, and tells the others what
// brought this one here.
class VGAdjust : public VGModuleAbstract<VGAdjust, VGMMPCallbacks, VGAdjustSettings>
{
public:
    using VGAdjustSdkParameter = Pelmora::Platform::DeviceId;

    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("Adjust"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGAdjust"); }

    static void TrackSimpleEvent(const QString &token);
    // Empty when the service is not there, or says nothing for 5 seconds.
    static Task<QString> GetAdjustSdkStringParam(VGAdjustSdkParameter parameter);
    static Task<QString> GetAdjustId() { return GetAdjustSdkStringParam(VGAdjustSdkParameter::Attribution); }
    static Task<QString> GetGoogleAdId() { return GetAdjustSdkStringParam(VGAdjustSdkParameter::Google); }
    static Task<QString> GetIdfa() { return GetAdjustSdkStringParam(VGAdjustSdkParameter::Idfa); }
    static Task<QString> GetIdfv() { return GetAdjustSdkStringParam(VGAdjustSdkParameter::Idfv); }
    static Task<QString> GetAmazonAdId() { return GetAdjustSdkStringParam(VGAdjustSdkParameter::Amazon); }

    void RunCallback(VGAdType type, const VGAdInfo &ad); // an ad was seen

protected:
    void InitializeCallbacks() override;
    void InitializeModule() override;
    void ClearInitialization() override;

private:
    void followConsent();
    void startService();
    Task<> shareConsent();
    void attributionChanged(const Pelmora::Platform::InstallSource &source);
    void TrackDayRetention();
    void guard(const char *what, const std::function<void()> &report) const;
    void TrackRevenue(const VGAdInfo &ad);
    void SendAggregatedRevenueEvent(const VGAdInfo &ad);

    std::vector<Subscription> m_impressions;
    Subscription m_consentChanged;
    bool m_isStarted = false; // the service
    RevenueScale m_scale;
    int m_revenueEventCounter = 0; // ads since the last report of several
    double m_revenueAmountCounter = 0;
};

} // namespace Vantigo::inline MMP
