#pragma once

#include "Modules/Base/VGModule.h"
#include "Modules/Monetization/VGAdInfo.h"

namespace Vantigo::inline Monetization {

// An ad was seen, and paid for. With the id of its unit.
using ImpressionEvent = Event<const QString &, const VGAdInfo &>;

class VGMediationCallbacks : public VGModuleCallbacks
{
public:
    ImpressionEvent OnInterstitialAdImpression;
    ImpressionEvent OnRewardedAdImpression;
    ImpressionEvent OnBannerAdImpression;

    void Clear() override;
};

// The ads, for everybody else.
class VGMediation
{
public:
    static VGMediationCallbacks &Callbacks();
};

} // namespace Vantigo::inline Monetization
