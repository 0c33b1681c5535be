/*
 * Turns the outcome of one ad load into a group of Firebase events. report() hands the load to
 * send(), which sends the ad's facts or the error, then the waterfall, then for each network in it
 * the answer, the credentials and the error. The fieldsOf() overloads build the field lists, and
 * one shared id ends the name of each event, so that the group can be put together again. Sending
 * is on until the remote values are known, and goes on after that only if the switch is 1.
 */
#include "Modules/Monetization/VGMaxLoadEventSender.h"

#include "Engine/Device.h"
#include "Engine/Log.h"
#include "Modules/Analytics/VGFireBase.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Modules/Rest/VGAPIHelpers.h"
#include "Modules/Tools/Conversions.h"

namespace Vantigo::inline Monetization {

using Pelmora::Platform::AdError;
using Pelmora::Platform::AdEvent;
using Pelmora::Platform::AdFacts;
using Pelmora::Platform::AdNetworkAnswer;
using Pelmora::Platform::AdWaterfall;

namespace {

const QString LoadEventsSwitch = QStringLiteral("SendMaxLoadingEvents");

CustomFields fieldsOf(const AdFacts &ad)
{
    return {{QStringLiteral("placement"), ad.placement},   {QStringLiteral("revenue"), ad.dollars},
            {QStringLiteral("networkName"), ad.network},   {QStringLiteral("adUnitId"), ad.unit},
            {QStringLiteral("adFormat"), ad.format},       {QStringLiteral("networkPlacement"), ad.networkPlacement},
            {QStringLiteral("creativeId"), ad.creative},   {QStringLiteral("precision"), ad.precision},
            {QStringLiteral("dspName"), ad.demandPlatform}};
}

CustomFields fieldsOf(const AdError &error)
{
    return {{QStringLiteral("code"), error.code},
            {QStringLiteral("message"), error.message},
            {QStringLiteral("adLoadFailureInfo"), error.details},
            {QStringLiteral("mediatedNetworkErrorCode"), error.networkCode},
            {QStringLiteral("mediatedNetworkErrorMessage"), error.networkMessage}};
}

// Without a waterfall the same keys are sent with empty values, so the event keeps its shape.
CustomFields fieldsOf(const std::optional<AdWaterfall> &waterfall)
{
    return {{QStringLiteral("name"), waterfall ? waterfall->name : QVariant()},
            {QStringLiteral("testName"), waterfall ? waterfall->test : QVariant()},
            {QStringLiteral("latency"), waterfall ? waterfall->latency : QVariant()}};
}

CustomFields fieldsOf(const AdNetworkAnswer &answer)
{
    return {
        {QStringLiteral("name"), answer.network},          {QStringLiteral("adapterVersion"), answer.adapterVersion},
        {QStringLiteral("sdkVersion"), answer.sdkVersion}, {QStringLiteral("adapterClassName"), answer.adapterClass},
        {QStringLiteral("adLoadState"), answer.loadState}, {QStringLiteral("isBidding"), answer.isBidding},
        {QStringLiteral("latency"), answer.latency}};
}

// The keys aren't fixed here as in fieldsOf(), but copied as they come. send() passes them to
// SendSecretEvent() and not to the design events.
CustomFields credentialsOf(const AdNetworkAnswer &answer)
{
    CustomFields fields;
    for (const auto &[key, value] : answer.credentials.asKeyValueRange())
        fields.insert(key, value);
    return fields;
}

// Includes the current time, so that each load gets a different id.
QString uniqueIdOf(const AdEvent &load)
{
    const AdFacts &ad = load.ad;
    const AdError &error = load.error;
    const QString waterfall = load.waterfall ? load.waterfall->name : QString();
    const QString now = QString::number(localNow().ticks());
    // A loaded ad is identified by its facts, a failed load by its unit and the error.
    if (load.kind == AdEvent::Loaded)
        return VGAPIHelpers::CreateUniqueId({ad.placement, toText(ad.dollars), ad.network, ad.unit, ad.format,
                                             ad.networkPlacement, ad.creative, ad.precision, ad.demandPlatform,
                                             waterfall, now});
    return VGAPIHelpers::CreateUniqueId({ad.unit, QString::number(error.code), error.message, error.details,
                                         QString::number(error.networkCode), error.networkMessage, waterfall, now});
}

void send(const AdEvent &load)
{
    const bool isLoaded = load.kind == AdEvent::Loaded;
    // Made once for the whole group: a second call would take a later time and give another id.
    const QString id = uniqueIdOf(load);
    // For the credentials of the first network of a loaded ad, the parts are MaxLoad, Wf, Nw0, Cr
    // and the id.
    const auto eventId = [&](const QStringList &parts) {
        return VGAnalytics::CreateEventId(
            QStringList(isLoaded ? QStringLiteral("MaxLoad") : QStringLiteral("MaxLoadError")) + parts +
            QStringList(id));
    };
    const QString waterfall = QStringLiteral("Wf");
    VGFireBase &firebase = VGFireBase::Instance();
    firebase.SendDesignEventDictio(eventId({}), isLoaded ? fieldsOf(load.ad) : fieldsOf(load.error));
    firebase.SendDesignEventDictio(eventId({waterfall}), fieldsOf(load.waterfall));
    // Two events have gone out by now. Each network adds three, so a waterfall with two answers
    // makes eight.
    if (!load.waterfall)
        return;
    for (int i = 0; const AdNetworkAnswer &answer : load.waterfall->answers) {
        const QString network = QStringLiteral("Nw%1").arg(i++);
        firebase.SendDesignEventDictio(eventId({waterfall, network}), fieldsOf(answer));
        firebase.SendSecretEvent(eventId({waterfall, network, QStringLiteral("Cr")}), credentialsOf(answer));
        firebase.SendDesignEventDictio(eventId({waterfall, network, QStringLiteral("Er")}), fieldsOf(answer.error));
    }
}

} // namespace

void VGMaxLoadEventSender::Initialize()
{
    VGRemoteConfig::AddDefaultValue(LoadEventsSwitch, 0);
    // Subscribes and also checks the status, because the values may have arrived before this call.
    // It does no harm if StopUnlessWanted() runs twice, as it can only set the flag.
    VGRemoteConfigManager::Instance().OnValuesKnown.add(this, [this] { StopUnlessWanted(); });
    if (VGRemoteConfigManager::Instance().Status() == InitializationStatus::COMPLETED)
        StopUnlessWanted();
}

void VGMaxLoadEventSender::StopUnlessWanted()
{
    // The default of 0 counts as unwanted too, so a missing remote value stops the reports.
    if (VGRemoteConfig::GetIntValue(LoadEventsSwitch) != 1)
        m_isStopped = true;
}

void VGMaxLoadEventSender::report(const AdEvent &load)
{
    if (m_isStopped)
        return;
    try {
        // If one event throws, those before it stay sent and the rest of the group is dropped.
        send(load);
    } catch (const std::exception &exception) { // errors here must not affect the ads
        logError(QStringLiteral("[MAX EVENT LOADER]") + QString::fromUtf8(exception.what()));
    }
}

} // namespace Vantigo::inline Monetization
