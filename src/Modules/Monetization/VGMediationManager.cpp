#include "Modules/Monetization/VGMediationManager.h"

#include "Modules/Core/VGCore.h"
#include "Modules/Monetization/VGMediationMeasurement.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Ads.h"
#include "Platform/Services.h"

namespace Vantigo::inline Monetization {

using Pelmora::Platform::AdFormat;
using Pelmora::Platform::AdImpression;
using Pelmora::Platform::services;

namespace {

VGAdType typeOf(AdFormat format)
{
    switch (format) {
    case AdFormat::Rewarded:
        return VGAdType::Rewarded;
    case AdFormat::Interstitial:
        return VGAdType::Interstitial;
    case AdFormat::Banner:
        break;
    }
    return VGAdType::Banner;
}

} // namespace

void VGMediationCallbacks::Clear()
{
    VGModuleCallbacks::Clear();
    for (ImpressionEvent *event : {&OnInterstitialAdImpression, &OnRewardedAdImpression, &OnBannerAdImpression})
        event->clear();
}

VGMediationCallbacks &VGMediation::Callbacks()
{
    return VGMediationManager::Instance().Callbacks();
}

VGMediationManager::~VGMediationManager()
{
    services().ads->onImpression = {};
}

VGModule *VGMediationManager::Parent() const
{
    return &VGCore::Instance();
}

void VGMediationManager::InitializeCallbacks()
{
    startOn(VGUserConsent::OnComplete());
    services().ads->onImpression = [this](const AdImpression &seen) {
        const VGAdType type = typeOf(seen.format);
        VGAdInfo ad{seen.unit, nameOf(type), seen.network};
        if (!seen.placement.isEmpty())
            ad.Placement = seen.placement;
        ad.Revenue = seen.dollars;
        validateImpression(type, ad);
    };
}

void VGMediationManager::validateImpression(VGAdType type, const VGAdInfo &ad)
{
    try {
        VGMediationLtvTracker::SaveImpressionRevenue(ad);
    } catch (const std::exception &exception) { // a damaged total must not keep the others from hearing of the ad
        LogError(QString::fromUtf8(exception.what()));
    }
    VGMediationImpressionCounter::IncrementCount(type);
    if (type == VGAdType::Interstitial)
        Callbacks().OnInterstitialAdImpression.raise(ad.AdUnitIdentifier, ad);
    else if (type == VGAdType::Rewarded)
        Callbacks().OnRewardedAdImpression.raise(ad.AdUnitIdentifier, ad);
    else
        Callbacks().OnBannerAdImpression.raise(ad.AdUnitIdentifier, ad);
}

} // namespace Vantigo::inline Monetization
