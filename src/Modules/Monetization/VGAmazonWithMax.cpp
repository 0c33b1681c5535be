/*
 * Requests a bid for an ad before VGMax loads it, and attaches the answer to the ad unit as a
 * local option. The module follows the start of VGMax and takes over its first load through the
 * InitializeAds callback. From there, load decides whether a bid is needed, loadWithBid limits the
 * wait, and takeBid stores the result. A failed or late bid doesn't prevent the ad from loading.
 * The flag m_asksForBids stays false in the editor and without an app id, and ads then load
 * directly.
 */
#include "Modules/Monetization/VGAmazonWithMax.h"

#include "Engine/FrameLoop.h"
#include "Engine/LongestWait.h"
#include "Modules/Monetization/VGMax.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Modules/Tools/CurrentPlatform.h"
#include "Modules/Tools/DeviceInfo.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Services.h"

namespace Vantigo::inline Monetization {

using Pelmora::Platform::Answer;
using Pelmora::Platform::BidRequest;
using Pelmora::Platform::services;

constexpr double LongestWaitForBid = 5; // after that, the ad is loaded without a bid

// --- Settings ---

const VGAmazonIds &VGAmazonSettings::ids() const
{
    const VGPlatform store = currentStore();
    return store == VGPlatform::IOS ? ios : store == VGPlatform::Amazon ? fireOS : android;
}

BidRequest VGAmazonSettings::BannerSlot() const
{
    const QString onTablet = ids().BannerSlotIdForTablet.trimmed();
    // A tablet without a slot of its own gets the phone's slot together with the phone's size, so
    // that the two always match.
    if (DeviceInfo::IsTablet() && !onTablet.isEmpty())
        return {BidRequest::View, onTablet, {728, 90}};
    return {BidRequest::View, ids().BannerSlotId.trimmed(), {320, 50}};
}

// --- Start: after VGMax, whose first load this module takes over ---

VGModule *VGAmazonWithMax::Parent() const
{
    return &VGMediationManager::Instance();
}

void VGAmazonWithMax::InitializeCallbacks()
{
    VGMediationCallbacks &max = VGMax::Instance().Callbacks();
    m_subscriptions = {max.OnInitialized.add(this,
                                             [this](bool isThere) {
                                                 // Without VGMax there are no ads to request bids
                                                 // for, so this module is skipped.
                                                 if (isThere)
                                                     Initialize();
                                                 else
                                                     SkipInitialization();
                                             }),
                       VGMediation::Callbacks().Initialization.add(
                           this,
                           [this] {
                               if (!VGMax::Instance().MustBeInitialized()) // then its OnInitialized is never raised
                                   SkipInitialization();
                           }),
                       VGUserConsent::OnChanged().add(this, [this] { shareConsent(); })};
    // Set before this module starts. As long as m_asksForBids is false, the ads that arrive here
    // are loaded without bids.
    max.InitializeAds = [this] { InitializeAds(); };
}

void VGAmazonWithMax::ClearInitialization()
{
    VGModule::ClearInitialization();
    for (Subscription &subscription : m_subscriptions)
        subscription.end();
    m_subscriptions.clear();
    VGMax::Instance().Callbacks().InitializeAds = {}; // VGMax loads without bids again
}

void VGAmazonWithMax::InitializeModule()
{
    const QString appId = Settings()->ids().AppID.trimmed();
    if (appId.isEmpty())
        return; // the watchdog reports the failure
    // Completes before m_asksForBids is set, so the editor never contacts the bidding service.
    if (CurrentPlatform::Is(Platform::Editor))
        return InitializationComplete(true);
    // Must be set before shareConsent, which does nothing otherwise. The consent is passed on
    // before the service is initialized.
    m_asksForBids = true;
    shareConsent();
    services().bidding->initialize(appId,
                                   {Settings()->useGeoLocation, Settings()->enableTesting, Settings()->enableLogging});
    startTask(this, CheckInitialization());
}

Task<> VGAmazonWithMax::CheckInitialization()
{
    const double end = FrameLoop::instance().time() + 10;
    // Ends when the service is ready or the deadline has passed. The state is then read again, so
    // a service that became ready in the last moment still counts.
    co_await until([end] { return services().bidding->isInitialized() || FrameLoop::instance().time() > end; });
    InitializationComplete(services().bidding->isInitialized());
}

void VGAmazonWithMax::shareConsent() const
{
    // Consent changes before the service is in use are ignored, because InitializeModule passes on
    // the current state.
    if (m_asksForBids)
        services().bidding->setConsent(VGUserConsent::IsFullConsentGiven());
}

// --- Ads ---

struct VGAmazonWithMax::Offer
{
    VGAdType type;
    // With an empty slot, the ad is loaded without a bid.
    BidRequest request;
    bool isRepeated; // ask for a bid before every load, not just the first
    QString started; // log messages; empty ones are skipped
    QString succeeded;
    QString failed;
};

void VGAmazonWithMax::InitializeAds()
{
    Log(QStringLiteral("Initialize Ads"));
    const VGAmazonIds &ids = Settings()->ids();
    const QString video = ids.InterVideoSlotId.trimmed();
    // Banner and MREC are marked as repeated. If InitializeAds runs again, the other two types
    // load without a new bid.
    load({VGAdType::Banner, Settings()->BannerSlot(), true, QStringLiteral("Request Banner: "),
          QStringLiteral("Ad Banner Request - succeeded"), QStringLiteral("Ad Banner Request - error")});
    // A configured video slot takes precedence over the plain interstitial slot.
    if (!video.isEmpty())
        load({VGAdType::Interstitial,
              {BidRequest::Video, video, {320, 480}},
              false,
              QStringLiteral("Request Interstitial Video: "),
              {},
              {}});
    else
        load({VGAdType::Interstitial,
              {BidRequest::Interstitial, ids.InterSlotId.trimmed(), {}},
              false,
              {},
              QStringLiteral("Ad Interstitial Request - succeeded"),
              QStringLiteral("Ad Interstitial Request - error")});
    load({VGAdType::Rewarded,
          {BidRequest::Video, ids.RewardedVideoSlotId.trimmed(), {320, 480}},
          false,
          QStringLiteral("Request Rewarded Video: "),
          QStringLiteral("Ad Rewarded Request - succeded"),
          QStringLiteral("Ad Rewarded Request - error")});
    load({VGAdType::MREC,
          {BidRequest::View, ids.MrecSlotId.trimmed(), {320, 250}},
          true,
          QStringLiteral("Request MREC: "),
          QStringLiteral("Ad MREC Request - succeeded"),
          QStringLiteral("Ad MREC Request - error")});
}

void VGAmazonWithMax::load(const Offer &offer)
{
    VGMediationAd *unit = VGMax::Instance().GetDefaultAdUnit(offer.type);
    if (!unit)
        return;
    // Entries stay in the map after their task has ended, so this means that a bid was requested
    // at some time, not that one is pending.
    const bool hasAsked = m_requests.contains(offer.type);
    if (!m_asksForBids || offer.request.slot.isEmpty() || (hasAsked && !offer.isRepeated))
        return unit->Load();
    // Stops what is left of the previous request, so that it can't load the same ad unit again
    // beside the new one.
    m_requests[offer.type].stop();
    m_bids[offer.type].stop();
    m_requests[offer.type] = startTask(this, loadWithBid(unit->AdUnitId(), offer));
}

Task<> VGAmazonWithMax::loadWithBid(QString unit, Offer offer)
{
    // For a phone banner with the slot "s1", this logs "Request Banner: s1 - 320x50".
    if (!offer.started.isEmpty())
        Log(QStringLiteral("%1%2 - %3x%4")
                .arg(offer.started, offer.request.slot)
                .arg(offer.request.size.width())
                .arg(offer.request.size.height()));
    // The bid runs as a task of its own, so the time limit ends only the wait and a late answer
    // can still be stored. Its handle is kept so that load can stop it.
    const TaskHandle bid = m_bids[offer.type] = startTask(this, takeBid(unit, offer));
    co_await finishedWithin(bid, LongestWaitForBid);
    // The ad unit is looked up again, because a pointer from before the wait may no longer be
    // valid.
    if (VGMediationAd *ad = VGMax::Instance().GetDefaultAdUnit(offer.type))
        ad->Load();
}

// If the bid is late, it counts for the next load.
Task<> VGAmazonWithMax::takeBid(QString unit, Offer offer)
{
    const Answer<QVariant> bid = co_await services().bidding->request(offer.request);
    // A failure is passed on as well, under a different key. If the answer is in time, the option
    // is set before loadWithBid calls Load.
    if (bid)
        services().ads->setLocalOption(unit, QStringLiteral("amazon_ad_response"), bid.value);
    else
        services().ads->setLocalOption(unit, QStringLiteral("amazon_ad_error"), bid.failure.message);
    // The interstitial video has no outcome texts, so its result isn't logged.
    const QString outcome = bid ? offer.succeeded : offer.failed;
    if (!outcome.isEmpty())
        Log(outcome);
}

} // namespace Vantigo::inline Monetization
