#pragma once

#include "Modules/Base/VGModule.h"
#include "Modules/Monetization/VGAdInfo.h"

namespace Vantigo::inline Monetization {

// The game's question whether an ad was shown, or has earned its reward.
using AdCallback = std::function<void(bool success)>;

// An ad was seen, and paid for. With the id of its unit.
using ImpressionEvent = Event<const QString &, const VGAdInfo &>;

// What happens to the ads of one format.
struct VGAdEvents
{
    Event<const VGAdInfo &> OnLoaded;
    Event<> OnFailedToLoad;
    Event<const VGAdInfo &> OnDisplayed; // for banners another name of OnLoaded; nobody hears when they come and go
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
    VGAdEvents Crosspromo; // for games of the publisher: of these only that they were seen
    Event<const VGAdInfo &> OnRewardReceived;
    Event<VGAdType, const QString &> OnLoadRequested; // with the id of the unit

    // What the provider of the ads is asked for.
    Event<VGAdType, const QString &, const AdCallback &> ShowAd; // at a placement
    Event<VGAdType> HideAd;                                      // banners and rectangles
    Event<> ManualInitializeAds;

    // How the provider that these belong to loads its first ads, when somebody else does it: one at a time.
    std::function<void()> InitializeAds;

    VGAdEvents &of(VGAdType type); // one of the six
    void Clear() override;
};

// The ads, for everybody else. A callback comes only when an ad was shown or could not be displayed: ask first whether
// one is ready.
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
    static void ForceInitializeAds(); // loads what is not there

    static double TimeSinceLastInterstitial();                        // seconds; negative before the first in this run
    static void AddAppOpenCondition(std::function<bool()> condition); // all must hold for an app-open ad
};

} // namespace Vantigo::inline Monetization
