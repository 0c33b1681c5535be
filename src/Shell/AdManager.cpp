#include "Shell/AdManager.h"

#include "Engine/Preferences.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Platform/Ads.h"
#include "Platform/Services.h"
#include "Shell/ShellSources.h"

namespace Pelmora {

using Platform::AdFormat;

namespace {

const QString RemoveAdsKey = QStringLiteral("purchased_remove_ads");
const QString LevelCountKey = QStringLiteral("AdLevelCount"); // levels finished since the last interstitial

Platform::Ads &ads()
{
    return *Platform::services().ads;
}

void show(AdFormat format, const QString &placement, AdManager::Answer callback)
{
    if (ads().isReady(format))
        ads().show(format, placement, std::move(callback));
    else
        callback(false);
}

} // namespace

bool AdManager::IsRewardedReady() const
{
    return ads().isReady(AdFormat::Rewarded);
}

void AdManager::ShowRewarded(Answer callback, const QString &placement)
{
    show(AdFormat::Rewarded, placement, std::move(callback));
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
    show(AdFormat::Interstitial, placement, [callback = std::move(callback)](bool shown) {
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
    if (!hideBanner && !OwnsRemoveAds() && !shellSources().tabBarSuppressesBanners())
        ads().showBanner();
}

void AdManager::HideBanner()
{
    ads().hideBanner();
}

bool AdManager::OwnsRemoveAds() const
{
    return Preferences::instance().getInt(RemoveAdsKey) == 1;
}

void AdManager::RemoveAds()
{
    if (OwnsRemoveAds())
        return;
    HideBanner();
    Preferences::instance().setInt(RemoveAdsKey, 1);
}

} // namespace Pelmora
