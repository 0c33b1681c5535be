#pragma once

#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/Monetization/VGAdPosition.h"
#include "Modules/Monetization/VGMediation.h"

namespace Vantigo::inline Monetization {

class VGMediationAd;

// Remote values used by the ad units.
inline const QString RC_APPOPEN_FREQ = QStringLiteral("AppOpenFrequency"); // at every n-th opportunity; 0 means never
inline const QString RC_APPOPEN_CD = QStringLiteral("AppOpenCoolDown");    // seconds since the last interstitial
inline const QString RC_APPOPEN_FIRST_SESSION = QStringLiteral("AppOpenFirstSession");
inline const QString RC_APPOPEN_COLD_START = QStringLiteral("AppOpenColdStart"); // also when the game is started
inline const QString RC_ENABLE_AD_LOAD_REQUEST_TRACKING = QStringLiteral("vg_enable_ad_load_request_tracking");

struct VGMediationSettings : VGModuleSettingsAbstract<VGMediationSettings>
{
    VGAdPosition BannerPosition = VGAdPosition::BottomCenter;
    VGAdPosition MrecPosition = VGAdPosition::Centered;
    MODULE_SETTINGS(BannerPosition, MrecPosition)
};

// Keeps a list of all ad units, and passes requests on to the ad provider. Use it through VGMediation.
class VGMediationManager : public VGModuleAbstract<VGMediationManager, VGMediationCallbacks, VGMediationSettings>
{
public:
    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("Mediation"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGMediation"); }

    std::vector<VGMediationAd *> AllAdUnits;

    bool IsAdReady(VGAdType type) const;
    bool IsAdShowing(VGAdType type) const;
    bool CanReward() const; // a rewarded ad, or an interstitial that can replace it, is ready
    void Show(VGAdType type, const QString &placement, const AdCallback &callback);
    void Hide(VGAdType type);
    double TimeSinceLastInterstitial() const;
    void AddAppOpenCondition(std::function<bool()> condition) { m_appOpenConditions.push_back(std::move(condition)); }
    bool MatchAppOpenCondition() const; // always checks all conditions, because some of them count the calls

    // At the start, an app-open ad is shown before the game's first screen or not at all.
    bool IsOpeningAdDue() const; // the ad should be shown, but hasn't loaded or failed yet
    void EndOpening() { m_isOpening = false; }
    bool IsOpening() const { return m_isOpening; }
    bool IsAppOpenAdComing = false; // requested, but not on the screen yet

    void TriggerRewardEvent(const VGAdInfo &ad, AdType type);

protected:
    void InitializeCallbacks() override;
    void InitializeModule() override { InitializationComplete(true); }

private:
    void guard(const char *what, VGAdType type, const std::function<void()> &request);
    const VGMediationAd *GetAdWithMaxRevenue(VGAdType type) const;
    bool canBackfill() const;
    bool backfillReward(const QString &placement, const AdCallback &callback);

    std::vector<std::function<bool()>> m_appOpenConditions;
    bool m_isOpening = true;
    bool m_hasAppOpenAnswered = false;
    double m_lastInterstitial = -1; // game time
    std::optional<double> m_pausedAt;
    std::vector<VGAdInfo> m_backfilled; // interstitials that give the reward when closed
};

} // namespace Vantigo::inline Monetization
