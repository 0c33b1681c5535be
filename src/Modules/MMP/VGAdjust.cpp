/*
 * Connects the game to the attribution service. Ad impressions come in through RunCallback(),
 * which reports their revenue one by one and in groups, and counts rewarded and interstitial ads
 * for extra events. In the other direction, the service reports the install source, which is
 * passed on to this module's listeners and to those of VGMMP. followConsent() decides when the
 * service is started, and m_isStarted keeps it from being started twice. Revenue and attribution
 * are ignored while the player refuses statistics.
 */
#include "Modules/MMP/VGAdjust.h"

#include "Engine/LongestWait.h"
#include "Engine/Preferences.h"
#include "Modules/Base/Switches.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Core/VGCore.h"
#include "Modules/MMP/VGMMPManager.h"
#include "Modules/Monetization/VGMediation.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Modules/Tools/Conversions.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Services.h"

#include <algorithm>

namespace Vantigo::inline MMP {

using Pelmora::Platform::InstallSource;
using Pelmora::Platform::services;

namespace {

const QString Sandbox = QStringLiteral("AdjustSandbox"); // remote value
const QString RewardedCount = QStringLiteral("nbRV");
const QString InterstitialCount = QStringLiteral("nbInterstitial");

// Returns the first trigger for a number, or null.
template<typename Trigger>
const Trigger *find(const QList<Trigger> &triggers, int Trigger::*member, int number)
{
    // The result points into the caller's list, so it must not be used after that list has changed
    // or gone.
    const auto found = std::ranges::find(triggers, number, member);
    return found == triggers.end() ? nullptr : &*found;
}

void countAd(const QString &key, const QString &token, const QList<VGAdImpressionEventTrigger> &triggers)
{
    Preferences &preferences = Preferences::instance();
    // The count is saved across runs, and a trigger fires only when its number is hit exactly.
    // Example: with a trigger at 10, the tenth ad sends both the usual event and the trigger's
    // own, and the eleventh only the usual one.
    const int count = preferences.getInt(key) + 1;
    preferences.setInt(key, count);
    VGAdjust::TrackSimpleEvent(token);
    if (const auto *trigger = find(triggers, &VGAdImpressionEventTrigger::Impressions, count))
        VGAdjust::TrackSimpleEvent(trigger->AdjustToken);
}

QString nameOf(VGAdjust::VGAdjustSdkParameter parameter)
{
    // The value of the parameter is the index here, so the texts must keep the order of the enum,
    // and a new value needs its own text.
    static const QStringList names{"AdjustId", "GoogleAdId", "Idfa", "Idfv", "AmazonAdId"};
    return names.at(int(parameter));
}

QString oneOrZero(bool value)
{
    return value ? QStringLiteral("1") : QStringLiteral("0");
}

} // namespace

QString VGAdjustSettings::PlatformSpecificAppToken() const
{
    // Without a token of its own, iOS uses the general one.
    const bool usesIOS = CurrentPlatform::Is(Platform::IOS) && !iOSAppToken.isEmpty();
    return (usesIOS ? iOSAppToken : AppToken).trimmed();
}

VGModule *VGAdjust::Parent() const
{
    return &VGMMPManager::Instance();
}

void VGAdjust::InitializeCallbacks()
{
    VGModule::InitializeCallbacks();
    VGRemoteConfig::AddDefaultValue(Sandbox, 0);
    RevenueScale::addDefaults({});
    // The scale can't be read here directly, because the remote values may arrive later.
    VGRemoteConfigManager::Instance().OnValuesKnown.add(this, [this] { m_scale = RevenueScale::read({}); });

    m_consentChanged = VGUserConsent::OnChanged().add(this, [this] {
        // Changes before the start need no handling, as InitializeModule() reads the current
        // status itself.
        if (!IsInitialized())
            return;
        services().attribution->trackMeasurementConsent(VGUserConsent::GdprStatus().AnalyticsAccepted);
        followConsent();
    });
    // Revenue is reported for all these formats; RunCallback() counts only two of them.
    for (const VGAdType type : {VGAdType::Interstitial, VGAdType::Banner, VGAdType::Rewarded, VGAdType::CROSSPROMO,
                                VGAdType::MREC, VGAdType::AppOpen})
        m_impressions.push_back(VGMediation::Callbacks().of(type).OnImpression.add(
            this, [this, type](const QString &, const VGAdInfo &ad) { RunCallback(type, ad); }));
}

void VGAdjust::ClearInitialization()
{
    VGModule::ClearInitialization();
    m_consentChanged.end();
    for (Subscription &impression : m_impressions)
        impression.end();
    m_impressions.clear();
}

// --- Start ---

void VGAdjust::InitializeModule()
{
    // This has to come before InitializationComplete(). Listeners such as VGRevenuecat ask for the
    // Adjust id as soon as they hear of the start, and would get an empty text while m_isStarted
    // is false.
    followConsent();
    if (!VGUserConsent::GdprStatus().AnalyticsAccepted)
        services().attribution->trackMeasurementConsent(false);
    // Without a token the start is reported as failed.
    InitializationComplete(!Settings()->PlatformSpecificAppToken().isEmpty());
    if (Settings()->AppToken.isEmpty())
        LogError(QStringLiteral("App Token is missing in VG Adjust Settings"));
    TrackDayRetention();
    // Creates the counters on the first run and keeps the counts of earlier runs.
    for (const QString &count : {RewardedCount, InterstitialCount}) {
        if (!Preferences::instance().has(count))
            Preferences::instance().setInt(count, 0);
    }
}

// The service tracks sessions automatically, so it isn't started for players who refuse statistics.
void VGAdjust::followConsent()
{
    if (!m_isStarted && VGUserConsent::AllowsStatistics())
        startService();
    // Also runs after a refusal if the service was started before, so that the service learns of
    // the new choice.
    if (m_isStarted)
        startTask(this, shareConsent());
}

void VGAdjust::startService()
{
    m_isStarted = true;
    const bool isSandbox = VGRemoteConfig::GetBooleanValue(Sandbox);
    Log(QStringLiteral("Environment : ") + (isSandbox ? QStringLiteral("Sandbox") : QStringLiteral("Production")));

    // Both parameters are added before start(), so that they are in place when the service begins
    // to track sessions. Tests A and B give the text "A,B".
    QStringList cohorts;
    for (const VGABTest &test : VGRemoteConfig::CurrentABTests())
        cohorts.append(test.Id);
    Pelmora::Platform::Attribution &service = *services().attribution;
    service.addGlobalParameter(QStringLiteral("user_cohort"),
                               cohorts.isEmpty() ? QStringLiteral("none") : cohorts.join(u','));
    service.addGlobalParameter(QStringLiteral("VantigoSDK"), VGCore::Instance().ModuleInfo().Version);

    // The service exists longer than the modules.
    const QPointer<VGAdjust> self = this;
    // The callbacks hold `self` instead of `this`. It becomes null when the module is destroyed,
    // and they then do nothing.
    service.start({.appToken = Settings()->PlatformSpecificAppToken(),
                   .isSandbox = isSandbox,
                   .logLevel = Settings()->logLevel,
                   .sendsInBackground = Settings()->sendInBackground,
                   .onInstallSource =
                       [self](const InstallSource &source) {
                           if (self)
                               self->attributionChanged(source);
                       },
                   .onDeferredDeepLink =
                       [self](const QString &link) {
                           if (!self)
                               return;
                           self->Callbacks().OnDeferredDeepLink.raise(link);
                           VGMMP::Callbacks().OnDeferredDeepLink.raise(link);
                       }});
}

Task<> VGAdjust::shareConsent()
{
    // The status is read after this wait, so that a choice made in the meantime is the one that is
    // shared.
    const Location location = co_await LocalisationUtils::GetLocalisationCode();
    const VGGDPRStatus &status = VGUserConsent::GdprStatus();
    const QString accepted = oneOrZero(status.IsFullyAccepted());
    services().attribution->trackSharing(status.TargetedAdvertisingAccepted, QStringLiteral("google_dma"),
                                         {{QStringLiteral("eea"), oneOrZero(LocalisationUtils::isEEA(location))},
                                          {QStringLiteral("ad_personalization"), accepted},
                                          {QStringLiteral("ad_user_data"), accepted}});
}

void VGAdjust::attributionChanged(const InstallSource &source)
{
    if (!VGUserConsent::AllowsStatistics()) // listeners pass the data on to other services
        return;
    Log(QStringLiteral("Attribution changed"));
    // The fields are filled by position, and the ad group comes before the campaign. Swapping two
    // of them would still compile.
    const VGAttributionInfo info{source.network,  source.adgroup,     source.campaign,
                                 source.creative, source.trackerName, source.trackerToken};
    VGAnalytics::NewDesignEvent(QStringLiteral("NetworkAttribution:") + info.network);
    // Raised twice: for listeners of this module, and for those that listen to VGMMP, as
    // VGRevenuecat does.
    Callbacks().OnAttributionChanged.raise(info);
    VGMMP::Callbacks().OnAttributionChanged.raise(info);
}

void VGAdjust::TrackDayRetention()
{
    // Only the exact day counts. Example: with triggers for days 1 and 7, a player who comes back
    // on day 8 for the first time sends nothing.
    const int day = VGCore::Instance().DaysSinceFirstConnection();
    const auto *trigger = find(Settings()->RetentionEventTriggers, &VGRetentionEventTrigger::DayNumber, day);
    if (!trigger)
        return;
    // The saved key makes sure that several starts on the same day send the event once.
    const QString key = QStringLiteral("AdjustTokenRet%1").arg(day);
    if (Preferences::instance().has(key))
        return;
    Preferences::instance().setInt(key, day);
    TrackSimpleEvent(trigger->AdjustToken);
}

// --- Reporting ---

void VGAdjust::TrackSimpleEvent(const QString &token)
{
    // The switch is checked inside the function, so its state counts at the time the report is
    // run. The token is copied because the function may outlive the caller's text.
    VGUserConsent::Report([token] {
        if (!isSwitchedOff(Instance()))
            services().attribution->trackEvent(token);
    });
}

void VGAdjust::RunCallback(VGAdType type, const VGAdInfo &ad)
{
    // Comes first and for every format. A failed revenue report is caught in guard(), so the ad is
    // still counted below.
    TrackRevenue(ad);
    const VGAdjustSettings &settings = *Settings();
    if (type == VGAdType::Rewarded)
        countAd(RewardedCount, settings.AdjustEventRewardedID, settings.RvEventTriggers);
    else if (type == VGAdType::Interstitial)
        countAd(InterstitialCount, settings.AdjustEventInterID, settings.InterstitialEventTriggers);
}

// Catches exceptions, so that the other reports are still sent.
void VGAdjust::guard(const char *what, const std::function<void()> &report) const
{
    try {
        report();
    } catch (const std::exception &exception) {
        LogError(QStringLiteral("Failed to send %1 revenue event: %2")
                     .arg(QLatin1String(what), QString::fromUtf8(exception.what())));
    }
}

void VGAdjust::TrackRevenue(const VGAdInfo &ad)
{
    if (isSwitchedOff(*this) || !VGUserConsent::AllowsStatistics())
        return;
    // Counted only after the checks above, so ads seen without consent never become part of a
    // later aggregated report.
    ++m_revenueEventCounter;
    m_revenueAmountCounter += ad.Revenue;
    guard("simple", [&] {
        services().attribution->trackAdRevenue(
            {QStringLiteral("applovin_max_sdk"), ad.Revenue, ad.NetworkName, ad.AdUnitIdentifier, ad.Placement});
    });
    if (m_revenueEventCounter != m_scale.frequency)
        return;
    guard("aggregated", [&] { SendAggregatedRevenueEvent(ad); });
    // Reset even if the report failed, so its revenue isn't carried over into the next one.
    m_revenueEventCounter = 0;
    m_revenueAmountCounter = 0;
}

void VGAdjust::SendAggregatedRevenueEvent(const VGAdInfo &ad)
{
    // Example: three ads of 0.01 dollars with a multiplier of 2 and an incrementer of 1000 give 2
    // * 0.03 + 0.01 = 0.07.
    const double amount = m_scale.amount(m_revenueAmountCounter);
    const QString source = QStringLiteral("applovin_max_sdk_aggregated");
    const QString several = QStringLiteral("aggregated");
    // A report about several ads can't name one network, ad unit or placement, so it gets a fixed
    // text for all three.
    if (m_scale.isOfOneAd())
        services().attribution->trackAdRevenue({source, amount, ad.NetworkName, ad.AdUnitIdentifier, ad.Placement});
    else
        services().attribution->trackAdRevenue({source, amount, several, several, several});
    Log(QStringLiteral("TRACK EVENT : - frequency : %1 - multiplier : %2 - incrementer : %3 - aggregate revenue : "
                       "%4Final revenue %5")
            .arg(m_scale.frequency)
            .arg(toText(m_scale.multiplier), toText(m_scale.incrementer), toText(m_revenueAmountCounter),
                 toText(amount)));
}

Task<QString> VGAdjust::GetAdjustSdkStringParam(VGAdjustSdkParameter parameter)
{
    if (!Instance().IsInitialized()) {
        Instance().LogError(QStringLiteral("Can't request %1,  Adjust SDK not initialized").arg(nameOf(parameter)));
        co_return QString();
    }
    // The service wouldn't be running in these cases, so this returns at once instead of waiting
    // for the full time.
    if (CurrentPlatform::Is(Platform::Editor) || !Instance().m_isStarted)
        co_return QString();
    const Reply<QString> answer;
    // The function holds its own copy of `answer`, so the service can still reply after this task
    // has given up.
    services().attribution->askId(parameter, [answer](const QString &id) { answer.send(id); });
    constexpr double LongestWait = 5;
    co_await answeredWithin(answer, LongestWait);
    QString id;
    // Awaiting an answer that was not sent would wait again, this time without a limit. The id
    // stays empty instead.
    if (answer.isSent())
        id = co_await answer;
    Instance().Log(QStringLiteral("Get %1 = %2").arg(nameOf(parameter), id));
    co_return id;
}

} // namespace Vantigo::inline MMP
