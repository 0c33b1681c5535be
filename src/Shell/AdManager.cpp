#include "Shell/AdManager.h"

#include "Core/Popups/PopUpLayer.h"
#include "Engine/FrameLoop.h"
#include "Engine/LongestWait.h"
#include "Engine/Preferences.h"
#include "Engine/Stage.h"
#include "Engine/TapGuard.h"
#include "Engine/View.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Core/VantigoSDK.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Shell/AdCover.h"
#include "Shell/AdSettings.h"
#include "Shell/GameManager.h"
#include "Shell/InFront.h"
#include "Shell/Notices/NoticePopup.h"
#include "Shell/ShellSources.h"
#include "Shell/WorldWatch.h"

#include <QQuickWindow>

#include <algorithm>

namespace Pelmora {

using Vantigo::VGAdType;
using Vantigo::VGMediation;
using Vantigo::VGMediationManager;

namespace {

const QString RemoveAdsKey = QStringLiteral("purchased_remove_ads");
const QString LevelCountKey = QStringLiteral("AdLevelCount"); // words finished since the last interstitial
const QString WatchedAheadKey = QStringLiteral("AdsWatchedAhead");

// TapGuard can't protect an ad, so a player who is tapping where it appears would open it by accident.
bool isTappingAtTheFoot()
{
    constexpr double Foot = 300; // includes a margin for imprecise taps
    if (!Stage::exists())
        return false;
    const Stage &stage = Stage::instance();
    const QRectF foot(0, stage.height() - Foot, Stage::Width, Foot);
    return TapGuard::instance().isTappingIn(stage.layer(Stage::Layer::Toasts)->mapRectToScene(foot));
}

bool isTappingAnywhere()
{
    return Stage::exists() && TapGuard::instance().isTappingIn({{}, Stage::instance().window()->size()});
}

// For changes that move the screen.
Task<> callWhenUntouched(std::function<void()> change)
{
    co_await until([] { return TapGuard::instance().secondsUntouched() >= TapGuard::SecondsToRest; });
    change();
}

// Without the service modules, there are no ads.
bool hasAds()
{
    return VGMediationManager::HasInstance();
}

bool isReady(VGAdType type)
{
    // The player may have bought the removal of ads after this one was loaded.
    if (!hasAds() || Vantigo::VantigoSDK::IsNoAd(type))
        return false;
    const VGMediationManager &ads = VGMediationManager::Instance();
    const bool isThere = type == VGAdType::Rewarded ? ads.CanReward() : ads.IsAdReady(type);
    return isThere && !ads.IsAdShowing(type);
}

using SharedAnswer = std::shared_ptr<AdManager::Answer>; // empty once the answer was given

void answer(const SharedAnswer &callback, bool success)
{
    if (const AdManager::Answer waiting = std::exchange(*callback, {}))
        waiting(success);
}

void noteWatchedAhead(int change)
{
    Preferences &preferences = Preferences::instance();
    preferences.setInt(WatchedAheadKey, preferences.getInt(WatchedAheadKey) + change);
}

bool hasWatchedAhead()
{
    return Preferences::instance().getInt(WatchedAheadKey) > 0;
}

constexpr VGAdType FullScreen[] = {VGAdType::Rewarded, VGAdType::Interstitial}; // one may replace the other

// Lets the player continue without the ad, and cancels it so that it doesn't appear later.
void giveUp(const SharedAnswer &callback)
{
    if (!*callback)
        return;
    for (const VGAdType type : FullScreen)
        VGMediation::Hide(type);
    answer(callback, false);
}

// Stops waiting for an ad that doesn't appear. One that is on the screen ends by itself.
Task<> giveUpAfter(double seconds, SharedAnswer callback)
{
    co_await secondsInFront(seconds);
    const VGMediationManager &ads = VGMediationManager::Instance();
    if (std::ranges::none_of(FullScreen, [&ads](VGAdType type) { return ads.IsAdShowing(type); }))
        giveUp(callback);
}

// If a rewarded ad appears after the game has given up on it, and the player watches it to the end, it counts as the
// next rewarded ad.
SharedAnswer show(VGAdType type, const QString &placement, AdManager::Answer callback)
{
    constexpr double LongestWait = 15;
    constexpr double LongestWaitUnasked = 5; // for an ad that only the game wants
    const auto waiting = std::make_shared<AdManager::Answer>(std::move(callback));
    if (!isReady(type)) {
        answer(waiting, false);
        return waiting;
    }
    startTask(&VGMediationManager::Instance(),
              giveUpAfter(type == VGAdType::Rewarded ? LongestWait : LongestWaitUnasked, waiting));
    VGMediation::Show(type, placement, [type, waiting](bool success) {
        if (!*waiting && success && type == VGAdType::Rewarded)
            noteWatchedAhead(1);
        answer(waiting, success);
    });
    return waiting;
}

// Covers the game until `asked` is destroyed. Returns null if the answer is already there.
AdCover *coverGameFor(QObject *asked)
{
    if (!asked || !Stage::exists())
        return nullptr;
    auto *cover = createView<AdCover>(QStringLiteral("Shell/AdCover"), Stage::instance().layer(Stage::Layer::Loading));
    QObject::connect(asked, &QObject::destroyed, cover, [cover] { destroyItem(cover); });
    return cover;
}

// "Continue" counts immediately, even if an ad follows, so the next tap of a quick finger would open the ad. If the
// finger doesn't rest, the ad waits for the next break.
Task<> showAfterTaps(AdManager::Answer callback, QString placement)
{
    constexpr double LongestWait = 2.5;
    auto covered = std::make_unique<QObject>();
    RestBehind(covered.get());
    coverGameFor(covered.get());
    const auto rests = [] { return !isTappingAnywhere(); };
    co_await until(rests, LongestWait);
    covered.reset();
    if (rests())
        show(VGAdType::Interstitial, placement, std::move(callback));
    else
        callback(false);
}

bool hasHadBreak()
{
    const double sinceLast = VGMediation::TimeSinceLastInterstitial();
    return sinceLast < 0 || sinceLast >= AdSettings::InterstitialPauseSeconds();
}

// Whether paced ads and banners are allowed. On the first day there are none, so that players can get to know the game.
bool mayInterrupt(const AdManager &ads)
{
    return !ads.OwnsRemoveAds() && !shellSources().isFirstDay();
}

} // namespace

bool AdManager::IsRewardedReady() const
{
    return hasWatchedAhead() || isReady(VGAdType::Rewarded);
}

void AdManager::ShowRewarded(Answer callback, const QString &placement)
{
    // The player may have left during the ad, after the usual upload, and continue on another phone.
    callback = [callback = std::move(callback)](bool success) {
        callback(success);
        if (success)
            shellSources().uploadProgress();
    };
    if (hasWatchedAhead()) {
        noteWatchedAhead(-1);
        return callback(true);
    }
    if (!isReady(VGAdType::Rewarded)) {
        showNotice({"UI/video", "no_ad_title", "no_ad_message"});
        return callback(false);
    }
    const QPointer<QObject> asked = new QObject(this); // exists until the answer
    RestBehind(asked);
    const SharedAnswer waiting =
        show(VGAdType::Rewarded, placement, [this, asked, callback = std::move(callback)](bool success) {
            if (asked && success)
                sparePlayer(AdSettings::InterstitialPauseSeconds());
            delete asked;
            callback(success);
        });
    if (const AdCover *cover = coverGameFor(asked))
        connect(cover, &AdCover::abandoned, asked, [waiting] { giveUp(waiting); });
}

void AdManager::SendRvSuggestedEvent(const QString &placement)
{
    Vantigo::VGAnalytics::NewDesignEvent(QStringLiteral("RvSuggested:") + placement);
}

void AdManager::ShowInterstitial(Answer callback, const QString &placement)
{
    if (Preferences::instance().getInt(LevelCountKey) < AdSettings::InterstitialAfterWords() || !mayInterrupt(*this) ||
        FrameLoop::instance().realTime() < m_sparedUntil || !hasAds() || !hasHadBreak())
        return callback(false);
    ShowInterstitialNonConditional(std::move(callback), placement);
}

void AdManager::ShowInterstitialNonConditional(Answer callback, const QString &placement)
{
    if (OwnsRemoveAds())
        return callback(false);
    Answer ended = [callback = std::move(callback)](bool shown) {
        if (shown)
            Preferences::instance().setInt(LevelCountKey, 0);
        callback(shown);
    };
    if (isTappingAnywhere() && isReady(VGAdType::Interstitial))
        startTask(this, showAfterTaps(std::move(ended), placement));
    else
        show(VGAdType::Interstitial, placement, std::move(ended));
}

void AdManager::IncrementLevelCount()
{
    Preferences &preferences = Preferences::instance();
    preferences.setInt(LevelCountKey, preferences.getInt(LevelCountKey) + 1);
}

void AdManager::SpareBuyer()
{
    constexpr double Seconds = 10 * 60;
    sparePlayer(Seconds);
}

void AdManager::sparePlayer(double seconds)
{
    m_sparedUntil = std::max(m_sparedUntil, FrameLoop::instance().realTime() + seconds);
}

AdManager::AdManager()
{
    connect(&PopupEvents::instance(), &PopupEvents::changed, this, &AdManager::makeWayForPopups);
    // New values decide about the next ads. Those that are loading or shown aren't affected, unless there are no more
    // ads.
    keepUpToDate(this, Change::Settings, [this] {
        if (GameManager *game = GameManager::Instance())
            game->InitializeInterstitialRules();
        if (m_isBannerWanted && Vantigo::VantigoSDK::IsNoAd(VGAdType::Banner))
            startTask(this, callWhenUntouched([this] { wantBanner(false); }));
    });
}

void AdManager::ShowBanner()
{
    if (!hasAds() || Vantigo::VantigoSDK::IsNoAd(VGAdType::Banner) || hideBanner || !mayInterrupt(*this) ||
        shellSources().tabBarSuppressesBanners())
        return;
    wantBanner(true);
    if (IsPopupOpen())
        return;
    m_return.stop();
    if (isTappingAtTheFoot())
        m_return = startTask(this, showBannerAgain());
    else
        VGMediation::Show(VGAdType::Banner, {});
}

void AdManager::wantBanner(bool isWanted)
{
    if (std::exchange(m_isBannerWanted, isWanted) != isWanted)
        emit bannerRoomChanged();
}

void AdManager::HideBanner()
{
    wantBanner(false);
    if (hasAds())
        VGMediation::Hide(VGAdType::Banner);
}

void AdManager::makeWayForPopups()
{
    if (!m_isBannerWanted || !hasAds())
        return;
    m_return.stop();
    if (IsPopupOpen())
        VGMediation::Hide(VGAdType::Banner);
    m_return = startTask(this, showBannerAgain());
}

// Waits a moment, because popups often follow each other. Otherwise the banner would appear in between.
Task<> AdManager::showBannerAgain()
{
    co_await realSeconds(0.5);
    if (m_isBannerWanted && !IsPopupOpen())
        ShowBanner();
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
    startTask(this, callWhenUntouched([this] { wantBanner(false); }));
}

void AdManager::StopUnwantedAds()
{
    if (hasAds() && OwnsRemoveAds()) // rewarded ads stay, because players choose to watch them
        Vantigo::VantigoSDK::RemoveAds({VGAdType::Interstitial, VGAdType::Banner, VGAdType::MREC, VGAdType::AppOpen});
}

} // namespace Pelmora
