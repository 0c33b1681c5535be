/*
 * Checks what the local phone services do for the game: ads, the store, notifications, links,
 * sharing, crash reports, analytics and prices. Most results come as signals or callbacks, which
 * the tests collect in local lists while advance() moves the time on by hand. Local::network()
 * brings in failures and misbehaviour, and Local::Screen plays the part of the display. After
 * restart() the tests look the services up and connect to them again, since earlier connections
 * belong to the services from before.
 */
#include "LocalServicesFixture.h"
#include "Platform/Ads.h"
#include "Platform/Analytics.h"
#include "Platform/GameAnalytics.h"
#include "Platform/BillingStore.h"
#include "Platform/CrashReporter.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Notifications.h"
#include "Platform/Phone.h"

#include "Engine/Files.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QLocale>

#include <algorithm>

using namespace Pelmora;
using namespace Pelmora::Platform;
using State = BillingTransaction::State;

namespace {

class LocalPhoneTest : public LocalServicesFixture
{
protected:
    // The screen is shared by all tests, and one of them switches its ads off. This runs even if a
    // test ends early.
    void TearDown() override
    {
        Local::Screen::instance().adsReady = true;
        LocalServicesFixture::TearDown();
    }
    static void advance(double seconds) { FrameLoop::instance().advance(seconds); }
};

} // namespace

TEST_F(LocalPhoneTest, AnAdIsLoadedShownAndGone)
{
    using Kinds = QList<AdEvent::Kind>;
    struct Case
    {
        const char *name;
        AdFormat format;
        bool failing;
        double closedAfter; // 0 if watched to the end
        Kinds events;
    };
    const Case cases[] = {
        {"a watched ad earns its reward",
         AdFormat::Rewarded,
         false,
         0,
         {AdEvent::Displayed, AdEvent::Paid, AdEvent::Rewarded, AdEvent::Hidden}},
        {"a closed one does not", AdFormat::Rewarded, false, 1, {AdEvent::Displayed, AdEvent::Paid, AdEvent::Hidden}},
        {"nobody rewards an interstitial",
         AdFormat::Interstitial,
         false,
         0,
         {AdEvent::Displayed, AdEvent::Paid, AdEvent::Hidden}},
        {"the ad cannot be shown", AdFormat::Interstitial, true, 0, {AdEvent::DisplayFailed}},
    };
    Ads &ads = *services().ads;
    Kinds events;
    // The callback writes to a local list, so it is removed again before the test returns.
    ads.onEvent = [&](const AdEvent &event) { events.append(event.kind); };
    // Filled by the screen when an ad starts; calling it closes that ad as a player would.
    std::function<void()> close;
    connect(&Local::Screen::instance(), &Local::Screen::adStarted, this,
            [&](const Local::TestAd &ad) { close = ad.close; });

    for (const Case &c : cases) {
        SCOPED_TRACE(c.name);
        // Also shows, from the second round on, that an ad is used up once shown or failed and
        // must be loaded anew.
        EXPECT_FALSE(ads.isReady("unit"));
        ads.load(c.format, "unit");
        advance(0.5);
        EXPECT_EQ(events, Kinds{AdEvent::Loaded});
        EXPECT_TRUE(ads.isReady("unit"));
        events.clear();
        // Affects the next show only, so loading still succeeds and the failure comes as
        // DisplayFailed.
        if (c.failing)
            Local::network().failNext("Ads.show", {Failure::Kind::Service, "broken"});
        // Events come from a later frame, so a caller can finish its own work after show() before
        // it hears of them.
        ads.show("unit", "Shop");
        EXPECT_TRUE(events.isEmpty()) << "not before the next frame";
        advance(0.5);
        // An ad closed after 0.5 + 1 seconds earns no reward but is still paid. An ad left alone
        // has 0.5 + 4 seconds to reach its end.
        if (c.closedAfter > 0) {
            advance(c.closedAfter);
            close();
        }
        advance(4);
        EXPECT_EQ(events, c.events);
        events.clear();
    }
    // With no ads to be had, loading answers with a failure rather than with silence.
    Local::Screen::instance().adsReady = false;
    ads.load(AdFormat::Rewarded, "unit");
    advance(0.5);
    EXPECT_EQ(events, Kinds{AdEvent::LoadFailed});
    ads.onEvent = {};
}

TEST_F(LocalPhoneTest, TheStoreRemembersNonConsumables)
{
    const QString removeAds = "io.marrowby.quillbright.removeads";
    const QString gems = "io.marrowby.quillbright.hc_s";
    // The last value tells whether a product is used up. REMOVE_ADS is not, so the store must
    // remember it; the gems are, and can be bought again. GONE is unknown to the store.
    const QList<BillingProductDefinition> definitions = {
        {"REMOVE_ADS", removeAds, false}, {"HC_S", gems, true}, {"GONE", "io.marrowby.quillbright.gone", true}};
    QList<BillingProduct> products;
    QList<State> states;
    QStringList restored;
    // Connects before initialize(), so that nothing reported while the store opens is missed. The
    // store is looked up on each call because a restart comes in between.
    const auto open = [&] {
        BillingStore &store = *services().billing;
        connect(&store, &BillingStore::initialized, this, [&](const auto &known, const QString &error) {
            products = known;
            // Either products or an error must arrive, not both and not neither.
            EXPECT_EQ(error.isEmpty(), !known.isEmpty());
        });
        connect(&store, &BillingStore::transactionsChanged, this, [&](const auto &transactions) {
            for (const BillingTransaction &transaction : transactions)
                states.append(transaction.state);
        });
        connect(&store, &BillingStore::restoreFinished, this, [&](const auto &transactions, const QString &) {
            restored.clear();
            for (const BillingTransaction &transaction : transactions)
                restored.append(transaction.product.id);
        });
        store.initialize(definitions);
        advance(1);
    };

    // A store opened offline knows no products. The restart lets the next open() begin anew.
    Local::network().offline = true;
    open();
    EXPECT_TRUE(products.isEmpty());
    Local::network().offline = false;
    restart();
    open();
    ASSERT_EQ(products.size(), 2) << "the store does not know the third";
    EXPECT_FALSE(products[0].price.isEmpty());

    Local::network().failNext("BillingStore.buy", {Failure::Kind::Service, "declined"});
    // Clears the states first, so the returned list holds just what this purchase caused.
    const auto buy = [&](const BillingProduct &product) {
        states.clear();
        services().billing->buy(product);
        advance(1);
        return states;
    };
    EXPECT_EQ(buy(products[0]), (QList<State>{State::Purchasing, State::Failed}));
    EXPECT_FALSE(services().billing->isPurchased(products[0]));
    EXPECT_EQ(buy(products[0]), (QList<State>{State::Purchasing, State::Purchased}));
    EXPECT_EQ(buy(products[1]), (QList<State>{State::Purchasing, State::Purchased}));
    // Built by hand, since the store listed no such product. It must fail as a transaction does,
    // after Purchasing, so the buyer gets an answer.
    EXPECT_EQ(buy({"GONE", "io.marrowby.quillbright.gone", {}, 0, {}}),
              (QList<State>{State::Purchasing, State::Failed}));

    restart();
    open();
    EXPECT_TRUE(services().billing->isPurchased(products[0]));
    EXPECT_FALSE(services().billing->isPurchased(products[1])) << "gems are used up";
    // Restoring brings back only what is owned for good; the gems bought above must not be given
    // again.
    services().billing->restorePurchases();
    advance(1);
    EXPECT_EQ(restored, QStringList{"REMOVE_ADS"});

    // With the connections cut, nobody hears of this purchase. The next open() has to report it,
    // and as Purchased alone, because its buying is long over.
    services().billing->disconnect(this);
    buy(products[1]);
    open();
    EXPECT_EQ(states, QList<State>{State::Purchased}) << "paid for while the game began anew";
}

TEST_F(LocalPhoneTest, AMisbehavingStoreReportsEachSaleInTheEnd)
{
    using Local::Manners;
    const BillingProduct gems{"HC_S", "io.marrowby.quillbright.hc_s", {}, 0, {}};
    QList<State> states;
    // Holds the transaction ids, not the number of reports, so a sale that is told twice counts
    // once.
    QSet<QString> sales;
    const auto open = [&] {
        restart();
        connect(services().billing.get(), &BillingStore::transactionsChanged, this, [&](const auto &transactions) {
            for (const BillingTransaction &transaction : transactions) {
                states.append(transaction.state);
                if (transaction.state == State::Purchased)
                    sales.insert(transaction.id);
            }
        });
        services().billing->initialize({{gems.id, gems.platformId, true}});
        advance(1);
    };
    const struct
    {
        Manners manners;
        // What follows Purchasing within the first second.
        QList<State> soon;
        QList<State> later; // after a minute or a restart
    } Cases[] = {{Manners::Late, {}, {State::Purchased}},
                 {Manners::Silent, {}, {State::Purchased}},
                 {Manners::Unheard, {State::Failed}, {State::Purchased}},
                 {Manners::Restored, {State::Restored}, {State::Purchased}},
                 {Manners::Unknown, {State::Unknown}, {State::Purchased}},
                 {Manners::Twice, {State::Purchased, State::Purchased}, {}},
                 {Manners::Cut, {State::Purchased}, {}}};
    for (const auto &each : Cases) {
        SCOPED_TRACE(int(each.manners));
        open();
        // Opening may still report something left from the case before, so the lists are emptied
        // only after it.
        states.clear();
        sales.clear();
        Local::network().beRude("BillingStore.buy", each.manners);
        services().billing->buy(gems);
        advance(1);
        EXPECT_EQ(states, QList<State>{State::Purchasing} + each.soon);
        EXPECT_EQ(Local::network().offline, each.manners == Manners::Cut);
        // The line must be up again before the store is reopened, or the next case would begin
        // offline.
        Local::network().offline = false;
        states.clear();
        // The minute gives a late answer its time, and the restart in open() gives the store its
        // chance to report what it still owes. Both go into one list, so the sale must come
        // exactly once from the two together.
        advance(60);
        open();
        EXPECT_TRUE(std::ranges::equal(states, each.later));
        // The ids were not cleared in between, so this covers early and late reports: one
        // purchase, one id, whatever the store did.
        EXPECT_EQ(sales.size(), 1);
    }
}

TEST_F(LocalPhoneTest, NotificationsAreReplacedByIdAndOutliveTheGame)
{
    const DateTime evening(2026, 3, 10, 20, 0, 0, DateTime::Kind::Local);
    // The second "daily" takes the place of the first, so two notifications remain. Cancelling
    // "energy" after the restart works on one that was scheduled before it and leaves just the new
    // one.
    services().notifications->schedule({"daily", "Old", "", evening});
    services().notifications->schedule({"energy", "Full", "", evening});
    services().notifications->schedule({"daily", "New", "Play", evening.addDays(1)});
    restart();
    services().notifications->cancel("energy");
    const QList<Notification> left = services().notifications->scheduled();
    ASSERT_EQ(left.size(), 1);
    EXPECT_EQ(left[0].title, "New");
    EXPECT_EQ(left[0].when, evening.addDays(1));
}

TEST_F(LocalPhoneTest, LinkWaitsUntilItIsTaken)
{
    Local::Screen::instance().openLink("game://play?challenge=1");
    restart(); // the link was opened before the game started
    int received = 0;
    // Connected only after the restart, so the first link isn't counted: it is found by asking,
    // while the second is announced as well.
    connect(services().phone.get(), &Phone::linkReceived, this, [&] { ++received; });
    EXPECT_EQ(services().phone->takeIncomingLink(), "game://play?challenge=1");
    // Taking a link removes it, so the same challenge isn't opened twice.
    EXPECT_EQ(services().phone->takeIncomingLink(), "");
    Local::Screen::instance().openLink("game://play?challenge=2");
    EXPECT_EQ(received, 1);
    EXPECT_EQ(services().phone->takeIncomingLink(), "game://play?challenge=2");
}

TEST_F(LocalPhoneTest, SharedTextIsOnTheClipboard)
{
    // The screen is told of the copied text too, so that it can be shown to the player.
    QString shown;
    connect(&Local::Screen::instance(), &Local::Screen::textCopied, this, [&](const QString &text) { shown = text; });
    services().phone->share("🟩🟨⬛ 3/6");
    EXPECT_EQ(QGuiApplication::clipboard()->text(), "🟩🟨⬛ 3/6");
    EXPECT_EQ(shown, "🟩🟨⬛ 3/6");
}

TEST_F(LocalPhoneTest, CrashReportContainsTheLogBeforeTheError)
{
    // More lines than the report keeps: the latest must be in it and the earliest must have gone.
    for (int i = 0; i < 500; ++i)
        services().crashReporter->log("line " + QString::number(i));
    services().crashReporter->setUserId("player 7");
    services().crashReporter->recordError("It broke");
    const QByteArray report = readFile(folder() + "/CrashReport.txt").value_or("");
    EXPECT_TRUE(report.contains("player 7") && report.contains("It broke") && report.contains("line 499\n"));
    EXPECT_FALSE(report.contains("line 1\n")) << "it must not grow for ever";
}

TEST_F(LocalPhoneTest, EventsAreRecordedByService)
{
    // The record is shared by all tests, so events of an earlier one would spoil the count.
    Local::recordedEvents().clear();
    services().cloudAnalytics->record("shop_opened", {{"gem_balance", 12}});
    GameAnalytics &gameAnalytics = *services().gameAnalytics;
    gameAnalytics.initialize();
    gameAnalytics.addProgressionEvent(ProgressionStatus::Complete, {"Endless", "12"}, {});
    // Events added from here on are dropped, not kept for later, so only two are left. The status
    // and the parts of a progression event become one name, joined by colons.
    gameAnalytics.setSubmissionEnabled(false);
    gameAnalytics.addDesignEvent("unwanted", 0);
    const QList<Local::RecordedEvent> &events = Local::recordedEvents();
    ASSERT_EQ(events.size(), 2);
    EXPECT_EQ(events[0].service, "Cloud");
    EXPECT_EQ(events[0].parameters.value("gem_balance"), 12);
    EXPECT_EQ(events[1].service, "GameAnalytics");
    EXPECT_EQ(events[1].name, "Complete:Endless:12");
}

TEST_F(LocalPhoneTest, PricesHaveTheirCentsInCountriesWithoutAny)
{
    const QLocale before;
    // Japan and Korea use no decimals in their prices, and Iran and Egypt may write other digits.
    // The text shown must still hold the amount with two decimals in the country's own way of
    // writing.
    for (const char *country : {"en_US", "de_DE", "ja_JP", "ko_KR", "fa_IR", "ar_EG"}) {
        SCOPED_TRACE(country);
        const QLocale locale{QString(country)};
        // Set before the store is opened, because the price text is made with the default locale.
        // That default holds for the whole process, hence the reset at the end.
        QLocale::setDefault(locale);
        QString price;
        double amount = 0;
        connect(services().billing.get(), &BillingStore::initialized, this, [&](const QList<BillingProduct> &products) {
            price = products.value(0).price;
            amount = products.value(0).priceValue;
        });
        services().billing->initialize({{"REMOVE_ADS", "io.marrowby.quillbright.removeads", false}});
        advance(1);
        EXPECT_GT(amount, 0);
        EXPECT_TRUE(price.contains(locale.toString(amount, 'f', 2))) << qPrintable(price);
    }
    QLocale::setDefault(before);
}
