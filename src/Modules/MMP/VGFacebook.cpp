/*
 * Adds up the revenue of ad impressions and reports it to the social service as purchases, once
 * both the sum and the number of impressions have reached their minimums. InitializeCallbacks
 * loads the saved sum and subscribes to ads and consent. The module's start and later consent
 * changes both lead to followConsent, which starts the service at most once and ends in
 * InitCallback. ImpressionEvent saves the remaining sum after every impression it counts, so the
 * sum survives a restart.
 */
#include "Modules/MMP/VGFacebook.h"

#include "Engine/Preferences.h"
#include "Modules/Base/Switches.h"
#include "Modules/MMP/VGMMPManager.h"
#include "Modules/Monetization/VGMediation.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Modules/Tools/Conversions.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Services.h"
#include "Platform/SocialEvents.h"

namespace Vantigo::inline MMP {

using Pelmora::Platform::services;

namespace {

const QString Prefix = QStringLiteral("FB");
const QString LeastRevenue = QStringLiteral("FBRevenueMinValue");
const QString StoredRevenue = QStringLiteral("FBStoredRevenue");

} // namespace

VGModule *VGFacebook::Parent() const
{
    return &VGMMPManager::Instance();
}

void VGFacebook::InitializeCallbacks()
{
    VGModule::InitializeCallbacks();
    RevenueScale::addDefaults(Prefix);
    VGRemoteConfig::AddDefaultValue(LeastRevenue, 0.01);
    // Until these values are known, m_revMinValue is 0 and m_scale keeps its initial state.
    VGRemoteConfigManager::Instance().OnValuesKnown.add(this, [this] {
        m_scale = RevenueScale::read(Prefix);
        m_revMinValue = VGRemoteConfig::GetDoubleValue(LeastRevenue);
    });
    // Load the revenue left over from the last run now, because the first ad may be shown before the module starts.
    m_aggregatedRevenue = toDouble(Preferences::instance().getText(StoredRevenue)).value_or(0);

    // AppOpen is not in this list, so the revenue of such ads is not counted here.
    for (const VGAdType type :
         {VGAdType::Interstitial, VGAdType::Banner, VGAdType::Rewarded, VGAdType::CROSSPROMO, VGAdType::MREC})
        VGMediation::Callbacks().of(type).OnImpression.add(
            this, [this](const QString &, const VGAdInfo &ad) { ImpressionEvent(ad); });
    // A change before the module's start needs no action, because InitializeModule calls
    // followConsent itself.
    m_consentChanged = VGUserConsent::OnChanged().add(this, [this] {
        if (Status() != InitializationStatus::NOT_INITIALIZED)
            followConsent();
    });
}

void VGFacebook::ClearInitialization()
{
    VGModule::ClearInitialization();
    m_consentChanged.end();
}

void VGFacebook::InitializeModule()
{
    if (!Preferences::instance().has(StoredRevenue))
        Preferences::instance().setText(StoredRevenue, QStringLiteral("0"));
    Log(QStringLiteral("Revenue Stored at init: ") + toText(m_aggregatedRevenue));
    followConsent();
    // Without consent the service was not started and no callback will come, so the module
    // completes here. Otherwise InitCallback completes it.
    if (!m_isStarted)
        InitializationComplete(true);
}

// The service tracks app starts automatically, so it isn't started for players who refuse statistics.
void VGFacebook::followConsent()
{
    if (m_isStarted || !VGUserConsent::AllowsStatistics())
        return;
    // Set before the service is called, so that another consent change during its start can't
    // start it twice.
    m_isStarted = true;
    if (services().socialEvents->isInitialized())
        return InitCallback();
    const QPointer<VGFacebook> self = this; // the service exists longer than the modules
    services().socialEvents->initialize([self] {
        if (self)
            self->InitCallback();
    });
}

void VGFacebook::InitCallback()
{
    VGUserConsent::Report([] { services().socialEvents->activateApp(); });
    // If consent came only after the module's start, InitializeModule has already completed it,
    // and it must not complete again.
    if (!IsInitialized())
        InitializationComplete(services().socialEvents->isInitialized());
}

void VGFacebook::ImpressionEvent(const VGAdInfo &ad)
{
    // Revenue earned without consent is dropped, not saved for later.
    if (isSwitchedOff(*this) || !VGUserConsent::AllowsStatistics())
        return;
    ++m_impressionCounter;
    m_aggregatedRevenue += ad.Revenue;
    Log(QStringLiteral("Impression revenue : ") + toText(ad.Revenue));
    // With a minimum of 0.01 and a frequency of 1, ads of 0.004, 0.004 and 0.005 add up to 0.013:
    // the third one triggers a purchase, and 0.003 is left.
    const bool isEnough = m_aggregatedRevenue >= m_revMinValue && m_impressionCounter >= m_scale.frequency;
    if (isEnough && services().socialEvents->isInitialized()) { // it refuses purchases before that
        SendAggregatedRevenueEvent(ad);
        m_impressionCounter = 0;
        // Only one minimum is taken off per impression. If the sum is 0.035 and the minimum 0.01,
        // one purchase is sent and 0.025 stays for the next impressions.
        m_aggregatedRevenue -= m_revMinValue;
    } else {
        Log(QStringLiteral("Revenue not sent, stored in cache: ") + toText(m_aggregatedRevenue));
    }
    Preferences::instance().setText(StoredRevenue, toText(m_aggregatedRevenue));
    Log(QStringLiteral("PlayerPref value: ") + Preferences::instance().getText(StoredRevenue));
    LogStatus(ad);
}

void VGFacebook::SendAggregatedRevenueEvent(const VGAdInfo &ad)
{
    // The scale changes only the amount that is reported. The sum is still reduced by the unscaled
    // minimum.
    const double amount = m_scale.amount(m_revMinValue);
    const QString several = QStringLiteral("aggregated");
    // The details of the current ad are sent only if the purchase stands for that ad alone.
    // Otherwise the three fields say "aggregated".
    const bool isOfOneAd = m_scale.isOfOneAd();
    services().socialEvents->logPurchase(amount,
                                         {{QStringLiteral("adRevenueNetwork"), isOfOneAd ? ad.NetworkName : several},
                                          {QStringLiteral("adRevenueUnit"), isOfOneAd ? ad.AdUnitIdentifier : several},
                                          {QStringLiteral("adRevenuePlacement"), isOfOneAd ? ad.Placement : several}});
    Log(QStringLiteral("Revenue sent: ") + toText(amount));
}

void VGFacebook::LogStatus(const VGAdInfo &ad) const
{
    Log(QStringLiteral("\n- impression counter %1\n - frequency : %2\n - multiplier : %3\n - incrementer : %4"
                       "\n - aggregate revenue : %5\n - ad revenue : %6\n- rev minimum %7")
            .arg(m_impressionCounter)
            .arg(m_scale.frequency)
            .arg(toText(m_scale.multiplier), toText(m_scale.incrementer), toText(m_aggregatedRevenue),
                 toText(ad.Revenue), toText(m_revMinValue)));
}

} // namespace Vantigo::inline MMP
