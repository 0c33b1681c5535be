/*
 * Repeats the remote config fetch whenever the attribution changes, this time with the attribution
 * in the request. fetchFor() stores the attribution and starts the fetch, and RequestUrl() reads
 * the stored copy to extend the base URL. Tests passed to SaveABTestForSession() go into the list
 * shared through VGRemoteConfig. When the fetch ends, dataFetched() tells the listeners and
 * reports the ids in that list as one attribution event, if statistics are allowed.
 */
#include "Modules/RemoteConfig/VGOVRemoteConfigNetworkAttribution.h"

#include "Modules/Core/VGCore.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/Rest/VGAPIHelpers.h"
#include "Modules/Tools/CurrentPlatform.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Attribution.h"
#include "Platform/Services.h"

namespace Vantigo::inline RemoteConfig {

using Pelmora::Platform::services;

// The iOS token counts only on iOS and only if it is filled in; otherwise the general token is
// used. Trimming comes last, so a token of blanks comes back empty and the callers treat it as not
// set.
QString VGOVRemoteConfigNetworkAttributionSettings::PlatformSpecificEventToken() const
{
    const bool usesIOS = CurrentPlatform::Is(Platform::IOS) && !AttributionEventTokenIOS.isEmpty();
    return (usesIOS ? AttributionEventTokenIOS : AttributionEventToken).trimmed();
}

Event<bool> &VGOVRemoteConfigNetworkAttribution::OnDataFetched()
{
    return Instance().m_onDataFetched;
}

void VGOVRemoteConfigNetworkAttribution::InitializeCallbacks()
{
    VGModule::InitializeCallbacks();
    // Without a token there is no subscription, so an attribution change starts no fetch.
    if (Settings()->PlatformSpecificEventToken().isEmpty()) {
        LogError(QStringLiteral("AttributionEventToken is not set in settings"));
        return;
    }
    m_attributionChanged = VGMMP::Callbacks().OnAttributionChanged.add(
        this, [this](const VGAttributionInfo &attribution) { fetchFor(attribution); });
}

void VGOVRemoteConfigNetworkAttribution::ClearInitialization()
{
    VGModule::ClearInitialization();
    m_attributionChanged.end();
}

// Completes without waiting for the attribution, which may arrive minutes later or never.
void VGOVRemoteConfigNetworkAttribution::InitializeModule()
{
    const bool hasToken = !Settings()->PlatformSpecificEventToken().isEmpty();
    if (!hasToken)
        LogError(QStringLiteral("AttributionEventToken is not set in settings"));
    InitializationComplete(hasToken);
}

void VGOVRemoteConfigNetworkAttribution::fetchFor(const VGAttributionInfo &attribution)
{
    Log(QStringLiteral("Attribution AFTER Adjust callback ") + QString::fromUtf8(toJson(attribution)));
    if (testersVariables())
        return; // a tester's choice isn't replaced
    // Must be stored before FetchData(), because RequestUrl() reads it while the request is built.
    m_attribution = attribution;
    FetchData([this](bool success) { dataFetched(success); });
}

QString VGOVRemoteConfigNetworkAttribution::RequestUrl() const
{
    QString url = VGOVRemoteConfigAbstract::RequestUrl();
    // The network decides for all fields: if it is empty, a campaign or creative is not sent
    // either.
    if (m_attribution.network.isEmpty()) {
        Log(QStringLiteral("No network info"));
        return url;
    }
    const VGAttributionInfo &from = m_attribution;
    for (const auto &[name, value] :
         {std::pair("network", from.network), std::pair("campaign", from.campaign), std::pair("adgroup", from.adgroup),
          std::pair("creative", from.creative), std::pair("trackerName", from.trackerName),
          std::pair("trackerToken", from.trackerToken)}) {
        // Each pair starts with "&", so the base URL must already have a query. The network "My
        // Ads" adds "&network=My+Ads", and empty fields add nothing.
        if (!value.isEmpty())
            url += QStringLiteral("&%1=%2").arg(QLatin1String(name), VGAPIHelpers::Escape(value));
    }
    return url;
}

void VGOVRemoteConfigNetworkAttribution::SaveABTestForSession(const VGABTest &test)
{
    std::vector<VGABTest> &attributed = VGRemoteConfig::NetworkAttributedABTests();
    // Looks in both lists, so a test that is already active, or came with an earlier attribution,
    // isn't added or reported as a second entry.
    for (const std::vector<VGABTest> *tests : {&VGRemoteConfig::CurrentABTests(), &attributed}) {
        if (std::ranges::find(*tests, test.Id, &VGABTest::Id) != tests->end())
            return;
    }
    attributed.push_back(test);
}

void VGOVRemoteConfigNetworkAttribution::dataFetched(bool success)
{
    // Listeners are told first, and also after a failed fetch.
    m_onDataFetched.raise(success);
    QStringList ids;
    for (const VGABTest &test : VGRemoteConfig::NetworkAttributedABTests())
        ids.append(test.Id);
    // The list keeps growing during the session, so the event names earlier tests too: "a" and
    // then "b" are sent as "a,b".
    if (!ids.isEmpty() && VGUserConsent::AllowsStatistics())
        services().attribution->trackEvent(Settings()->PlatformSpecificEventToken(),
                                           {{QStringLiteral("ua_cohort"), ids.join(u',')}});
}

} // namespace Vantigo::inline RemoteConfig
