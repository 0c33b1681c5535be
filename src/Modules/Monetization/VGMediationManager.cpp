/*
 * Passes ad requests from the game to the subscribers of the mediation callbacks, and answers
 * questions about readiness by asking the registered ad units. The static facade functions forward
 * to the single manager instance. InitializeCallbacks subscribes to the events that maintain the
 * shared state: the time of the last interstitial or app-open ad, whether an app-open ad has
 * answered, and the interstitials that still owe a reward. A rewarded request may be served by an
 * interstitial, in which case the reward follows when that ad closes.
 */
#include "Modules/Monetization/VGMediationManager.h"

#include "Engine/FrameLoop.h"
#include "Modules/Core/VGCore.h"
#include "Modules/Monetization/VGMax.h"
#include "Modules/Monetization/VGMediationAd.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/UserConsent/VGUserConsent.h"

#include <algorithm>

namespace Vantigo::inline Monetization {

namespace {

const QString Backfill = QStringLiteral("vg_enable_int_backfill_for_rv");
// Affects only the analytics event sent after a replacement, not the replacement itself.
const QString BackfillTracking = QStringLiteral("vg_enable_int_backfill_for_rv_tracking");

} // namespace

// --- The facade ---

VGAdEvents &VGMediationCallbacks::of(VGAdType type)
{
    // The order must match the numeric values of VGAdType, because the type is the index. A value
    // beyond the sixth entry makes at() throw std::out_of_range.
    const std::array formats{&Interstitial, &Rewarded, &Banner, &Mrec, &AppOpen, &Crosspromo};
    return *formats.at(size_t(type));
}

void VGMediationCallbacks::Clear()
{
    VGModuleCallbacks::Clear();
    for (VGAdEvents *events : {&Interstitial, &Rewarded, &Banner, &Mrec, &AppOpen, &Crosspromo}) {
        // The braced list needs pointers of a single type, so an event with another signature has
        // to be cleared outside this loop.
        for (auto *event : {&events->OnLoaded, &events->OnDisplayed, &events->OnFailedToDisplay, &events->OnClicked,
                            &events->OnClosed})
            event->clear();
        events->OnFailedToLoad.clear();
        events->OnImpression.clear();
    }
    OnRewardReceived.clear();
    OnLoadRequested.clear();
    ShowAd.clear();
    HideAd.clear();
    ManualInitializeAds.clear();
    InitializeAds = {};
}

VGMediationCallbacks &VGMediation::Callbacks()
{
    return VGMediationManager::Instance().Callbacks();
}

bool VGMediation::IsAdReady(VGAdType type)
{
    return VGMediationManager::Instance().IsAdReady(type);
}

void VGMediation::Show(VGAdType type, const QString &placement, const AdCallback &callback)
{
    VGMediationManager::Instance().Show(type, placement, callback);
}

void VGMediation::Hide(VGAdType type)
{
    VGMediationManager::Instance().Hide(type);
}

void VGMediation::ForceInitializeAds()
{
    // Only raises the event; starting the ads is up to its subscribers. The manager also calls
    // this when removed ads are restored.
    Callbacks().ManualInitializeAds.raise();
}

double VGMediation::TimeSinceLastInterstitial()
{
    return VGMediationManager::Instance().TimeSinceLastInterstitial();
}

void VGMediation::AddAppOpenCondition(std::function<bool()> condition)
{
    VGMediationManager::Instance().AddAppOpenCondition(std::move(condition));
}

// --- The module ---

VGModule *VGMediationManager::Parent() const
{
    return &VGCore::Instance();
}

void VGMediationManager::InitializeCallbacks()
{
    VGRemoteConfig::AddDefaultValues({{RC_APPOPEN_FREQ, 0},
                                      {RC_APPOPEN_CD, 10},
                                      {RC_APPOPEN_FIRST_SESSION, 1},
                                      {RC_APPOPEN_COLD_START, 1},
                                      {RC_ENABLE_AD_LOAD_REQUEST_TRACKING, false},
                                      {Backfill, false},
                                      {BackfillTracking, true}});
    // Both formats set the same clock, so an app-open ad also counts as the last interstitial for
    // whoever asks for the time since then.
    for (const VGAdType type : {VGAdType::Interstitial, VGAdType::AppOpen})
        Callbacks().of(type).OnDisplayed.add(
            this, [this](const VGAdInfo &) { m_lastInterstitial = FrameLoop::instance().time(); });
    // A loaded ad and a failed one both end the wait at the start. The flag is not reset, so
    // IsOpeningAdDue stays false afterwards.
    Callbacks().AppOpen.OnLoaded.add(this, [this](const VGAdInfo &) { m_hasAppOpenAnswered = true; });
    Callbacks().AppOpen.OnFailedToLoad.add(this, [this] { m_hasAppOpenAnswered = true; });
    // Game time doesn't run while the game is in the background, so don't count that time.
    connect(&FrameLoop::instance(), &FrameLoop::paused, this,
            [this] { m_pausedAt = m_pausedAt.value_or(FrameLoop::instance().time()); });
    connect(&FrameLoop::instance(), &FrameLoop::resumed, this, [this] {
        // Moves the last ad forward by the length of the pause. With an ad at 100, a pause at 130
        // and a return at 190, it becomes 160, so 30 seconds have passed, just as before the
        // pause. The value -1 must stay untouched, because it means that there was no ad yet.
        if (m_pausedAt && m_lastInterstitial >= 0)
            m_lastInterstitial += FrameLoop::instance().time() - *m_pausedAt;
        m_pausedAt.reset();
    });
    Callbacks().Interstitial.OnClosed.add(this, [this](const VGAdInfo &) {
        // The member is emptied before the first reward is raised. A handler that shows another ad
        // then adds to a new list instead of changing the one in this loop.
        for (const VGAdInfo &ad : std::exchange(m_backfilled, {}))
            TriggerRewardEvent(ad, AdType::Interstitial);
    });
    // An interstitial that never appeared earns no reward. Without this, the next one to close
    // would pay for it.
    Callbacks().Interstitial.OnFailedToDisplay.add(this, [this](const VGAdInfo &) { m_backfilled.clear(); });
    startOn(VGUserConsent::OnComplete());
    VantigoSDK::Callbacks().OnAdsRemoved.add(this, [this] { Hide(VGAdType::Banner); });
    VantigoSDK::Callbacks().OnAdsRestored.add(this, [] { VGMediation::ForceInitializeAds(); });
}

bool VGMediationManager::IsAdReady(VGAdType type) const
{
    // False as well if no unit of this type is registered.
    return std::ranges::any_of(AllAdUnits,
                               [=](const VGMediationAd *ad) { return ad->adType() == type && ad->IsReady(); });
}

bool VGMediationManager::IsAdShowing(VGAdType type) const
{
    return std::ranges::any_of(AllAdUnits,
                               [=](const VGMediationAd *ad) { return ad->adType() == type && ad->IsShowing(); });
}

// Errors of a provider must not interrupt the game.
void VGMediationManager::guard(const char *what, VGAdType type, const std::function<void()> &request)
{
    // A std::exception ends here with a log entry, so the caller isn't told that its request
    // failed.
    try {
        request();
    } catch (const std::exception &exception) {
        LogCritical(QStringLiteral("An exception was raised while %1 %2 Ad :%3")
                        .arg(QLatin1String(what), nameOf(type), QString::fromUtf8(exception.what())));
    }
}

void VGMediationManager::Show(VGAdType type, const QString &placement, const AdCallback &callback)
{
    guard("Showing", type, [&] {
        // If backfillReward returns true, it has already raised ShowAd for an interstitial.
        // Raising it again would request a second ad.
        if (type != VGAdType::Rewarded || !backfillReward(placement, callback))
            Callbacks().ShowAd.raise(type, placement, callback);
    });
}

void VGMediationManager::Hide(VGAdType type)
{
    guard("Closing", type, [&] { Callbacks().HideAd.raise(type); });
}

double VGMediationManager::TimeSinceLastInterstitial() const
{
    // The result -1 means that no ad was shown yet, so compare it with a cool-down only after
    // checking for that.
    return m_lastInterstitial < 0 ? -1 : FrameLoop::instance().time() - m_lastInterstitial;
}

bool VGMediationManager::MatchAppOpenCondition() const
{
    // Unlike all_of, count_if doesn't stop at the first false. If three conditions return true,
    // false and true, the count is 2 instead of 3 and the result is false. An empty list also
    // gives false.
    return !m_appOpenConditions.empty() && std::ranges::count_if(m_appOpenConditions, [](const auto &condition) {
                                               return condition();
                                           }) == std::ssize(m_appOpenConditions);
}

bool VGMediationManager::IsOpeningAdDue() const
{
    if (!m_isOpening || m_hasAppOpenAnswered || VantigoSDK::IsNoAd(VGAdType::AppOpen))
        return false;
    // Once there are conditions, they alone decide, and the estimate below is skipped.
    if (!m_appOpenConditions.empty())
        return MatchAppOpenCondition();
    // The conditions are only added once the consent is known. Before that, the remote values decide.
    const bool willStart = Status() == InitializationStatus::NOT_INITIALIZED &&
                           VGCore::Instance().Status() != InitializationStatus::COMPLETED && MustBeInitialized() &&
                           VGMax::HasInstance() && VGMax::Instance().MustBeInitialized();
    // The first session never gets an opening ad by this estimate: the default of 1 becomes max(2,
    // 1) = 2. A remote value of 5 postpones the ad to the fifth session.
    const int firstSession = std::max(2, VGRemoteConfig::GetIntValue(RC_APPOPEN_FIRST_SESSION));
    // With the default frequency of 0 this is false, so the opening doesn't wait for an ad that
    // won't come.
    return willStart && VGRemoteConfig::GetIntValue(RC_APPOPEN_FREQ) != 0 &&
           VGRemoteConfig::GetBooleanValue(RC_APPOPEN_COLD_START) && VantigoSDK::CurrentSessionNumber() >= firstSession;
}

void VGMediationManager::TriggerRewardEvent(const VGAdInfo &ad, AdType type)
{
    Log(QStringLiteral("Reward Received for %1 - %2").arg(ad.AdUnitIdentifier, ad.Placement));
    // The type is the format that was really shown, so a replaced rewarded ad is reported as an
    // interstitial.
    VGAnalytics::NewAdEvent(AdAction::RewardReceived, type, ad.NetworkName, ad.Placement);
    Callbacks().OnRewardReceived.raise(ad);
}

// --- Interstitials instead of rewarded ads, if they earn more ---

const VGMediationAd *VGMediationManager::GetAdWithMaxRevenue(VGAdType type) const
{
    const VGMediationAd *best = nullptr;
    for (const VGMediationAd *ad : AllAdUnits) {
        // The strict comparison keeps the first unit on a tie: revenues of 0.02, 0.05 and 0.05
        // select the second unit. The result is null if no unit has this type, and readiness has
        // to be checked separately.
        if (ad->adType() == type && (!best || ad->LoadedAdInfo().Revenue > best->LoadedAdInfo().Revenue))
            best = ad;
    }
    return best;
}

bool VGMediationManager::canBackfill() const
{
    // backfillReward dereferences the best unit of both formats without a check and relies on
    // this: a rewarded unit is required directly, and a ready interstitial proves that an
    // interstitial unit exists.
    return VGRemoteConfig::GetBooleanValue(Backfill) && GetAdWithMaxRevenue(VGAdType::Rewarded) &&
           IsAdReady(VGAdType::Interstitial) && !VantigoSDK::IsNoAd(VGAdType::Interstitial);
}

bool VGMediationManager::CanReward() const
{
    return IsAdReady(VGAdType::Rewarded) || canBackfill();
}

bool VGMediationManager::backfillReward(const QString &placement, const AdCallback &callback)
{
    if (!canBackfill())
        return false;
    // Both are copies, so the event below reports the ads that were compared, even if showing one
    // changes its unit.
    const VGAdInfo shown = GetAdWithMaxRevenue(VGAdType::Interstitial)->LoadedAdInfo();
    const VGAdInfo wanted = GetAdWithMaxRevenue(VGAdType::Rewarded)->LoadedAdInfo();
    // The rewarded ad wins a tie, but only when it is ready. Against a rewarded ad worth 0.02, an
    // interstitial worth 0.03 is shown in any case, and one worth 0.01 only if the rewarded ad
    // isn't ready.
    if (wanted.Revenue >= shown.Revenue && IsAdReady(VGAdType::Rewarded))
        return false;

    Callbacks().ShowAd.raise(VGAdType::Interstitial, placement, callback);
    m_backfilled.push_back(shown);
    if (VGRemoteConfig::GetBooleanValue(BackfillTracking))
        VGAnalytics::NewDesignEvent(QStringLiteral("AdBackfilledImpressionEvent"),
                                    {{QStringLiteral("AdPlacement"), placement},
                                     {QStringLiteral("AdType"), shown.AdFormat},
                                     {QStringLiteral("AdUnitId"), shown.AdUnitIdentifier},
                                     {QStringLiteral("AdNetwork"), shown.NetworkName},
                                     {QStringLiteral("AdRevenue"), shown.Revenue},
                                     {QStringLiteral("OriginalAdType"), wanted.AdFormat},
                                     {QStringLiteral("OriginalAdUnitId"), wanted.AdUnitIdentifier},
                                     {QStringLiteral("OriginalAdNetwork"), wanted.NetworkName},
                                     {QStringLiteral("OriginalAdRevenue"), wanted.Revenue}});
    return true;
}

} // namespace Vantigo::inline Monetization
