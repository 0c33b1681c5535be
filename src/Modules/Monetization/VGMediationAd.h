#pragma once

#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Monetization/VGAdUnit.h"
#include "Modules/Monetization/VGMediation.h"
#include "Platform/Ads.h"

namespace Vantigo::inline Monetization {

// One ad unit: loads an ad, shows it, and tells everybody what happened. Interstitials and rewarded ads are this; the
// other formats derive from it.
class VGMediationAd : public QObject
{
public:
    // The module that it belongs to logs for it; everybody who listens to its events hears of them before all others.
    VGMediationAd(VGModule &provider, VGMediationCallbacks &events, const VGAdUnit &unit);
    ~VGMediationAd() override;

    const QString &AdUnitId() const { return m_unit.unitId; }
    VGAdType adType() const { return m_unit.adType; }
    const VGAdInfo &LoadedAdInfo() const { return m_loadedAdInfo; }

    void Load(); // nothing when it is loading, or an ad is waiting to be shown
    void Show(const QString &placement, const AdCallback &callback);
    virtual void Hide(); // ends a full-screen ad that is gone, though the service didn't say so

    virtual bool IsReady() const;
    bool IsShowing() const { return m_isShowing; }
    bool IsLoading() const { return m_isLoading; }

    void receive(const Pelmora::Platform::AdEvent &event); // of this unit

    void SendLoadingTimeEvent() const; // of the last load, in seconds as the game has counted them
    void SendLoadingTimeEvent(const QString &eventID, float timeToLoad) const;

    // For who decides what is loaded next. The second also comes when loading takes too long, and goes on.
    Event<VGMediationAd &> OnAdLoaded;
    Event<> OnAdLoadFailed;
    Event<> OnAdClosed;
    Event<> OnAdDisplayFailed;

protected:
    virtual void LoadAd();
    virtual void ShowAd();
    virtual void onLoaded() {}
    virtual void onLoadFailed() {}
    virtual void onDisplayed() {}
    virtual void onDisplayFailed() {}

    void displayed();
    void closed();
    const VGAdInfo &ShowingAdInfo() const { return m_showingAdInfo; }
    VGModule &provider() const { return m_provider; }

private:
    using InfoEvent = Event<const VGAdInfo &> VGAdEvents::*;

    Task<> failAfterTimeout();
    Task<> hideWhenForgotten();
    void loaded(const Pelmora::Platform::AdFacts &ad);
    void loadFailed();
    void paid(const VGAdInfo &ad);
    void displayFailed();
    void rewarded();
    void answer(bool success);
    void tell(AdAction action, const VGAdInfo &ad, InfoEvent event);
    void raise(InfoEvent event, const VGAdInfo &ad);
    void log(const QString &what, const VGAdInfo &ad) const;
    void logReason(const Pelmora::Platform::AdEvent &event) const;

    VGModule &m_provider;
    VGMediationCallbacks &m_events;
    VGAdUnit m_unit;
    VGAdInfo m_loadedAdInfo;
    VGAdInfo m_showingAdInfo;
    AdCallback m_callback;  // of the show under way
    int m_adIteration = 0;  // loads until now
    double m_loadBegan = 0; // game time
    float m_timeToLoad = 0;
    bool m_isLoading = false;
    bool m_isShowing = false;
    bool m_hasBeenRewarded = false;
    bool m_interrupted = false; // the load ended before its time was over
    TaskHandle m_hiding;
};

} // namespace Vantigo::inline Monetization
