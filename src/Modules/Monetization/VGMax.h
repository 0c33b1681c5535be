#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/Monetization/VGMaxAdContainer.h"

namespace Vantigo::inline Monetization {

struct VGAdUnitIds
{
    QString Interstitial;
    QString Rewarded;
    QString Banner;
    QString Mrec;
    QString AppOpen;
    FIELDS(Interstitial, Rewarded, Banner, Mrec, AppOpen)
};

struct VGApplovinMaxSettings : VGModuleSettingsAbstract<VGApplovinMaxSettings>
{
    QString maxSdkKey; // never logged
    VGAdUnitIds iOS;
    VGAdUnitIds android;
    VGAdUnitIds amazon;
    QString BannerBackgroundColor = QStringLiteral("#000000");
    MODULE_SETTINGS(maxSdkKey, iOS, android, amazon, BannerBackgroundColor)

    QString defaultId(VGAdType type) const; // the unit that is used if there are no remote ones
};

// Shows ads from the mediation service.
class VGMax : public VGModuleAbstract<VGMax, VGMediationCallbacks, VGApplovinMaxSettings>
{
public:
    ~VGMax() override;

    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("ApplovinMax"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGApplovinMax"); }

    static const QStringList &unitKeys();                 // each of these remote values defines one ad unit
    VGMediationAd *GetDefaultAdUnit(VGAdType type) const; // null if there is none

protected:
    void InitializeCallbacks() override;
    void OnAwake() override;
    void InitializeModule() override;
    void ClearInitialization() override;

private:
    void receive(const Pelmora::Platform::AdEvent &event) const;
    void UpdateConsent() const;
    void SetBackToBack() const;
    void SetAutoRetries() const;
    void InitializeAds();
    void LoadAds() const;
    void Show(VGAdType type, const QString &placement, const AdCallback &callback);
    void Hide(VGAdType type);
    VGMaxAdContainer *GetMaxAdContainer(VGAdType type) const;

    std::vector<std::unique_ptr<VGMaxAdContainer>> m_adContainers;
    std::vector<std::pair<VGAdType, std::function<void()>>> m_waitingShows; // requested before the service was ready
    Subscription m_firstConsent;
    Subscription m_waitingLoad; // until the service is ready
    std::vector<Subscription> m_subscriptions;
};

} // namespace Vantigo::inline Monetization
