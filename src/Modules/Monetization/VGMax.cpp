/*
 * Runs the ads of the mediation service: it owns one container per format and passes show, hide
 * and load requests to them. InitializeModule builds the containers, sets options and starts the
 * service, whose events come back through receive and are matched to a unit by id. Loading begins
 * after the first consent answer or a manual request, and waits until the service is ready. Shows
 * that come too early are kept in m_waitingShows and run once the start succeeds.
 */
#include "Modules/Monetization/VGMax.h"

#include "Engine/Device.h"
#include "Modules/Monetization/VGMaxLoadEventSender.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/Tools/Conversions.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Services.h"

#include <algorithm>

namespace Vantigo::inline Monetization {

using Pelmora::Platform::AdEvent;
using Pelmora::Platform::services;

namespace {

const QString AutoRetries = QStringLiteral("vg_applovin_auto_retry");
const QString BackToBack = QStringLiteral("vg_applovin_backtoback");

} // namespace

QString VGApplovinMaxSettings::defaultId(VGAdType type) const
{
    const VGPlatform store = currentStore();
    const VGAdUnitIds &ids = store == VGPlatform::IOS ? iOS : store == VGPlatform::Amazon ? amazon : android;
    // The order must follow VGAdType's numbers; at() throws for a number past the end. An id of
    // only spaces comes out empty, and then findUnits adds no fallback unit.
    const std::array byType{&ids.Interstitial, &ids.Rewarded, &ids.Banner, &ids.Mrec, &ids.AppOpen};
    return byType.at(size_t(type))->trimmed();
}

const QStringList &VGMax::unitKeys()
{
    // Built once, from max_ad_unit_0 to max_ad_unit_99. Both the defaults and the search for units
    // go through this list.
    static const QStringList keys = [] {
        QStringList all;
        for (int i = 0; i < 100; ++i)
            all.append(QStringLiteral("max_ad_unit_%1").arg(i));
        return all;
    }();
    return keys;
}

VGMax::~VGMax()
{
    // The handler holds a bare pointer to this module, and the service outlives it.
    services().ads->onEvent = {};
}

VGModule *VGMax::Parent() const
{
    return &VGMediationManager::Instance();
}

void VGMax::InitializeCallbacks()
{
    VGModule::InitializeCallbacks();
    VGMediationCallbacks &requests = VGMediation::Callbacks();
    m_subscriptions = {
        requests.ShowAd.add(this, [this](VGAdType type, const QString &placement,
                                         const AdCallback &callback) { Show(type, placement, callback); }),
        requests.HideAd.add(this, [this](VGAdType type) { Hide(type); }),
        requests.ManualInitializeAds.add(this, [this] { InitializeAds(); }),
        VGUserConsent::OnComplete().add(this, [this] { UpdateConsent(); }),
        VGUserConsent::OnChanged().add(this, [this] { UpdateConsent(); }),
    };
    // Ends itself at the first answer, so later ones still update the consent but don't load the
    // ads again.
    m_firstConsent = VGUserConsent::OnComplete().add(this, [this] {
        m_firstConsent.end();
        InitializeAds();
    });
    VGMaxLoadEventSender::Instance().Initialize();
    Callbacks().OnInitialized.add(this, [this](bool isThere) {
        if (!isThere)
            return;
        // The list is emptied before its entries run, so a Show that is queued meanwhile can't
        // change the list being walked. After a failed start the entries stay.
        for (const auto &[type, show] : std::exchange(m_waitingShows, {}))
            show();
    });
}

void VGMax::ClearInitialization()
{
    VGModule::ClearInitialization();
    for (Subscription &subscription : m_subscriptions)
        subscription.end();
    m_subscriptions.clear();
    m_firstConsent.end();
}

void VGMax::OnAwake()
{
    VGRemoteConfig::AddDefaultValue(AutoRetries, QStringLiteral("1"));
    VGRemoteConfig::AddDefaultValue(BackToBack, QStringLiteral("1"));
    for (const QString &key : unitKeys())
        VGRemoteConfig::AddDefaultValue(key, QString());
}

void VGMax::InitializeModule()
{
    m_adContainers.clear();
    for (const VGAdType type :
         {VGAdType::Banner, VGAdType::Interstitial, VGAdType::Rewarded, VGAdType::MREC, VGAdType::AppOpen})
        m_adContainers.push_back(std::make_unique<VGMaxAdContainer>(*this, type));
    // Needs the containers, since it collects their unit ids.
    SetBackToBack();
    UpdateConsent();
    services().ads->onEvent = [this](const AdEvent &event) { receive(event); };
    const QPointer<VGMax> self = this; // the service exists longer than the modules
    services().ads->initialize(Settings()->maxSdkKey, [self] {
        if (!self)
            return;
        // Comes before InitializationComplete, which sets off the waiting loads and shows, so that
        // the option is set by then.
        self->SetAutoRetries();
        self->InitializationComplete(services().ads->isInitialized());
    });
}

void VGMax::receive(const AdEvent &event) const
{
    if (event.kind == AdEvent::Loaded || event.kind == AdEvent::LoadFailed)
        VGMaxLoadEventSender::Instance().report(event);
    // The first unit with the id takes the event. Load results have been reported to the sender by
    // then, even those of an unknown id.
    for (const auto &container : m_adContainers) {
        for (const auto &unit : container->AdUnitsOrdered()) {
            if (unit->AdUnitId() == event.ad.unit)
                return unit->receive(event);
        }
    }
    Log(QStringLiteral("Not the same ids : ") + event.ad.unit);
}

void VGMax::UpdateConsent() const
{
    // While the player is being asked, an earlier consent doesn't count.
    const bool isGiven = !VGUserConsent::IsAsking() && VGUserConsent::IsFullConsentGiven();
    Log(QStringLiteral("Consent updated : ") + toText(isGiven));
    services().ads->setConsent(isGiven);
    services().ads->setUserId(isGiven ? device().uniqueId : QString());
}

void VGMax::SetBackToBack() const
{
    if (VGRemoteConfig::GetBooleanValue(BackToBack))
        return;
    Log(QStringLiteral("Back to back ads disabled for Applovin Max ads"));
    QStringList ids;
    for (const auto &container : m_adContainers) {
        for (const auto &unit : container->AdUnitsOrdered())
            ids.append(unit->AdUnitId());
    }
    // One option takes the ids of all formats, as in "id1,id2,id3", whereas retries are set unit
    // by unit.
    services().ads->setOption(QStringLiteral("disable_b2b_ad_unit_ids"), ids.join(u','));
}

void VGMax::SetAutoRetries() const
{
    if (VGRemoteConfig::GetBooleanValue(AutoRetries))
        return;
    Log(QStringLiteral("Auto retries disabled for Applovin Max ads"));
    for (const auto &container : m_adContainers) {
        for (const auto &unit : container->AdUnitsOrdered())
            services().ads->setUnitOption(unit->AdUnitId(), QStringLiteral("disable_auto_retries"),
                                          QStringLiteral("true"));
    }
}

void VGMax::InitializeAds()
{
    // Drops an earlier wait, so that two early calls lead to one load. If the start failed, the
    // call from the event begins a new wait.
    m_waitingLoad.end();
    if (!IsInitialized()) {
        m_waitingLoad = Callbacks().OnInitialized.add(this, [this](bool) { InitializeAds(); });
        return;
    }
    try {
        // A callback, if set, replaces LoadAds. Standard exceptions from either are logged here
        // and don't reach the event that led to this call.
        if (const std::function<void()> load = Callbacks().InitializeAds)
            load();
        else
            LoadAds();
    } catch (const std::exception &exception) {
        LogError(QStringLiteral("An exception was raised during InitializeAds :") +
                 QString::fromUtf8(exception.what()));
    }
}

void VGMax::LoadAds() const
{
    Log(QStringLiteral("Initialize Ads"));
    for (const auto &container : m_adContainers)
        container->LoadFirst();
}

void VGMax::Show(VGAdType type, const QString &placement, const AdCallback &callback)
{
    // The arguments are copied into the entry, since the references may not outlast this call.
    if (!IsInitialized())
        m_waitingShows.emplace_back(type, [=, this] { Show(type, placement, callback); });
    else if (VGMaxAdContainer *container = GetMaxAdContainer(type))
        container->Show(placement, callback);
}

void VGMax::Hide(VGAdType type)
{
    // Without this, a banner hidden before the service was ready would still appear after the
    // start.
    std::erase_if(m_waitingShows, [type](const auto &waiting) { return waiting.first == type; });
    if (VGMaxAdContainer *container = GetMaxAdContainer(type))
        container->Hide();
}

VGMaxAdContainer *VGMax::GetMaxAdContainer(VGAdType type) const
{
    const auto found =
        std::ranges::find_if(m_adContainers, [=](const auto &container) { return container->AdType() == type; });
    return found == m_adContainers.end() ? nullptr : found->get();
}

VGMediationAd *VGMax::GetDefaultAdUnit(VGAdType type) const
{
    const VGMaxAdContainer *container = GetMaxAdContainer(type);
    return container && !container->AdUnitsOrdered().empty() ? container->AdUnitsOrdered().front().get() : nullptr;
}

} // namespace Vantigo::inline Monetization
