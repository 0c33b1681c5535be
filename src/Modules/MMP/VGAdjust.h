#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/MMP/RevenueScale.h"
#include "Modules/MMP/VGMMP.h"
#include "Modules/Monetization/VGAdInfo.h"
#include "Platform/Attribution.h"

namespace Vantigo::inline MMP {

struct VGRetentionEventTrigger
{
    int DayNumber = 0; // days since the first run
    QString AdjustToken;
    FIELDS(DayNumber, AdjustToken)
};

struct VGAdImpressionEventTrigger
{
    int Impressions = 0; // number of ads seen of one format
    QString AdjustToken;
    FIELDS(Impressions, AdjustToken)
};

struct VGAdjustSettings : VGModuleSettingsAbstract<VGAdjustSettings>
{
    QString AppToken;
    QString iOSAppToken;
    int logLevel = 3; // from 1 (everything) to 7 (nothing)
    bool sendInBackground = true;
    QString AdjustEventInterID; // token of the event sent for each ad of this format
    QString AdjustEventRewardedID;
    QList<VGRetentionEventTrigger> RetentionEventTriggers;
    QList<VGAdImpressionEventTrigger> RvEventTriggers;
    QList<VGAdImpressionEventTrigger> InterstitialEventTriggers;
    MODULE_SETTINGS(AppToken, iOSAppToken, logLevel, sendInBackground, AdjustEventInterID, AdjustEventRewardedID,
                    RetentionEventTriggers, RvEventTriggers, InterstitialEventTriggers)

    QString PlatformSpecificAppToken() const;
};

// Reports ad revenue and retention to the attribution service, and tells other modules which campaign brought the
// player here.
class VGAdjust : public VGModuleAbstract<VGAdjust, VGMMPCallbacks, VGAdjustSettings>
{
public:
    using VGAdjustSdkParameter = Pelmora::Platform::DeviceId;

    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("Adjust"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGAdjust"); }

    static void TrackSimpleEvent(const QString &token);
    // These return an empty text if the service isn't running or doesn't answer within 5 seconds.
    static Task<QString> GetAdjustSdkStringParam(VGAdjustSdkParameter parameter);
    static Task<QString> GetAdjustId() { return GetAdjustSdkStringParam(VGAdjustSdkParameter::Attribution); }
    static Task<QString> GetGoogleAdId() { return GetAdjustSdkStringParam(VGAdjustSdkParameter::Google); }
    static Task<QString> GetIdfa() { return GetAdjustSdkStringParam(VGAdjustSdkParameter::Idfa); }
    static Task<QString> GetIdfv() { return GetAdjustSdkStringParam(VGAdjustSdkParameter::Idfv); }
    static Task<QString> GetAmazonAdId() { return GetAdjustSdkStringParam(VGAdjustSdkParameter::Amazon); }

    void RunCallback(VGAdType type, const VGAdInfo &ad); // called for each ad impression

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
    bool m_isStarted = false; // whether the service was started
    RevenueScale m_scale;
    int m_revenueEventCounter = 0; // ads since the last aggregated report
    double m_revenueAmountCounter = 0;
};

} // namespace Vantigo::inline MMP
