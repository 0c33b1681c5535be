/*
 * Passes what the game knows about a player to the purchase service: A/B tests, progression,
 * campaign and Adjust id. Attributes go through SetAttributes(), which drops them without consent,
 * pools them before the start, and otherwise hands them to the service and asks for a rate-limited
 * sync. configure() has to run before attributes are passed on; it runs at the start, or later
 * when the player agrees, and m_isConfigured records it. Tasks that send something after a wait
 * check the consent again first.
 */
#include "Modules/IAP/VGRevenuecat.h"

#include "Engine/FrameLoop.h"
#include "Engine/Preferences.h"
#include "Modules/Core/VGMainSettings.h"
#include "Modules/IAP/VGIAPManager.h"
#include "Modules/MMP/VGAdjust.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

#include <algorithm>

namespace Vantigo::inline IAP {

using Pelmora::Platform::PurchaseService;
using Pelmora::Platform::services;

namespace {

const QString SyncOnRestore = QStringLiteral("RevenuecatSyncOnSubRestore");
const QString NetworkCohortsDelay = QStringLiteral("rc_delay_before_checking_network_cohorts");
const QString EnableAttributeSync = QStringLiteral("rc_enable_attribute_sync");
const QString AlreadySynced = QStringLiteral("RevenuecatAlreadySync"); // set once purchases were synced on this phone

constexpr size_t MostSyncs = 5;
constexpr double SyncWindow = 60; // seconds

// The pointer is used unchecked, so the platform must have provided the service before the first
// call.
PurchaseService &purchaseService()
{
    return *services().purchaseService;
}

} // namespace

QString VGRevenuecatSettings::ApiKey() const
{
    return VGMainSettings::settings()->AmazonStoreSetup ? amazonPublicAPIKey : androidPublicAPIKey;
}

VGModule *VGRevenuecat::Parent() const
{
    return &VGIAPManager::Instance();
}

void VGRevenuecat::InitializeCallbacks()
{
    startOn(VGUserConsent::OnComplete());
    // These events come at their own time, also after the player has changed their mind, so each
    // handler checks the consent itself or calls something that does.
    m_subscriptions = {
        VGAdjust::Instance().Callbacks().OnInitialized.add(this, [this](bool) { startTask(this, SetAdjustId()); }),
        VGUserConsent::OnChanged().add(this, [this] { followConsent(); }),
        VGMMP::Callbacks().OnAttributionChanged.add(
            this, [this](const VGAttributionInfo &info) { AttributionChanged(info); }),
        VGIAP::Callbacks().OnRestorationSucceeded.add(
            this,
            [this](const VGIAPProduct &product, const VGIAPPurchaseInfo &, const ReceiptValidators &) {
                if (VGRemoteConfig::GetBooleanValue(SyncOnRestore) && VGUserConsent::AllowsStatistics() &&
                    product.ProductType == VGProductType::SUBSCRIPTION)
                    startTask(this, SyncAfterRestore());
            }),
        Callbacks().OnInitialized.add(this,
                                      [this](bool isInitialized) {
                                          // Empties the pool that SetAttributes() filled before
                                          // the start, including what configure() added during
                                          // InitializeModule().
                                          if (isInitialized)
                                              SendAllPoolEvents();
                                      }),
    };
}

void VGRevenuecat::ClearInitialization()
{
    VGModule::ClearInitialization();
    // Ends the handlers, so that a later InitializeCallbacks() doesn't leave two sets of them at
    // work.
    for (Subscription &subscription : m_subscriptions)
        subscription.end();
    m_subscriptions.clear();
}

void VGRevenuecat::OnAwake()
{
    // With the default of 0, configure() syncs the purchases. With 1, this waits until a
    // subscription is restored.
    VGRemoteConfig::AddDefaultValue(SyncOnRestore, 0);
    VGRemoteConfig::AddDefaultValue(NetworkCohortsDelay, 5);
    VGRemoteConfig::AddDefaultValue(EnableAttributeSync, true);

    QStringList products;
    for (const VGIAPProduct &product : std::as_const(VGIAPManager::Instance().Settings()->Products))
        products.append(product.Id());
    const VGRevenuecatSettings &settings = *Settings();
    purchaseService().setUp(products, {.google = settings.androidPublicAPIKey,
                                       .apple = settings.iOSPublicAPIKey,
                                       .amazon = settings.amazonPublicAPIKey});
}

void VGRevenuecat::InitializeModule()
{
    // configure() runs before InitializationComplete(), so the attributes it sets land in the pool
    // and are sent by the OnInitialized handler. Without consent the module still counts as
    // initialised, and followConsent() configures the service if the player agrees later.
    if (VGUserConsent::AllowsStatistics())
        configure();
    InitializationComplete(true);
    startTask(this, SetAdjustId());
}

// The service is only used for statistics, not for buying. It gets no data from players who refuse statistics.
void VGRevenuecat::followConsent()
{
    if (!VGUserConsent::AllowsStatistics()) {
        // Attributes gathered under an earlier consent must not be sent after a refusal.
        // m_isConfigured stays as it is, so a player who agrees again doesn't cause a second
        // configure().
        m_poolEvents.clear();
    } else if (IsInitialized() && !m_isConfigured) {
        configure();
        startTask(this, SetAdjustId());
    }
}

void VGRevenuecat::configure()
{
    purchaseService().configure({.apiKey = Settings()->ApiKey(),
                                 .completedBy = Settings()->purchasesAreCompletedBy,
                                 .storeKitVersion = Settings()->storeKitVersion,
                                 .usesAmazon = VGMainSettings::settings()->AmazonStoreSetup});
    // Must be set before the attributes below. When followConsent() calls this after the start,
    // SetAttributes() would otherwise drop them.
    m_isConfigured = true;
    purchaseService().setLogLevel(Settings()->logLevel);
    SetAttribute(QStringLiteral("rc_app_version"), services().phone->appVersion());
    SetCohortAttributes(VGRemoteConfig::CurrentABTests());
    if (!VGRemoteConfig::GetBooleanValue(SyncOnRestore))
        SyncPurchases();
    // Device ids need full consent, while the rest of this method runs with consent to statistics
    // alone.
    if (VGUserConsent::IsFullConsentGiven())
        purchaseService().collectDeviceIds();
}

// --- Attributes ---

void VGRevenuecat::SetAttributes(const Attributes &attributes)
{
    if (!VGUserConsent::AllowsStatistics())
        return;
    if (!IsInitialized()) {
        // Each set is kept separately and in order, so if a key was set twice, its later value is
        // also sent later.
        m_poolEvents.push_back(attributes);
        return;
    }
    if (attributes.isEmpty() || !m_isConfigured) // a module that is switched off counts as initialised
        return;
    purchaseService().setAttributes(attributes);
    QStringList pairs;
    for (const auto &[key, value] : attributes)
        pairs.append(key + u'=' + value);
    Log(QStringLiteral("Set attributes: ") + pairs.join(QStringLiteral(", ")));
    SyncAttributesWithRateLimit();
}

void VGRevenuecat::SendAllPoolEvents()
{
    Log(QStringLiteral("Sending all pool events"));
    // The exchange empties the pool before the loop. SetAttributes() can add to m_poolEvents,
    // which must not happen to the list that is being walked through.
    for (const Attributes &attributes : std::exchange(m_poolEvents, {}))
        SetAttributes(attributes);
}

void VGRevenuecat::SetProgressionAttributes(const QString &progression01, const QString &progression02,
                                            const QString &progression03)
{
    // Empty second and third parts are left out instead of being sent as empty values.
    Attributes attributes{{QStringLiteral("rc_progression_01"), progression01}};
    if (!progression02.isEmpty())
        attributes.insert(QStringLiteral("rc_progression_02"), progression02);
    if (!progression03.isEmpty())
        attributes.insert(QStringLiteral("rc_progression_03"), progression03);
    SetAttributes(attributes);
}

void VGRevenuecat::SetCohortAttributes(const std::vector<VGABTest> &tests)
{
    Attributes cohorts;
    // The index goes on counting across calls, so later tests don't overwrite earlier ones. If two
    // current tests became rc_cohort0 and rc_cohort1, the first test from the attribution becomes
    // rc_cohort2.
    for (const VGABTest &test : tests)
        cohorts.insert(QStringLiteral("rc_cohort%1").arg(m_cohortIndex++), test.Id);
    if (!cohorts.isEmpty())
        SetAttributes(cohorts);
}

std::vector<VGABTest> VGRevenuecat::GetUniqueNetworkAttributedABTests()
{
    const std::vector<VGABTest> &current = VGRemoteConfig::CurrentABTests();
    std::vector<VGABTest> tests = VGRemoteConfig::NetworkAttributedABTests();
    // Example: with B active, a network list of A, B and a test without an id leaves only A.
    if (!current.empty())
        std::erase_if(tests, [&](const VGABTest &test) {
            return test.Id.isEmpty() || std::ranges::find(current, test.Id, &VGABTest::Id) != current.end();
        });
    return tests;
}

// --- Attribution ---

Task<> VGRevenuecat::SetAdjustId()
{
    // The id is empty while Adjust isn't running, so this task is started from several places:
    // when either module has started, when consent is given and when the attribution changes.
    // Consent is checked after the wait because it can change in the meantime.
    const QString id = co_await VGAdjust::GetAdjustId();
    if (!id.isEmpty() && m_isConfigured && VGUserConsent::AllowsStatistics())
        purchaseService().setAttributionId(id);
}

void VGRevenuecat::AttributionChanged(const VGAttributionInfo &info)
{
    // Both tasks are started before the check below, as they look at the consent themselves once
    // their wait is over.
    startTask(this, SetAdjustId());
    startTask(this, WaitForNetworkRemoteConfigToBeFetched());
    if (!m_isConfigured || !VGUserConsent::AllowsStatistics())
        return;
    purchaseService().setMediaSource(info.network);
    purchaseService().setCampaign(info.campaign);
    purchaseService().setAdGroup(info.adgroup);
    purchaseService().setCreative(info.creative);
}

Task<> VGRevenuecat::WaitForNetworkRemoteConfigToBeFetched()
{
    // The tests that belong to the attribution are read only after this delay, which is 5 seconds
    // unless the remote value differs.
    co_await seconds(VGRemoteConfig::GetDoubleValue(NetworkCohortsDelay));
    SetCohortAttributes(GetUniqueNetworkAttributedABTests());
}

// --- Syncing ---

void VGRevenuecat::SyncAttributesWithRateLimit()
{
    // Sliding window: drops the times that are more than 60 seconds old, so the size of the queue
    // is the number of syncs that still count. The oldest time is at the front.
    const double now = FrameLoop::instance().realTime();
    while (!m_syncCallTimestamps.empty() && now - m_syncCallTimestamps.front() > SyncWindow)
        m_syncCallTimestamps.pop_front();
    if (m_syncCallTimestamps.size() < MostSyncs) {
        m_syncCallTimestamps.push_back(now);
        // Tells a retry that is still waiting that it is no longer needed.
        m_pendingSyncAttributes = false;
        startTask(this, SyncAttributes());
        return;
    }
    // One retry is enough for any number of calls, since the sync takes no arguments and the
    // attributes are already with the service.
    if (m_pendingSyncAttributes)
        return Log(QStringLiteral("SyncAttributes rate limit exceeded and retry already scheduled."));
    m_pendingSyncAttributes = true;
    // Waits until the oldest sync leaves the window. Example: after syncs at 0, 10, 20, 30 and 40,
    // a call at 45 waits 0 - 45 + 60 + 0.1 = 15.1 seconds. The extra 0.1 is needed because a time
    // exactly 60 seconds old still counts.
    const double delay = m_syncCallTimestamps.front() - now + SyncWindow + 0.1;
    Log(QStringLiteral("SyncAttributes rate limit exceeded. Scheduling retry in %1 seconds.").arg(delay, 0, 'f', 1));
    startTask(this, DelayedSyncAttributes(delay));
}

Task<> VGRevenuecat::DelayedSyncAttributes(double delay)
{
    co_await realSeconds(delay);
    // Goes through the limit again instead of syncing directly, so that the retry is counted too.
    if (std::exchange(m_pendingSyncAttributes, false)) // no other sync has happened meanwhile
        SyncAttributesWithRateLimit();
}

Task<> VGRevenuecat::SyncAttributes()
{
    // Switching the sync off remotely stops only this request; SetAttributes() still hands the
    // values to the service.
    if (!VGRemoteConfig::GetBooleanValue(EnableAttributeSync) || !VGUserConsent::AllowsStatistics())
        co_return;
    Log(QStringLiteral("Sync Attributes..."));
    const auto error = co_await purchaseService().syncAttributes();
    if (error)
        LogWarning(QStringLiteral("...Attribute sync failed: %1 - %2").arg(error->message, error->underlyingMessage));
    else
        Log(QStringLiteral("...Attributes synced!"));
}

void VGRevenuecat::SyncPurchases()
{
    // Only the presence of the key counts, not its value. configure() and SyncAfterRestore() share
    // it, so whichever comes first does the sync.
    if (Preferences::instance().has(AlreadySynced) || !VGUserConsent::AllowsStatistics())
        return;
    Log(QStringLiteral("Syncing purchases"));
    purchaseService().syncPurchases();
    Preferences::instance().setInt(AlreadySynced, 1);
}

Task<> VGRevenuecat::SyncAfterRestore()
{
    const std::optional<int> active = co_await purchaseService().countActiveEntitlements();
    // An empty optional isn't equal to 0, so nothing is synced if the service gives no count.
    if (active == 0)
        SyncPurchases();
}

} // namespace Vantigo::inline IAP
