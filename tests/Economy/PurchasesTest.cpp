/*
 * Follows real-money purchases from the store to the wallet and the cloud, through failures,
 * restarts, lost connections and sign-outs. A purchase may be started here with BuyProduct() or
 * arrive by itself in the billing service's transactionsChanged signal; both have to grant what
 * was paid for once the wallet can take it. Tests advance the frame loop between the steps, so
 * that a signal can arrive in the middle of a purchase. A new manager plays the part of the next
 * run of the game, while account and saved files stay.
 */
#include "EconomyFixture.h"
#include "Economy/PaidRewards.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Platform/BillingStore.h"
#include "Platform/Local/LocalNetwork.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Support/Player.h"

using namespace Pelmora;
using Platform::Failure;
using Platform::Local::network;

namespace {

class Purchases : public EconomyFixture
{
protected:
    void SetUp() override
    {
        EconomyFixture::SetUp();
        signIn();
        open();
    }
    // Serves as the next run of the game too: the old manager is destroyed, and the new one has to
    // find again what was bought.
    void open()
    {
        startEconomy();
        run(economy->InitializeShop());
    }
    void buy(const QString &id, bool discount = false)
    {
        // Clears the last answer, so that an old success can't pass for this one.
        status.reset();
        // The last argument is the bonus in percent, which applies if discount is set: 60 gems
        // become 60 + 30 = 90.
        economy->BuyProduct(
            id, [this](const RealMoneyPurchaseResult &result) { status = result.purchaseStatus; }, discount, 50);
        FrameLoop::instance().advance(5);
    }
    int gems() { return economy->GetBalance("GEM"); }

    // Empty as long as no answer has come.
    std::optional<PurchaseStatus> status;
};

} // namespace

TEST_F(Purchases, GrantsWhatWasPaidForAndKeepsTheCloudInStep)
{
    buy("HC_XS");
    EXPECT_EQ(status, PurchaseStatus::Success);
    EXPECT_EQ(gems(), 60);
    EXPECT_EQ(cloudBalance("GEM"), 60);

    buy("HC_XS", true);
    EXPECT_EQ(gems(), 60 + 90) << "with its bonus";
    buy("HC_XS");
    EXPECT_EQ(gems(), 60 + 90 + 60) << "without one";
    // The bonus must not be written into the catalogue, or later purchases would get it too.
    EXPECT_EQ(economy->GetStoreProducts().RealMoneyPurchasables[0].rewards[0].amount, 60);
}

TEST_F(Purchases, AReplacedPurchaseDoesNotLeaveItsBonus)
{
    // No frames run between the two calls, so this purchase is still open when the next one
    // begins. Its bonus must go with it: 60 gems, not 90.
    economy->BuyProduct("HC_XS", {}, true);
    buy("HC_XS"); // replaces the previous purchase
    EXPECT_EQ(gems(), 60);
}

TEST_F(Purchases, ReportsWhyAPurchaseFailed)
{
    buy("NO_SUCH_THING");
    EXPECT_EQ(status, PurchaseStatus::Failed);
    // Fails the next call of this kind, so later purchases aren't affected.
    network().failNext("BillingStore.buy", {Failure::Kind::Service, "card refused"});
    buy("HC_XS");
    EXPECT_EQ(status, PurchaseStatus::Failed);
    network().offline = true;
    buy("HC_XS");
    EXPECT_EQ(status, PurchaseStatus::NoInternetConnection);
    // Opened while offline, so the store has no products yet. The purchase right after the
    // connection returns fails for that reason and not for lack of a line.
    open();
    network().offline = false;
    buy("HC_XS");
    EXPECT_EQ(status, PurchaseStatus::Failed) << "the store could not be opened at the start";
    EXPECT_EQ(gems(), 0);
}

TEST_F(Purchases, AnOutdatedProductListKeepsThePrices)
{
    const Platform::BillingProduct removal = economy->GetProductDataWithId("io.marrowby.quillbright.removeads").value();
    // This list lacks the gem packs. Taking it as the complete one would remove their prices.
    emit Platform::services().billing->initialized({removal}, {});
    FrameLoop::instance().advance(2);
    EXPECT_NE(economy->GetPrice("HC_XS"), QString());
    buy("HC_XS");
    EXPECT_EQ(gems(), 60);
}

TEST_F(Purchases, FindsTheRemovalOfAdsAgainInEachRun)
{
    EXPECT_FALSE(economy->playerOwnsRemoveAdsToken);
    buy("REMOVE_ADS");
    EXPECT_EQ(status, PurchaseStatus::Success);
    EXPECT_TRUE(economy->playerOwnsRemoveAdsToken);
    buy("REMOVE_ADS");
    EXPECT_EQ(status, PurchaseStatus::AlreadyPurchased);
    open();
    EXPECT_TRUE(economy->playerOwnsRemoveAdsToken);
    // Signed out, the new manager gets no catalogue and must still find that the ads were removed.
    Platform::services().accounts->signOut();
    open();
    EXPECT_TRUE(economy->playerOwnsRemoveAdsToken) << "without a catalogue too";
}

TEST_F(Purchases, APurchaseOfAnEarlierRunIsGrantedInThisOne)
{
    using State = Platform::BillingTransaction::State;
    const auto product = economy->GetProductDataWithId("io.marrowby.quillbright.hc_s");
    ASSERT_TRUE(product);
    status.reset();
    economy->BuyProduct("HC_XS", [this](const RealMoneyPurchaseResult &result) { status = result.purchaseStatus; });
    FrameLoop::instance().advance(0.5);
    // Arrives half a second into the purchase of HC_XS and pays for another pack. It grants 150
    // gems, and the callback must keep waiting for its own purchase.
    emit Platform::services().billing->transactionsChanged({{*product, State::Purchased, {}}});
    EXPECT_EQ(gems(), 150) << "what was paid for, not what is being bought";
    EXPECT_FALSE(status);
    FrameLoop::instance().advance(5);
    // 150 from the earlier purchase and 60 from this one.
    EXPECT_EQ(gems(), 210);
    EXPECT_EQ(status, PurchaseStatus::Success);

    Platform::services().accounts->signOut();
    network().offline = true;
    // The wallet can't take this now, so the reward has to wait. The transaction carries no
    // identifier and counts as a new purchase of the same pack: 210 + 150 = 360.
    emit Platform::services().billing->transactionsChanged({{*product, State::Purchased, {}}});
    EXPECT_EQ(gems(), 210);
    network().offline = false;
    FrameLoop::instance().advance(2);
    EXPECT_EQ(gems(), 360) << "as soon as the wallet takes it";
}

TEST_F(Purchases, ABonusIsNotLostWhenThePurchaseEndsInALaterRun)
{
    const auto product = economy->GetProductDataWithId("io.marrowby.quillbright.hc_xs");
    // The purchase isn't complete, but it may still be paid for later, so its bonus has to be
    // remembered across the restart.
    network().failNext("BillingStore.buy", {Failure::Kind::Service, "a parent has to allow it"});
    buy("HC_XS", true);
    EXPECT_EQ(gems(), 0);
    open();
    emit Platform::services().billing->transactionsChanged(
        {{*product, Platform::BillingTransaction::State::Purchased, {}}});
    // 60 gems and the remembered bonus of 30.
    EXPECT_EQ(gems(), 90);
}

TEST_F(Purchases, AnOlderPurchaseDoesNotCompleteTheCurrentOne)
{
    const auto product = economy->GetProductDataWithId("io.marrowby.quillbright.hc_xs");
    status.reset();
    economy->BuyProduct("HC_XS", [this](const RealMoneyPurchaseResult &result) { status = result.purchaseStatus; });
    FrameLoop::instance().advance(0.5);
    emit Platform::services().billing->transactionsChanged(
        // An older purchase that a parent has approved.
        {{*product, Platform::BillingTransaction::State::Purchased, {}}});
    // The older purchase is for the same product, so the product alone can't tell whose it is. It
    // grants its gems without answering the current caller.
    EXPECT_EQ(gems(), 60);
    EXPECT_FALSE(status);
    // Set half a second after the purchase began and still in time to fail it. The caller hears of
    // this failure, not of the older success.
    network().failNext("BillingStore.buy", {Failure::Kind::Service, "card refused"});
    FrameLoop::instance().advance(5);
    EXPECT_EQ(status, PurchaseStatus::Failed);
}

TEST_F(Purchases, PaidRewardsSurviveARestartUntilTheyCanBeGranted)
{
    // Fills in just the store's product id and the transaction's identifier, so the reward has to
    // be looked up by that id.
    const auto paid = [](const char *id, const char *transaction) {
        const QString store = QStringLiteral("io.marrowby.quillbright.") + id;
        return QList<Platform::BillingTransaction>{
            {{{}, store, {}, 0, {}}, Platform::BillingTransaction::State::Purchased, {}, transaction}};
    };
    QStringList redeemed;
    const auto listen = [&] {
        // Connects to the manager of the moment. It is called once, so the managers created later
        // aren't heard.
        QObject::connect(economy.get(), &EconomyManager::OnProductRedeemed, this,
                         [&](const QString &id) { redeemed << id; });
    };
    listen();
    emit Platform::services().billing->transactionsChanged(paid("hc_s", "1"));
    // The same identifier again: it must neither grant another 150 nor announce the product twice.
    emit Platform::services().billing->transactionsChanged(paid("hc_s", "1"));
    EXPECT_EQ(gems(), 150) << "the store may report it again";

    Platform::services().accounts->signOut();
    network().offline = true;
    emit Platform::services().billing->transactionsChanged(paid("hc_m", "2"));
    EXPECT_EQ(gems(), 150);
    startEconomy(); // there is no catalogue, because the phone is offline
    // Without a catalogue the product can't be matched to a reward yet, so the purchase itself has
    // to be kept until there is one.
    emit Platform::services().billing->transactionsChanged(paid("hc_l", "3"));
    network().offline = false;
    FrameLoop::instance().advance(3);
    // The 400 were known before the restart and need no catalogue. The 900 still wait for it.
    EXPECT_EQ(gems(), 150 + 400);
    signIn();
    open();
    FrameLoop::instance().advance(3);
    EXPECT_EQ(gems(), 150 + 400 + 900) << "looked up when the catalogue came";
    // HC_S is there once despite the repeated report. HC_M was announced when it was paid for,
    // before its gems arrived. HC_L went to a manager that isn't listened to.
    EXPECT_EQ(redeemed, QStringList({"HC_S", "HC_M"}));
}

TEST_F(Purchases, WhatTheWalletDoesNotKnowIsLeftOutOfABundle)
{
    // The unknown currency and the amount of 0 are dropped and the rest is granted, unlike
    // GiveBundle(), which refuses a whole bundle over an amount of 0.
    grantPaidRewards({{"GEM", 5}, {"CAR", 1}, {"HINT_QZ_UNDO", 0}, {"ENERGY", 2}});
    EXPECT_EQ(gems(), 5);
    EXPECT_EQ(economy->GetBalance("ENERGY"), 2);
}

TEST_F(Purchases, TheOverlayStaysForTheSecondOfTwo)
{
    Stage stage({1080, 1920});
    const auto overlays = [&] { return stage.layer(Stage::Layer::Popups)->childItems().size(); };
    economy->BuyProduct("HC_XS", {});
    Player::wait(0.5);
    economy->BuyProduct("HC_S", {});
    Player::wait(0.5);
    // The end of the replaced purchase must not take away the overlay of the second, nor may there
    // be two.
    EXPECT_EQ(overlays(), 1);
    Player::wait(10);
    // Just the second pack was granted; the first one was replaced.
    EXPECT_EQ(gems(), 150);
}

TEST_F(Purchases, TheStoreOpensWhenASlowCloudAnswers)
{
    restart();
    signIn();
    network().latency = 6;
    // The manager goes before its file is removed, so that it can't write the file again.
    economy.reset();
    QFile::remove(CurrenciesData::filePath()); // also resets the time of the last sync
    economy = std::make_unique<EconomyManager>();
    run(economy->Initialize());
    // The start doesn't wait for the slow answers: the wallet is usable while the store is still
    // empty.
    EXPECT_TRUE(economy->GetStoreProducts().RealMoneyPurchasables.isEmpty());
    economy->Give({"GEM", 5}, Category::Cheat);
    FrameLoop::instance().advance(20);
    // The answers become quick after 20 seconds, and the frames that follow leave time for the
    // cloud to catch up.
    network().latency = 0;
    FrameLoop::instance().advance(20);
    EXPECT_EQ(cloudBalance("GEM"), 5) << "the wallet's pass waited for it";
    buy("HC_XS");
    EXPECT_EQ(status, PurchaseStatus::Success);
    EXPECT_EQ(gems(), 65);
}

// Whatever is missing at the start, packs and prices appear soon after it becomes available.
TEST_F(Purchases, TheStoreOpensWhenTheConnectionReturns)
{
    const struct
    {
        const char *what;
        void (*cut)();
    } cases[] = {
        {"no line", [] { network().offline = true; }},
        {"the phone's store does not answer",
         [] {
             // Two failures in a row, so that a single further attempt doesn't open the store
             // either.
             for (int i = 0; i < 2; ++i)
                 network().failNext("BillingStore.initialize", {Failure::Kind::Service, "try later"});
         }},
        {"no account", [] { Platform::services().accounts->signOut(); }},
    };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.what);
        // The old manager goes before the services are cut, so it can't react to the change.
        economy.reset();
        each.cut();
        economy = std::make_unique<EconomyManager>();
        run(economy->Initialize());
        FrameLoop::instance().advance(5);
        EXPECT_EQ(economy->GetPrice("HC_S"), "");
        network().offline = false;
        // Needed just for the case without an account; the others are still signed in.
        if (!Platform::services().accounts->isSignedIn())
            signIn();
        // Leaves time for the manager to try again by itself. Nothing here asks it to.
        FrameLoop::instance().advance(35);
        EXPECT_NE(economy->GetPrice("HC_S"), "");
        buy("HC_XS");
        EXPECT_EQ(status, PurchaseStatus::Success);
    }
}

TEST_F(Purchases, OffersTheRemovalOfAdsWhenItIsTime)
{
    GameManager game;
    SaveDataManager saves;
    run(saves.Initialize());
    ChronoManager clock;
    RemoteConfigManager settings;
    QHash<QString, QString> values;
    // Reads the values on each call, so the test can switch the prompt on later. Missing keys
    // count as unset.
    settings.firebaseValue = [&](const QString &key) {
        return values.contains(key) ? std::optional(values[key]) : std::nullopt;
    };
    Stage stage({1080, 1920});
    QQuickItem *popups = stage.layer(Stage::Layer::Popups);

    // No settings yet, so the prompt is off. The next request finds it switched on, but without a
    // running clock the hour between prompts can't be measured.
    economy->RequestRemoveAdsPopup();
    values = {{"remove_ads_prompt_enabled", "true"}, {"remove_ads_prompt_cooldown", "3600"}};
    economy->RequestRemoveAdsPopup();
    EXPECT_TRUE(popups->childItems().isEmpty()) << "switched off, then without a clock";

    clock.StartClock(DateTime(2026, 3, 10, 9, 0, 0, DateTime::Kind::Utc));
    economy->RequestRemoveAdsPopup();
    // No time has passed since the last request, which is less than the 3600 seconds required.
    economy->RequestRemoveAdsPopup();
    ASSERT_EQ(popups->childItems().size(), 1) << "not twice in an hour";
    Player::wait(1);
    Player::photograph("remove-ads");
    const QString price = economy->GetProductDataWithId("io.marrowby.quillbright.removeads")->price;
    // The price is the label to tap, which starts the purchase. Once it is complete, the thanks
    // take its place.
    Player::tap(Player::findText(popups, price));
    Player::wait(0.5);
    Player::photograph("remove-ads-loading");
    Player::wait(6);
    EXPECT_TRUE(economy->playerOwnsRemoveAdsToken);
    EXPECT_FALSE(Player::findText(popups, price));
    Player::photograph("remove-ads-thanks");
    EXPECT_TRUE(Player::findText(popups, text("remove_ads_thanks")));
}
