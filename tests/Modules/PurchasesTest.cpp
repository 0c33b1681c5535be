/*
 * Checks how purchases travel between the game, the manager and a store, and what the purchase
 * service is told about them. TestStore stands in for the store: it notes the requests that reach
 * it and reports results when a test says so. PurchasesTest::open() starts a run with three
 * products and writes down what the listeners hear. PurchaseServiceTest adds the service and reads
 * its calls from the recorded events; there, open() prepares a run and start() lets the modules
 * begin, so remote values and A/B tests must be set between the two.
 */
#include "Modules/Core/VGMainSettings.h"
#include "Modules/IAP/VGIAPAbstract.h"
#include "Modules/IAP/VGIAPManager.h"
#include "Modules/IAP/VGRevenuecat.h"
#include "Modules/MMP/VGAdjust.h"
#include "Modules/ModulesFixture.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Local/Catalogue.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalPurchaseService.h"

using namespace Vantigo;
using Pelmora::Platform::Local::activeEntitlements;
using Pelmora::Platform::Local::CatalogueProduct;
using Pelmora::Platform::Local::loadCatalogue;
using Pelmora::Platform::Local::network;
using Pelmora::Platform::Local::recordedEvents;

namespace {

const VGIAPProduct Gems{"gems", "apple.gems", "amazon.gems", VGProductType::CONSUMABLE};
const VGIAPProduct NoAds{"no_ads", "apple.no_ads", "amazon.no_ads", VGProductType::NON_CONSUMABLE};
const VGIAPProduct Club{"club", "apple.club", "amazon.club", VGProductType::SUBSCRIPTION};

// A store that is controlled by the test.
class TestStore : public VGModuleAbstract<TestStore, VGIAPCallbacks, VGIAPSettings /* any will do */, VGIAPAbstract>
{
public:
    QString EventName() const override { return "TestStore"; }
    QString RemoteConfigKey() const override { return "TestStore"; }

    using VGIAPAbstract::PurchaseFailedEvent;
    using VGIAPAbstract::RestorationFailedEvent;
    // Reports a purchase as a store does when the payment went through, without a request from the
    // game before it.
    void buy(const VGIAPProduct &product)
    {
        PurchaseSucceededEvent(product, {.price = 0.99, .currencyCode = "EUR"}, {});
    }
    void restore(const VGIAPProduct &product) { RestorationSucceededEvent(product, {}, {}); }

    QStringList requests;

protected:
    void InitializeModule() override { InitializationComplete(true); }
    // The pointer is null when the id belongs to no product of the current store; the request
    // arrives all the same and is noted as "nothing".
    void RequestPurchase(const VGIAPProduct *product) override { requests.append(product ? product->Id() : "nothing"); }
    void RequestRestore() override { requests.append("restore"); }
};

class PurchasesTest : public ModulesFixture
{
protected:
    void open()
    {
        restart();
        heard.clear();
        // Replaces the game's own products for this run, before the store is created.
        VGIAPManager::Instance().Settings()->Products = {Gems, NoAds, Club};
        TestStore::Instance();
        VGIAPCallbacks &purchases = VGIAP::Callbacks();
        // Makes a listener that notes, for example, "bought gems". The trailing parameters accept
        // whatever else a callback passes, so one lambda fits all three. `what` is captured by
        // value because the listener outlives this call.
        const auto hear = [this](const QString &what) {
            return [this, what](const VGIAPProduct &product, const auto &, const auto &...) {
                heard.append(what + ' ' + product.Id());
            };
        };
        purchases.OnPurchaseSucceeded.add(this, hear("bought"));
        purchases.OnRestorationSucceeded.add(this, hear("restored"));
        purchases.OnPurchaseFailed.add(this, hear("failed"));
        VGAnalytics::Callbacks().OnSendDesignEventDictio.add(
            this, [this](const QString &event, const CustomFields &, float) { events.append(event); });
    }

    QStringList heard;
    // Names of the analytics events. Unlike `heard`, open() does not clear them.
    QStringList events;
};

TEST_F(PurchasesTest, ARequestReachesTheStores)
{
    open();
    VGIAP::BuyProduct("gems");
    VGIAP::BuyProduct("amazon.gems"); // an id of another store
    VGIAP::Restore();
    VGMainSettings::settings()->AmazonStoreSetup = true;
    VGIAP::BuyProduct("amazon.gems");
    VGIAP::BuyProduct("apple.gems");
    // Id() depends on the store: the same product is "gems" at first and "amazon.gems" once
    // AmazonStoreSetup is true, and an id of the other store then finds nothing.
    EXPECT_EQ(TestStore::Instance().requests, (QStringList{"gems", "nothing", "restore", "amazon.gems", "nothing"}));

    open();
    VGRemoteConfig::OverrideDefaultValue("VGIAP", 0);
    VGUserConsent::TriggerCompleteCallback();
    VGIAP::BuyProduct("gems");
    EXPECT_TRUE(TestStore::Instance().requests.isEmpty()) << "purchases are switched off";
}

TEST_F(PurchasesTest, WhatIsBoughtOnceIsReportedOnce)
{
    open();
    TestStore &store = TestStore::Instance();
    store.buy(Gems);
    store.buy(Gems);
    store.restore(NoAds);
    // Not reported: the player already owns it through the restoration.
    store.buy(NoAds);
    store.buy(Club);
    // Not reported either, as the subscription was just bought. Buying it again is, because that
    // is a renewal.
    store.restore(Club);
    store.buy(Club); // the subscription is renewed
    store.restore(Gems);
    store.PurchaseFailedEvent(Gems, "no money");
    // A failed restoration may come without a product. `heard` has no listener for it, but
    // analytics gets an event.
    store.RestorationFailedEvent(nullptr, "no line");
    EXPECT_EQ(heard, (QStringList{"bought gems", "bought gems", "restored no_ads", "bought club", "bought club",
                                  "restored gems", "failed gems"}));
    // Seven entries were heard, so there are eight events; the additional one is the failed
    // restoration.
    EXPECT_EQ(events.size(), heard.size() + 1);
    EXPECT_EQ(events.filter("PurchaseSucceeded:gems").size(), 2);
}

TEST_F(PurchasesTest, TheLastPurchaseOfAProductIsKept)
{
    open();
    VGIAPManager::StorePurchaseInfo("gems", {"order 1", "receipt", 0.99, "EUR", "payload"});
    // A new run, so what is read below comes from saved data.
    open();
    const VGIAPPurchaseInfo kept = VGIAPManager::GetPurchaseInfo("gems");
    // The payload is not saved and comes back empty.
    EXPECT_EQ(kept.transactionID + kept.receipt + kept.currencyCode + kept.payload, "order 1receiptEUR");
    // The price is saved as a float, so it returns as the double nearest to that float and not as
    // 0.99 exactly.
    EXPECT_EQ(kept.price, double(0.99F));
    EXPECT_EQ(VGIAPManager::GetPurchaseInfo("club").price, 0);

    VGIAPManager::Instance().AddProductInfo({.id = "gems", .title = "60 gems"});
    VGIAPManager::Instance().AddProductInfo({.id = "gems", .title = "another"});
    // The first information added for an id stays; a later one does not replace it.
    EXPECT_EQ(VGIAP::GetProductInfo("gems")->title, "60 gems");
    EXPECT_FALSE(VGIAP::GetProductInfo("club"));
}

// New products of the game must also be added to the modules' settings.
TEST_F(PurchasesTest, TheModulesKnowAllProductsOfTheGame)
{
    // There is no open() here, since it would replace the game's products with the three above.
    const auto catalogue = loadCatalogue();
    // With an empty catalogue the loop would pass without checking anything.
    ASSERT_FALSE(catalogue.products.isEmpty());
    for (const CatalogueProduct &sold : catalogue.products) {
        const VGIAPProduct *known = VGIAP::GetProduct(sold.storeId);
        ASSERT_TRUE(known) << sold.storeId.toStdString();
        // Only consumable or not is compared, so a subscription and a non-consumable product count
        // as the same here.
        EXPECT_EQ(known->ProductType == VGProductType::CONSUMABLE, sold.consumable) << sold.storeId.toStdString();
    }
}

// --- The purchase service ---

class PurchaseServiceTest : public PurchasesTest
{
protected:
    // The value is global and would reach the next test. The destructor resets it even when an
    // assertion ended the test early.
    ~PurchaseServiceTest() override { activeEntitlements() = 0; }

    void open(const QStringList &tests = {}, const OrderedMap<QString, QVariant> &remote = {})
    {
        PurchasesTest::open();
        // Cleared after the restart, so count() and attributes() cover the current run only.
        recordedEvents().clear();
        VGAdjust::Instance();
        VGRevenuecat::Instance();
        for (const auto &[key, value] : remote)
            VGRemoteConfig::OverrideDefaultValue(key, value);
        for (const QString &test : tests)
            VGRemoteConfig::CurrentABTests().push_back({.Id = test});
    }
    // Completing the consent is what lets the modules start; the second of game time gives them
    // room to do it.
    void start()
    {
        VGUserConsent::TriggerCompleteCallback();
        wait(1);
    }

    static QVariantMap attributes() // all attributes that were set, sorted by name
    {
        QVariantMap all;
        for (const auto &event : recordedEvents()) {
            // The list is shared with other services, hence the check of the service. An attribute
            // that was set again replaces its earlier value.
            if (event.service == u"Purchases" && event.name == u"Attributes")
                all.insert(event.parameters);
        }
        return all;
    }
    static int count(const char *event)
    {
        return int(std::ranges::count_if(recordedEvents(), [&](const auto &each) {
            return each.service == u"Purchases" && each.name == QLatin1String(event);
        }));
    }
};

TEST_F(PurchaseServiceTest, ItReceivesThePlayersAttributes)
{
    open({"a", "b"});
    VGRevenuecat::Instance().SetProgressionAttributes("", "world 2");
    wait(1);
    EXPECT_TRUE(attributes().isEmpty()) << "nothing starts before the player has been asked";
    // "b" is in both lists and must be sent once, so "c" becomes rc_cohort2 and there is no
    // rc_cohort3.
    VGRemoteConfig::NetworkAttributedABTests() = {{.Id = "b"}, {.Id = "c"}};
    start();
    // Four seconds after the start the attributed tests are still missing; three seconds later
    // they are there.
    wait(3);
    EXPECT_EQ(attributes().keys(),
              (QStringList{"rc_app_version", "rc_cohort0", "rc_cohort1", "rc_progression_01", "rc_progression_02"}));
    wait(3); // the tests that came with the attribution
    EXPECT_EQ(attributes().value("rc_cohort2"), "c");
    EXPECT_FALSE(attributes().contains("rc_cohort3"));
    EXPECT_GE(count("AttributionId"), 1);
    EXPECT_EQ(count("MediaSource"), 1);
    EXPECT_EQ(linesWith("local-google"), 0);
}

TEST_F(PurchaseServiceTest, SyncsAreLimitedPerMinute)
{
    open({}, {{"VGAdjust", 0}});
    start(); // the first of five syncs
    // Four of the nine changes use up the limit of five. The fifth schedules a retry and the other
    // four find it already scheduled.
    for (int change = 0; change < 9; ++change)
        VGRevenuecat::Instance().SetAttribute("level", QString::number(change));
    wait(1);
    EXPECT_EQ(count("SyncAttributes"), 5);
    EXPECT_EQ(linesWith("Scheduling retry in 59.1 seconds."), 1);
    EXPECT_EQ(linesWith("retry already scheduled"), 4);
    // The retry is due 59.1 seconds after the changes: 1 + 57.9 = 58.9 is just too early, and one
    // more second is enough.
    wait(57.9);
    EXPECT_EQ(count("SyncAttributes"), 5);
    wait(1);
    EXPECT_EQ(count("SyncAttributes"), 6) << "one for all that came meanwhile";

    // Lets the minute run out, so that the next change is synced immediately and meets the
    // failure.
    wait(120);
    network().failNext("PurchaseService.syncAttributes", {Pelmora::Platform::Failure::Kind::Service, "busy"});
    VGRevenuecat::Instance().SetAttribute("level", "10");
    wait(1);
    EXPECT_EQ(linesWith("...Attribute sync failed: The attributes are not synced - busy"), 1);
}

TEST_F(PurchaseServiceTest, PurchasesAreSyncedOnceOnEachPhone)
{
    open();
    start();
    EXPECT_EQ(count("SyncPurchases"), 1);
    // A restart keeps the saved data, which remembers that the purchases were synced.
    open();
    start();
    EXPECT_EQ(count("SyncPurchases"), 0);

    // Without saved data this is a new phone. The remote value now makes the sync wait for a
    // restored subscription: NoAds is none, and Club does not count while the service has an
    // active entitlement.
    Preferences::instance().removeAll();
    open({}, {{"RevenuecatSyncOnSubRestore", 1}});
    start();
    TestStore::Instance().restore(NoAds);
    wait(1);
    activeEntitlements() = 1; // the service already knows the player
    TestStore::Instance().restore(Club);
    wait(1);
    EXPECT_EQ(count("SyncPurchases"), 0);
    activeEntitlements() = 0;
    // Raised directly, so the listeners hear of Club whether or not the store would report it a
    // second time. The first call syncs and the second does not.
    VGIAP::Callbacks().OnRestorationSucceeded.raise(Club, {}, {});
    wait(1);
    VGIAP::Callbacks().OnRestorationSucceeded.raise(Club, {}, {});
    wait(1);
    EXPECT_EQ(count("SyncPurchases"), 1);
}

TEST_F(PurchaseServiceTest, PurchasesAndTheServiceAreSwitchedOffSeparately)
{
    open({}, {{"VGIAP", 0}});
    start();
    // Switching off purchases leaves the service running.
    EXPECT_EQ(count("Configure"), 1);

    open({}, {{"VGRevenuecat", 0}});
    start();
    VGRevenuecat::Instance().SetAttribute("level", "1");
    VGMMP::Callbacks().OnAttributionChanged.raise({.network = "Organic"});
    // Long enough for attributes that are sent with a delay to show up, if there were any.
    wait(10);
    EXPECT_EQ(count("Configure") + count("Attributes") + count("SyncAttributes"), 0);
}

} // namespace
