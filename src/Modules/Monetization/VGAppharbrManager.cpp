/*
 * Has an ad-quality service watch the ads: it starts the service with the module's settings and
 * remote values, logs its reports and asks for new ads when a blocked one needs replacing. OnAwake
 * registers the remote defaults and InitializeCallbacks sets the handlers; events from remote
 * configuration or the parent module then lead through startOnce to InitializeModule. The service
 * answers in serviceStarted, which reports the result. Watching stops later if the module is
 * switched off remotely or interstitials are no longer wanted.
 */
#include "Modules/Monetization/VGAppharbrManager.h"

#include "Modules/Base/Switches.h"
#include "Modules/Core/VantigoSDK.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/Tools/Conversions.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Services.h"

namespace Vantigo::inline Monetization {

using Pelmora::Platform::AdIncident;
using Pelmora::Platform::AdQuality;
using Pelmora::Platform::services;
using Pelmora::Platform::WatchedView;

namespace {

// OnAwake has a default for each of these keys, of the type that its getter reads. A new key needs
// one there too.
const QString ManualLimits = QStringLiteral("vg_ah_manual_time_limit_enabled");
const QString InterstitialLimit = QStringLiteral("vg_ah_int_time_limit");
const QString RewardedLimit = QStringLiteral("vg_ah_rv_time_limit");
const QString Debug = QStringLiteral("vg_ah_debug_enabled");
const QString DebugDomains = QStringLiteral("vg_ah_debug_block_domains");
const QString MuteAds = QStringLiteral("vg_ah_mute_ad");
const QString FullScreenLimit = QStringLiteral("vg_ah_limit_fullscreen_ads_in_seconds");
const QString WatchInterstitials = QStringLiteral("vg_ah_watch_int");
const QString WatchRewarded = QStringLiteral("vg_ah_watch_rv");
const QString WatchBanners = QStringLiteral("vg_ah_watch_bn");
const QString WatchRectangles = QStringLiteral("vg_ah_watch_mrec");

AdQuality &adQuality()
{
    return *services().adQuality;
}

QString nameOf(VGAdPosition position)
{
    // Must keep the order of VGAdPosition's numbers: 7 gives BottomCenter. A number outside 0 to 8
    // gives an empty string, because value() checks the range.
    static const QStringList names{"TopLeft",     "TopCenter",  "TopRight",     "Centered",   "CenterLeft",
                                   "CenterRight", "BottomLeft", "BottomCenter", "BottomRight"};
    return names.value(int(position));
}

std::optional<QList<WatchedView>> viewsOf(const std::optional<QStringList> &units, VGAdPosition position)
{
    // No list stays no list instead of turning into an empty one, so views keep the same
    // distinction as the full-screen units, which are passed on directly.
    if (!units)
        return {};
    QList<WatchedView> views;
    for (const QString &unit : *units)
        views.append({.unit = unit, .position = nameOf(position)});
    return views;
}

QString PrintIncidentDetails(const AdIncident &incident)
{
    // This form of arg() fills all places in one pass, so a text such as "%2" inside an incident's
    // data stays as it is.
    QString text = QStringLiteral("\nResult = %1\nAd type = %2\nNetwork = %3\nUnit ID = %4\nCreative ID = %5"
                                  "\nShould load new ad : %6")
                       .arg(incident.result, incident.format, incident.network, incident.unit, incident.creative,
                            toText(incident.needsNewAd));
    // A section without reasons is left out along with its title. Otherwise the first reason
    // stands on the title's line and the others each get their own.
    for (const auto &[title, reasons] : {std::pair("\nBlock Reasons : ", incident.blockReasons),
                                         std::pair("\nReport Reasons : ", incident.reportReasons)}) {
        if (!reasons.isEmpty())
            text += QLatin1String(title) + reasons.join(u'\n') + u'\n';
    }
    return text;
}

} // namespace

VGModule *VGAppharbrManager::Parent() const
{
    return &VGMediationManager::Instance();
}

void VGAppharbrManager::InitializeCallbacks()
{
    // Set before the subscriptions below, because those events can start the service, which
    // answers through these handlers.
    adQuality().onStarted = [this](const QString &error) { serviceStarted(error); };
    adQuality().onBlocked = [this](const AdIncident &incident) { AdBlockedEvent(incident); };
    adQuality().onIncident = [this](const AdIncident &incident) {
        LogCritical(QStringLiteral("Ad incident event :") + PrintIncidentDetails(incident));
    };
    adQuality().onAnalysed = [this](const AdIncident &incident) {
        Log(QStringLiteral("Analyzed event : ") + PrintIncidentDetails(incident));
    };
    // The ads may have started this module before the remote values arrived. After a stop,
    // startOnce does nothing, since the status is no longer NOT_INITIALIZED.
    const auto valuesKnown = [this](bool) {
        if (IsInitialized() && isSwitchedOff(*this)) // the publisher's answer came after the start
            adQuality().stopWatching();
        startOnce();
    };
    // If remote configuration is switched off, its event is never raised. Then this module starts with the ads.
    m_starts = {VGRemoteConfig::Callbacks().OnInitialized.add(this, valuesKnown),
                Parent()->Callbacks().Initialization.add(this, [this] { startOnce(); }),
                VantigoSDK::Callbacks().OnAdsRemoved.add(this, [this] {
                    // Before the start there is nothing to stop; InitializeModule asks isWanted
                    // itself.
                    if (IsInitialized() && !isWanted())
                        adQuality().stopWatching();
                })};
}

void VGAppharbrManager::ClearInitialization()
{
    // The handlers hold a bare pointer to this module, so the service must not keep them.
    adQuality().onStarted = {};
    adQuality().onBlocked = {};
    adQuality().onIncident = {};
    adQuality().onAnalysed = {};
    for (Subscription &start : m_starts)
        start.end();
    m_starts.clear();
}

void VGAppharbrManager::OnAwake()
{
    const QString none = QStringLiteral("");
    VGRemoteConfig::AddDefaultValues({{ManualLimits, false},
                                      {InterstitialLimit, 0},
                                      {RewardedLimit, 0},
                                      {Debug, false},
                                      {DebugDomains, none},
                                      {MuteAds, false},
                                      {FullScreenLimit, 0},
                                      {WatchInterstitials, none},
                                      {WatchRewarded, none},
                                      {WatchBanners, none},
                                      {WatchRectangles, none}});
}

// --- Start ---

// The service gets data about the phone, so it waits for the player's consent, like the ads.
void VGAppharbrManager::startOnce()
{
    // Several events lead here, in any order, and the status check lets only the first successful
    // call start the module. A call that comes while the player is being asked is dropped, not
    // queued.
    if (Status() == InitializationStatus::NOT_INITIALIZED && !VGUserConsent::IsAsking() && !isSwitchedOff(*Parent()))
        Initialize();
}

// Not needed for players who have bought the removal of interstitials.
bool VGAppharbrManager::isWanted()
{
    return !VantigoSDK::IsNoAd(VGAdType::Interstitial);
}

void VGAppharbrManager::InitializeModule()
{
    // Reports success without starting the service, so the module counts as ready but no ads are
    // checked.
    if (!isWanted())
        return InitializationComplete(true);
    // The interstitial and rewarded limits need this switch: a remote limit of 30 is passed as 0
    // while it is off. The general full-screen limit doesn't depend on it.
    const bool hasManualLimits = VGRemoteConfig::GetBooleanValue(ManualLimits);
    const VGMediationSettings &ads = *VGMediationManager::Instance().Settings();
    // The remote values are read once, here, so later changes to them are not passed on. This call
    // only begins the start; the module is complete when onStarted calls serviceStarted.
    adQuality().start(Settings()->MediationSdk,
                      {.androidKey = Settings()->AndroidApiKey,
                       .iosKey = Settings()->iOSApiKey,
                       .isDebug = VGRemoteConfig::GetBooleanValue(Debug),
                       .blockedDomains = listOf(DebugDomains, QStringLiteral("Debug block domain: ")),
                       .mutesAds = VGRemoteConfig::GetBooleanValue(MuteAds),
                       .fullScreenLimit = VGRemoteConfig::GetIntValue(FullScreenLimit),
                       .interstitialLimit = hasManualLimits ? VGRemoteConfig::GetIntValue(InterstitialLimit) : 0,
                       .rewardedLimit = hasManualLimits ? VGRemoteConfig::GetIntValue(RewardedLimit) : 0,
                       .banners = viewsOf(GetAdUnitsIds(WatchBanners), ads.BannerPosition),
                       .rectangles = viewsOf(GetAdUnitsIds(WatchRectangles), ads.MrecPosition),
                       .interstitials = GetAdUnitsIds(WatchInterstitials),
                       .rewarded = GetAdUnitsIds(WatchRewarded)});
    logConfiguration();
}

// Splits a remote value at its colons and logs each part. Returns nothing if the value is empty.
std::optional<QStringList> VGAppharbrManager::listOf(const QString &key, const QString &description) const
{
    const QString text = VGRemoteConfig::GetStringValue(key);
    if (text.isEmpty())
        return {};
    // "a:b" gives two parts. "a::b" gives three, the middle one empty, as split() keeps empty
    // parts by default.
    const QStringList parts = text.split(u':');
    for (const QString &part : parts)
        Log(description + part);
    return parts;
}

std::optional<QStringList> VGAppharbrManager::GetAdUnitsIds(const QString &key) const
{
    return listOf(key, key + QStringLiteral(" set to watch Ad Unit Id: "));
}

void VGAppharbrManager::logConfiguration() const
{
    if (VGRemoteConfig::GetBooleanValue(ManualLimits))
        LogWarning(QStringLiteral("Manual time limit setup enabled by Remote Config! Publisher setup will be overrided "
                                  "with the following values:\ninterstitialAdTimeLimit = %1\nrewardedAdTimeLimit = %2")
                       .arg(VGRemoteConfig::GetIntValue(InterstitialLimit))
                       .arg(VGRemoteConfig::GetIntValue(RewardedLimit)));
    if (VGRemoteConfig::GetBooleanValue(Debug))
        LogWarning(QStringLiteral("Debug mode enabled by Remote Config with the following parameters:\n"
                                  "blockDomains = %1\n")
                       .arg(VGRemoteConfig::GetStringValue(DebugDomains)));
    if (VGRemoteConfig::GetBooleanValue(MuteAds))
        LogWarning(QStringLiteral("Ads Muted by Remote Config!"));
}

void VGAppharbrManager::serviceStarted(const QString &error)
{
    // An empty text means success. A failure completes the module too, with false, so listeners
    // get an answer either way.
    InitializationComplete(error.isEmpty());
    if (!error.isEmpty())
        LogError(QStringLiteral("AppHarbr SDK initialization failed with error : ") + error);
}

// --- Incidents ---

void VGAppharbrManager::AdBlockedEvent(const AdIncident &incident)
{
    LogWarning(QStringLiteral("Ad Blocked event : ") + PrintIncidentDetails(incident));
    // The service decides through this flag whether a replacement is needed; other blocked ads are
    // only logged.
    if (incident.needsNewAd)
        VGMediation::ForceInitializeAds();
}

} // namespace Vantigo::inline Monetization
