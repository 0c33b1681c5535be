#include "Shell/AdManager.h"

#include "Engine/Preferences.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Core/VantigoSDK.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Shell/ShellSources.h"

namespace Pelmora {

using Vantigo::VGAdType;
using Vantigo::VGMediation;

namespace {

const QString RemoveAdsKey = QStringLiteral("purchased_remove_ads");
const QString LevelCountKey = QStringLiteral("AdLevelCount"); // levels finished since the last interstitial

// Without the service modules there are no ads.
bool hasAds()
{
    return Vantigo::VGMediationManager::HasInstance();
}

bool isReady(VGAdType type)
{
    return hasAds() && VGMediation::IsAdReady(type) && !Vantigo::VGMediationManager::Instance().IsAdShowing(type);
}

void show(VGAdType type, const QString &placement, const AdManager::Answer &callback)
{
    if (isReady(type))
        VGMediation::Show(type, placement, callback);
    else
        callback(false);
}

} // namespace

bool AdManager::IsRewardedReady() const
{
    return isReady(VGAdType::Rewarded);
}

void AdManager::ShowRewarded(Answer callback, const QString &placement)
{
    show(VGAdType::Rewarded, placement, callback);
}

void AdManager::SendRvSuggestedEvent(const QString &placement)
{
    Vantigo::VGAnalytics::NewDesignEvent(QStringLiteral("RvSuggested:") + placement);
}

void AdManager::ShowInterstitial(Answer callback, const QString &placement)
{
    if (Preferences::instance().getInt(LevelCountKey) < 1)
        return callback(false);
    ShowInterstitialNonConditional(std::move(callback), placement);
}

void AdManager::ShowInterstitialNonConditional(Answer callback, const QString &placement)
{
    if (OwnsRemoveAds())
        return callback(false);
    show(VGAdType::Interstitial, placement, [callback = std::move(callback)](bool shown) {
        if (shown)
            Preferences::instance().setInt(LevelCountKey, 0);
        callback(shown);
    });
}

void AdManager::IncrementLevelCount()
{
    Preferences &preferences = Preferences::instance();
    preferences.setInt(LevelCountKey, preferences.getInt(LevelCountKey) + 1);
}

void AdManager::ShowBanner()
{
    if (hasAds() && !hideBanner && !OwnsRemoveAds() && !shellSources().tabBarSuppressesBanners())
        VGMediation::Show(VGAdType::Banner, {});
}

void AdManager::HideBanner()
{
    if (hasAds())
        VGMediation::Hide(VGAdType::Banner);
}

bool AdManager::OwnsRemoveAds() const
{
    return Preferences::instance().getInt(RemoveAdsKey) == 1;
}

void AdManager::RemoveAds()
{
    if (OwnsRemoveAds())
        return;
    Preferences::instance().setInt(RemoveAdsKey, 1);
    StopUnwantedAds();
}

void AdManager::StopUnwantedAds()
{
    if (hasAds() && OwnsRemoveAds()) // rewarded ads stay: they are a gift, not a nuisance
        Vantigo::VantigoSDK::RemoveAds({VGAdType::Interstitial, VGAdType::Banner, VGAdType::MREC, VGAdType::AppOpen});
}

} // namespace Pelmora
