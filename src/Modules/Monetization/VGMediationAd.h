#pragma once

#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Monetization/VGAdUnit.h"
#include "Modules/Monetization/VGMediation.h"
#include "Platform/Ads.h"

namespace Vantigo::inline Monetization {

// An ad unit: loads and shows its ads, and reports what happens to them. Used for interstitials and rewarded ads; other
// formats derive from it.
class VGMediationAd : public QObject
{
public:
    // `provider` writes the log. `events` are raised before those of VGMediation.
    VGMediationAd(VGModule &provider, VGMediationCallbacks &events, const VGAdUnit &unit);
    ~VGMediationAd() override;

    const QString &AdUnitId() const { return m_unit.unitId; }
    VGAdType adType() const { return m_unit.adType; }
    const VGAdInfo &LoadedAdInfo() const { return m_loadedAdInfo; }

    void Load(); // does nothing while an ad is loading or ready
    void Show(const QString &placement, const AdCallback &callback);
    virtual void Hide(); // treats a full-screen ad as closed, even if the service hasn't reported it

    virtual bool IsReady() const;
    bool IsShowing() const { return m_isShowing; }
    bool IsLoading() const { return m_isLoading; }

    void receive(const Pelmora::Platform::AdEvent &event); // an event for this ad unit

    void SendLoadingTimeEvent() const; // duration of the last load, in seconds of game time
    void SendLoadingTimeEvent(const QString &eventID, float timeToLoad) const;

    // For VGMaxAdContainer. OnAdLoadFailed is also raised if loading takes too long, although the load goes on.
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
    AdCallback m_callback;  // for the ad being shown
    int m_adIteration = 0;  // number of loads so far
    double m_loadBegan = 0; // game time
    float m_timeToLoad = 0;
    bool m_isLoading = false;
    bool m_isShowing = false;
    bool m_hasBeenRewarded = false;
    bool m_interrupted = false; // the load ended before its time was over
    TaskHandle m_hiding;
};

} // namespace Vantigo::inline Monetization
