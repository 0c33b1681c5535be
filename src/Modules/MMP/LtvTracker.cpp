/*
 * Watches ad impressions and passes each one to the subclass, which uses isCrossedBy() to see
 * whether this ad took the total revenue past an amount. The subclass names the service to wait
 * for in startAfter(), and skips its own start if that service is switched off.
 */
#include "Modules/MMP/LtvTracker.h"

#include "Modules/MMP/VGMMPManager.h"
#include "Modules/Monetization/VGMediation.h"
#include "Modules/Monetization/VGMediationMeasurement.h"
#include "Modules/Tools/Conversions.h"

namespace Vantigo::inline MMP {

VGModule *LtvTracker::Parent() const
{
    return &VGMMPManager::Instance();
}

void LtvTracker::InitializeCallbacks()
{
    for (const VGAdType type :
         {VGAdType::Interstitial, VGAdType::Rewarded, VGAdType::Banner, VGAdType::MREC, VGAdType::AppOpen})
        m_subscriptions.push_back(VGMediation::Callbacks().of(type).OnImpression.add(
            this, [this](const QString &, const VGAdInfo &ad) { CheckAndTrackThreashold(ad); }));
}

void LtvTracker::startAfter(VGModule &service)
{
    startOn(service.Callbacks().OnInitialized);
    m_subscriptions.push_back(VGMMP::Callbacks().Initialization.add(this, [this, &service] {
        if (!service.MustBeInitialized()) // then OnInitialized is never raised
            SkipInitialization();
    }));
}

void LtvTracker::ClearInitialization()
{
    VGModule::ClearInitialization();
    for (Subscription &subscription : m_subscriptions)
        subscription.end();
    m_subscriptions.clear();
}

bool LtvTracker::isCrossedBy(const VGAdInfo &ad, float threshold)
{
    // The total before this ad must be below the threshold and the total after it at or above, so
    // a threshold is crossed by one ad only. Example: for a threshold of 10, an ad of 0.05 that
    // brings the total to 10.02 crosses it, since 9.97 < 10 <= 10.02. A total that can't be read
    // crosses nothing.
    const std::optional<double> total = toDouble(VGMediationLtvTracker::GetImpressionLtv());
    return total && *total - ad.Revenue < double(threshold) && double(threshold) <= *total;
}

} // namespace Vantigo::inline MMP
