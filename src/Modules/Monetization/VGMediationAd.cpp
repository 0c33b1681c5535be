/*
 * Takes one ad unit through its life: Load() asks the ad service for an ad, Show() presents it,
 * and receive() turns each answer of the service into state changes, analytics and events.
 * m_loadedAdInfo describes the ad that was loaded last, m_showingAdInfo the one that was asked to
 * show, so a new load can begin while the old ad still reports. The caller's callback waits in
 * m_callback until answer() uses it up. Two tasks step in when the service stays silent:
 * failAfterTimeout() for loads and hideWhenForgotten() for ads on screen.
 */
#include "Modules/Monetization/VGMediationAd.h"

#include "Engine/Foreground.h"
#include "Engine/FrameLoop.h"
#include "Engine/LongestWait.h"
#include "Modules/Core/VantigoSDK.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Modules/Monetization/VGMediationMeasurement.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Platform/Services.h"

namespace Vantigo::inline Monetization {

using Pelmora::Platform::AdEvent;
using Pelmora::Platform::AdFacts;
using Pelmora::Platform::AdFormat;
using Pelmora::Platform::services;

namespace {

// The number of the format is the position in the table, so the table must keep the order of
// VGAdType. For a format beyond the fifth entry, at() throws std::out_of_range.
AdType analyticsType(VGAdType type)
{
    constexpr std::array types{AdType::Interstitial, AdType::RewardedVideo, AdType::Banner, AdType::MREC,
                               AdType::AppOpen};
    return types.at(size_t(type));
}

VGAdInfo infoOf(const AdFacts &ad)
{
    // Filled by position, so this order must match the fields of VGAdInfo.
    return {
        ad.unit,     ad.format,  ad.network,  ad.networkPlacement, ad.placement.isEmpty() ? "default" : ad.placement,
        ad.creative, ad.dollars, ad.precision};
}

} // namespace

VGMediationAd::VGMediationAd(VGModule &provider, VGMediationCallbacks &events, const VGAdUnit &unit)
    : m_provider(provider), m_events(events), m_unit(unit)
{
    // The manager keeps a plain pointer, which the destructor has to take out again.
    VGMediationManager::Instance().AllAdUnits.push_back(this);
}

VGMediationAd::~VGMediationAd()
{
    // An ad that outlives the manager has no list left to leave.
    if (VGMediationManager::HasInstance())
        std::erase(VGMediationManager::Instance().AllAdUnits, this);
}

// --- Load ---

void VGMediationAd::Load()
{
    if (VantigoSDK::IsNoAd(adType()))
        return m_provider.LogWarning(QStringLiteral("Ad will not load : Ads removed."));
    // The first load is requested even if the service already has an ad ready, because only a load
    // fills m_loadedAdInfo through loaded().
    if (m_isLoading || (m_adIteration > 0 && IsReady()))
        return;
    // Also tells failAfterTimeout() whether its own load is still the current one.
    ++m_adIteration;
    m_loadBegan = FrameLoop::instance().time();
    m_isLoading = true;
    m_provider.Log(QStringLiteral("Loading Ad : %1:%2").arg(nameOf(adType()), AdUnitId()));
    // Drops the facts of the previous ad, so that a failed load isn't logged with them.
    m_loadedAdInfo = {.AdUnitIdentifier = AdUnitId()};
    startTask(this, failAfterTimeout());
    if (VGRemoteConfig::GetBooleanValue(RC_ENABLE_AD_LOAD_REQUEST_TRACKING))
        VGAnalytics::NewDesignEvent(QStringLiteral("AdLoadRequested"), {{QStringLiteral("AdFormat"), nameOf(adType())},
                                                                        {QStringLiteral("AdUnit"), AdUnitId()}});
    // The listeners of OnLoadRequested are inside the block too, so an exception from one of them
    // counts as a failed load.
    try {
        VGMediation::Callbacks().OnLoadRequested.raise(adType(), AdUnitId());
        LoadAd();
    } catch (const std::exception &exception) { // the next unit and the other formats still load
        m_provider.LogError(QStringLiteral("Failed Load Ad : Please Check Ad Unit"));
        m_provider.LogError(QString::fromUtf8(exception.what()));
        m_interrupted = true;
        m_isLoading = false;
        OnAdLoadFailed.raise();
    }
}

void VGMediationAd::LoadAd()
{
    // The cast carries the number over, so both enums must number the formats alike.
    services().ads->load(AdFormat(adType()), AdUnitId());
}

// m_interrupted is shared by all loads, so the timeout of an old load may end during a newer one.
Task<> VGMediationAd::failAfterTimeout()
{
    // With a unit timeout of 10, OnAdLoadFailed is raised after 10 seconds, but m_isLoading stays
    // true and Load() does nothing meanwhile. If there is still no answer after 130 seconds, the
    // load is given up and OnAdLoadFailed is raised again. With a timeout of 0 there is only the
    // second step, after 120 seconds.
    constexpr double LongestLoad = 120; // after that, the service seems to have lost the request, and is asked again
    const int load = m_adIteration;
    m_interrupted = false;
    if (m_unit.timeout > 0) {
        co_await seconds(m_unit.timeout);
        if (m_interrupted)
            co_return;
        m_provider.Log(QStringLiteral("Timeout reached for %1 ad unit %2").arg(nameOf(adType()), AdUnitId()));
        OnAdLoadFailed.raise();
    }
    co_await seconds(LongestLoad);
    // An answer clears m_isLoading, and a newer load has a higher number. In both cases this load
    // is over.
    if (!m_isLoading || m_adIteration != load)
        co_return;
    m_isLoading = false;
    OnAdLoadFailed.raise();
}

void VGMediationAd::SendLoadingTimeEvent() const
{
    SendLoadingTimeEvent(QStringLiteral("AdLoadingTime"), m_timeToLoad);
}

// Describes the ad by m_loadedAdInfo, so it has to be called before the next Load() clears that.
void VGMediationAd::SendLoadingTimeEvent(const QString &eventID, float timeToLoad) const
{
    VGAnalytics::NewDesignEvent(eventID, {{QStringLiteral("type"), m_loadedAdInfo.AdFormat},
                                          {QStringLiteral("placement"), m_loadedAdInfo.Placement},
                                          {QStringLiteral("network"), m_loadedAdInfo.NetworkName},
                                          {QStringLiteral("unitId"), m_loadedAdInfo.AdUnitIdentifier},
                                          {QStringLiteral("time"), timeToLoad},
                                          {QStringLiteral("loadIteration"), m_adIteration}});
}

// --- Show ---

bool VGMediationAd::IsReady() const
{
    return services().ads->isReady(AdUnitId());
}

void VGMediationAd::Show(const QString &placement, const AdCallback &callback)
{
    if (VantigoSDK::IsNoAd(adType()))
        return m_provider.LogWarning(nameOf(adType()) + QStringLiteral("Ad will not show : Ads removed."));
    // The callback isn't stored here, so the caller gets no answer from this attempt.
    if (!IsReady() && !m_isLoading) {
        if (adType() == VGAdType::Rewarded)
            VGAnalytics::NewDesignEvent(QStringLiteral("RewardedNoAd%1:NoAdReady").arg(placement));
        Load();
        return m_provider.Log(QStringLiteral("Ad is not ready : ") + nameOf(adType()));
    }
    if (VGMediationManager::Instance().IsAdShowing(adType()))
        return m_provider.Log(adType() == VGAdType::Banner
                                  ? QStringLiteral("Banner is already showing !")
                                  : QStringLiteral("Ad is already showing : ") + nameOf(adType()));
    answer(false); // for the previous caller, whose ad wasn't shown
    m_callback = callback;
    // A copy, because the next Load() resets m_loadedAdInfo while this ad may still report clicks
    // or its end.
    m_showingAdInfo = m_loadedAdInfo;
    m_showingAdInfo.Placement = placement.isEmpty() ? QStringLiteral("default") : placement;
    m_provider.Log(QStringLiteral("Show Ad requested : %1 : %2").arg(nameOf(adType()), m_showingAdInfo.Placement));
    ShowAd();
}

void VGMediationAd::ShowAd()
{
    const bool isRewarded = adType() == VGAdType::Rewarded;
    const QString &placement = m_showingAdInfo.Placement;
    try {
        services().ads->show(AdUnitId(), placement);
    } catch (const std::exception &exception) {
        const QString what = isRewarded ? QStringLiteral("RewardedError") + placement : QStringLiteral("Error");
        VGAnalytics::NewDesignEvent(what + QStringLiteral(":UserQuitBeforeEndingAd"));
        m_provider.LogError(QString::fromUtf8(exception.what()));
        answer(false); // the caller continues without the ad
        // Passed on, so that the caller of Show() learns of the failure too, after its callback
        // was told false.
        throw;
    }
    // Means that the service took the request. Whether the reward was earned is only known in
    // closed().
    if (isRewarded)
        VGAnalytics::NewDesignEvent(QStringLiteral("Rewarded%1:succeeded").arg(placement));
}

// Treats the ad as closed. If its reward hasn't been reported yet, keeps the callback, because the service may still
// report it later.
void VGMediationAd::Hide()
{
    if (!m_isShowing)
        return;
    // Taken before closed(), which empties m_callback and answers false. If the service then
    // reports Rewarded and Hidden, the kept callback is called again, with true.
    const AdCallback asked = adType() == VGAdType::Rewarded && !m_hasBeenRewarded ? m_callback : AdCallback();
    closed();
    // A callback found here was set while closed() ran and belongs to a newer request, so it
    // stays.
    if (!m_callback)
        m_callback = asked;
}

// Treats the ad as closed if the player is back in the game, but the service hasn't reported its end.
Task<> VGMediationAd::hideWhenForgotten()
{
    constexpr double LongestAd = 180; // for ads that don't take the game out of the foreground
    constexpr double LongestDelay = 3;
    // An ad that covers the game for 40 seconds is treated as closed after another 3 in front. One
    // that never takes the game out of the foreground gets 180 seconds and then those 3.
    co_await until([] { return !isInFront(); }, LongestAd);
    co_await secondsInFront(LongestDelay);
    // Names the class to skip overrides of Hide() in derived formats.
    VGMediationAd::Hide();
}

// --- What the service tells ---

void VGMediationAd::receive(const AdEvent &event)
{
    // These events are described by m_showingAdInfo, which is empty until Show() or paid() fills
    // it. Paid isn't among them, since it brings its own facts.
    const bool isOfShownAd = event.kind == AdEvent::Clicked || event.kind == AdEvent::Rewarded ||
                             event.kind == AdEvent::Hidden || event.kind == AdEvent::DisplayFailed;
    if (isOfShownAd && m_showingAdInfo.AdUnitIdentifier.isEmpty())
        return; // no ad was shown
    switch (event.kind) {
    case AdEvent::Loaded:
        return loaded(event.ad);
    case AdEvent::LoadFailed:
        logReason(event);
        return loadFailed();
    case AdEvent::Displayed:
        return displayed();
    case AdEvent::DisplayFailed:
        logReason(event);
        return displayFailed();
    case AdEvent::Paid:
        return paid(infoOf(event.ad));
    case AdEvent::Clicked:
        log(QStringLiteral("Ad Clicked: "), m_showingAdInfo);
        return tell(AdAction::Clicked, m_showingAdInfo, &VGAdEvents::OnClicked);
    case AdEvent::Rewarded:
        return rewarded();
    case AdEvent::Hidden:
        return closed();
    }
}

void VGMediationAd::logReason(const AdEvent &event) const
{
    if (!event.error.message.isEmpty())
        m_provider.LogWarning(event.error.message);
}

void VGMediationAd::loaded(const AdFacts &ad)
{
    // Keeps failAfterTimeout() from reporting this load as failed.
    m_interrupted = true;
    m_isLoading = false;
    m_timeToLoad = float(FrameLoop::instance().time() - m_loadBegan);
    m_loadedAdInfo = infoOf(ad);
    // The ad isn't tied to a placement yet. Show() sets the one that was asked for.
    m_loadedAdInfo.Placement = QStringLiteral("default");
    log(QStringLiteral("Ad Loaded: "), m_loadedAdInfo);
    onLoaded();
    tell(AdAction::Loaded, m_loadedAdInfo, &VGAdEvents::OnLoaded);
    if (adType() == VGAdType::Banner)
        raise(&VGAdEvents::OnDisplayed, m_loadedAdInfo);
    // Sends the latency given by the service. The time measured here, m_timeToLoad, goes out
    // through the overload without arguments.
    SendLoadingTimeEvent(QStringLiteral("MaxAdLoadingTime"), float(ad.latency));
    OnAdLoaded.raise(*this);
}

void VGMediationAd::loadFailed()
{
    m_interrupted = true;
    // Cleared before the events below, so that a listener that calls Load() isn't turned away.
    m_isLoading = false;
    log(QStringLiteral("Ad Failed to load: "), m_loadedAdInfo);
    onLoadFailed();
    VGAnalytics::NewAdEvent(AdAction::FailedShow, analyticsType(adType()), QStringLiteral("Max"),
                            QStringLiteral("fail_load"));
    m_events.of(adType()).OnFailedToLoad.raise();
    VGMediation::Callbacks().of(adType()).OnFailedToLoad.raise();
    OnAdLoadFailed.raise();
}

void VGMediationAd::displayed()
{
    m_isShowing = true;
    // A reward belongs to one ad only. Without this, closed() would report success for the next
    // one as well.
    m_hasBeenRewarded = false;
    log(QStringLiteral("Ad Displayed: "), m_showingAdInfo);
    onDisplayed();
    tell(AdAction::Show, m_showingAdInfo, &VGAdEvents::OnDisplayed);
    // These formats succeed by being seen. Interstitials and rewarded ads are answered in
    // closed().
    if (adType() == VGAdType::AppOpen || adType() == VGAdType::MREC)
        answer(true);
    // Banners and rectangles may stay for as long as the game wants, so only full-screen ads are
    // watched.
    if (adType() != VGAdType::Banner && adType() != VGAdType::MREC)
        m_hiding = startTask(this, hideWhenForgotten());
}

void VGMediationAd::paid(const VGAdInfo &ad)
{
    // The facts from the service replace m_showingAdInfo, but the placement given to Show() is
    // kept for the later events.
    const QString placement = m_showingAdInfo.Placement;
    m_showingAdInfo = ad;
    m_showingAdInfo.Placement = placement;
    log(QStringLiteral("Ad Impression validated: "), m_showingAdInfo);
    try {
        VGMediationLtvTracker::SaveImpressionRevenue(ad);
    } catch (const std::exception &exception) { // a damaged total must not stop the events below
        m_provider.LogError(QString::fromUtf8(exception.what()));
    }
    VGMediationImpressionCounter::IncrementCount(adType());
    VGAnalytics::NewAdEvent(AdAction::Impression, analyticsType(adType()), ad.NetworkName, placement);
    m_events.of(adType()).OnImpression.raise(AdUnitId(), m_showingAdInfo);
    VGMediation::Callbacks().of(adType()).OnImpression.raise(AdUnitId(), m_showingAdInfo);
}

void VGMediationAd::rewarded()
{
    VGMediationManager::Instance().TriggerRewardEvent(m_showingAdInfo, AdType::RewardedVideo);
    m_events.OnRewardReceived.raise(m_showingAdInfo);
    // Only remembered here. The caller hears of it in closed(), when the ad is gone.
    m_hasBeenRewarded = true;
}

void VGMediationAd::closed()
{
    // Otherwise the task could later close an ad that is shown after this one.
    m_hiding.stop();
    m_isShowing = false;
    log(QStringLiteral("Ad Closed: "), m_showingAdInfo);
    tell(AdAction::Dismissed, m_showingAdInfo, &VGAdEvents::OnClosed);
    // An interstitial succeeds by being closed, a rewarded ad only if its reward was reported
    // before.
    answer(adType() == VGAdType::Interstitial || m_hasBeenRewarded);
    OnAdClosed.raise();
}

void VGMediationAd::displayFailed()
{
    // Asks for a replacement first. The lines below still describe the failed ad, because Load()
    // leaves m_showingAdInfo alone.
    Load();
    log(QStringLiteral("Ad Failed to display: "), m_showingAdInfo);
    onDisplayFailed();
    if (adType() != VGAdType::Banner)
        tell(AdAction::FailedShow, m_showingAdInfo, &VGAdEvents::OnFailedToDisplay);
    answer(false);
    OnAdDisplayFailed.raise();
}

// Does nothing if no callback is stored, so an app-open ad that was answered when displayed isn't
// answered again when closed.
void VGMediationAd::answer(bool success)
{
    if (const AdCallback callback = std::exchange(m_callback, {})) // the callback may show the next ad
        callback(success);
}

void VGMediationAd::tell(AdAction action, const VGAdInfo &ad, InfoEvent event)
{
    VGAnalytics::NewAdEvent(action, analyticsType(adType()), ad.NetworkName, ad.Placement);
    // Listeners get OnDisplayed of a banner from loaded(), so raising it here would tell them
    // twice. Analytics still records the action.
    const bool isForAnalyticsOnly = adType() == VGAdType::Banner
                                        ? event == &VGAdEvents::OnDisplayed || event == &VGAdEvents::OnClosed
                                        : adType() == VGAdType::MREC && event == &VGAdEvents::OnFailedToDisplay;
    if (!isForAnalyticsOnly)
        raise(event, ad);
}

// `event` points to a member of VGAdEvents, so one function serves each event that carries a
// VGAdInfo.
void VGMediationAd::raise(InfoEvent event, const VGAdInfo &ad)
{
    (m_events.of(adType()).*event).raise(ad);
    (VGMediation::Callbacks().of(adType()).*event).raise(ad);
}

void VGMediationAd::log(const QString &what, const VGAdInfo &ad) const
{
    m_provider.Log(QStringLiteral("%1%2 (%3-%4)").arg(what, nameOf(adType()), ad.Placement, AdUnitId()));
}

} // namespace Vantigo::inline Monetization
