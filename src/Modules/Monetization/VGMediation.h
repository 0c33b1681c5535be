#pragma once

#include "Modules/Base/VGModule.h"
#include "Modules/Monetization/VGAdInfo.h"

namespace Vantigo::inline Monetization {

// Tells the game whether the ad was shown, or for rewarded ads, whether the reward was earned.
using AdCallback = std::function<void(bool success)>;

// An ad was seen and has earned money. The text is the id of its ad unit.
using ImpressionEvent = Event<const QString &, const VGAdInfo &>;

// Events of one ad format.
struct VGAdEvents
{
    Event<const VGAdInfo &> OnLoaded;
    Event<> OnFailedToLoad;
    Event<const VGAdInfo &> OnDisplayed; // banners raise it when loaded; showing and hiding them raises no event
    Event<const VGAdInfo &> OnFailedToDisplay;
    ImpressionEvent OnImpression;
    Event<const VGAdInfo &> OnClicked;
    Event<const VGAdInfo &> OnClosed;
};

class VGMediationCallbacks : public VGModuleCallbacks
{
public:
    VGAdEvents Interstitial;
    VGAdEvents Rewarded;
    VGAdEvents Banner;
    VGAdEvents Mrec;
    VGAdEvents AppOpen;
    VGAdEvents Crosspromo; // ads for the publisher's other games; only OnImpression
    Event<const VGAdInfo &> OnRewardReceived;
    Event<VGAdType, const QString &> OnLoadRequested; // the text is the ad unit's id

    // Requests to the ad provider.
    Event<VGAdType, const QString &, const AdCallback &> ShowAd; // the text is the placement
    Event<VGAdType> HideAd;                                      // banners and rectangles
    Event<> ManualInitializeAds;

    // If set, the provider calls this instead of loading its first ads itself.
    std::function<void()> InitializeAds;

    VGAdEvents &of(VGAdType type); // one of the six formats above
    void Clear() override;
};

// Shows ads. The callback is only called once an ad was shown or failed to display, so check IsAdReady() first.
//
//     if (VGMediation::IsAdReady(VGAdType::Rewarded))
//         VGMediation::Show(VGAdType::Rewarded, "Shop", [](bool hasEarned) { ... });
class VGMediation
{
public:
    static VGMediationCallbacks &Callbacks();

    static bool IsAdReady(VGAdType type);
    static void Show(VGAdType type, const QString &placement, const AdCallback &callback = {});
    static void Hide(VGAdType type);
    static void ForceInitializeAds(); // loads missing ads

    static double TimeSinceLastInterstitial();                        // seconds; negative if none was shown in this run
    static void AddAppOpenCondition(std::function<bool()> condition); // app-open ads are only shown if all are true
};

} // namespace Vantigo::inline Monetization
