/*
 * Plays the game through purchases whose answers come late, fail or arrive with no order before
 * them, and checks the gems, messages, gift trail and season pass that follow. A test either
 * orders through the game while a store that never answers is swapped in, or emits a transaction
 * on the billing service directly. The game must have been started before either. Clock, reward
 * display and recorded events outlive a single test, so whoever changes them puts them back or
 * clears them first.
 */
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Texts.h"
#include "Engine/WrittenNumbers.h"
#include "Journey/Journey.h"
#include "Offers/Carousel/FreeCarouselManager.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Services.h"
#include "SaveData/FreeCarouselDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/WorldWatch.h"
#include "Themes/ThemeShardingManager.h"

using namespace Pelmora;
using FreeCarousel::FreeCarouselManager;
using State = Platform::BillingTransaction::State;

namespace {

// A phone's store that completes purchases only when the test says so.
class SlowStore : public Platform::BillingStore
{
public:
    bool isAvailable() const override { return true; }
    bool canMakePayments() const override { return true; }
    void initialize(const QList<Platform::BillingProductDefinition> &) override {}
    // Since nothing is reported here, an order stays open until report() emits its transaction.
    void buy(const Platform::BillingProduct &) override {}
    bool isPurchased(const Platform::BillingProduct &) const override { return false; }
    void restorePurchases() override {}
};

class Payments : public Journey
{
protected:
    Payments() { windowSize = {540, 960}; }
    // One test moves the clock ten days ahead; going back to begin keeps that from the tests that
    // follow.
    ~Payments() override { FrameLoop::instance().useManualTime(begin); }

    void startGame()
    {
        startInMenu("English");
        Player::wait(2);
    }
    // Emits on whichever store is in services() at that moment, so order() has to swap the
    // ordinary one back first. The running number gives each transaction an id of its own: two
    // reports of HC_S are two sales, not one sale told twice.
    static void report(const QString &id, State state)
    {
        static int transactions = 0;
        const auto definition = EconomyManager::Instance()->purchases->GetRealMoneyPurchaseDefinition(id);
        ASSERT_TRUE(definition);
        emit Platform::services().billing->transactionsChanged(
            {{{id, definition->googlePlayId, {}, 0, {}}, state, {}, QString::number(++transactions)}});
        Player::wait(3);
    }
    // Confirms a purchase, and lets the store answer with this state.
    static void order(const QString &id, State answer, const std::function<void()> &buy)
    {
        // The first swap hands the SlowStore to the game and keeps the ordinary store in the local
        // pointer. The second reverses this, and the SlowStore is destroyed when the function
        // ends. With the ordinary store in place during buy(), the order could be answered before
        // the test gives its own answer.
        std::unique_ptr<Platform::BillingStore> store = std::make_unique<SlowStore>();
        std::swap(store, Platform::services().billing);
        buy();
        Player::wait(1.5);
        std::swap(store, Platform::services().billing);
        report(id, answer);
    }
    static void orderPack(State answer, int bonus)
    {
        // The bonus is a percentage: 50 turns the 150 gems of this pack into 225, and 0 sells it
        // without a bonus.
        order("HC_S", answer, [bonus] { EconomyManager::Instance()->BuyProduct("HC_S", {}, bonus > 0, bonus); });
    }
    static void goToPaidGift()
    {
        // Moves the saved position on without claiming the gifts in between, so they add no gems
        // to the sums in the tests. An IAP offer must lie at or after the current item, for
        // nothing else ends the loop.
        while (trail().offers()[trail().currentItem()].offerType != u"IAP")
            saved<FreeCarouselDataHandler>().IncreaseCurrentItemID();
    }
    static FreeCarouselManager &trail() { return *FreeCarouselManager::Instance(); }
    static int gems() { return EconomyManager::Instance()->GetBalance("GEM"); }

    const DateTime begin = utcNow();
};

} // namespace

TEST_F(Payments, ADeferredGiftThatIsBoughtAgainIsGrantedTwice)
{
    startGame();
    goToPaidGift();
    const int paid = trail().currentItem();
    // The first order stays open while the second is paid, which gives 300 gems and moves the
    // trail on by one. When the first is paid too, its 300 gems must still come, 600 in all, but
    // the trail must not skip the next gift.
    order("GIFT_TRAIL_LARGE", State::Deferred, [] { trail().claim(); });
    order("GIFT_TRAIL_LARGE", State::Purchased, [] { trail().claim(); });
    EXPECT_EQ(gems(), 300);
    start();
    report("GIFT_TRAIL_LARGE", State::Purchased);
    EXPECT_EQ(gems(), 600);
    EXPECT_EQ(trail().currentItem(), paid + 1) << "the gift after it is still to be had";
}

TEST_F(Payments, EachPackHasTheBonusThatItWasSoldWith)
{
    startGame();
    // The open order must keep its bonus through a failed and a paid order of the same product.
    // The paid one gives the plain 150; the late report then belongs to the first order and gives
    // 150 + 75 = 225.
    orderPack(State::Deferred, 50);
    orderPack(State::Failed, 0);
    orderPack(State::Purchased, 0);
    EXPECT_EQ(gems(), 150);
    report("HC_S", State::Purchased);
    EXPECT_EQ(gems(), 150 + 225);
}

TEST_F(Payments, ABuyerReadsWhetherThePurchaseCanStillArrive)
{
    startGame();
    for (const auto &[answer, message] :
         {std::pair(State::Deferred, "purchase_open_message"), std::pair(State::Failed, "purchase_failed_message")}) {
        orderPack(answer, 0);
        EXPECT_TRUE(sees(text(message))) << message;
        picture(message);
        tap("OK");
        Player::wait(1);
    }
}

// For example after a reinstallation: the store reports purchases that this phone didn't sell.
TEST_F(Payments, EveryProductGrantsSomethingWithoutASaleNote)
{
    startGame();
    // With no order() before it, the game has only the reported transaction to go by.
    report("HC_S", State::Purchased);
    EXPECT_EQ(gems(), 225) << "a first pack";
    goToPaidGift();
    const int paid = trail().currentItem();
    report("GIFT_TRAIL_LARGE", State::Purchased);
    EXPECT_EQ(gems(), 225 + 300);
    EXPECT_EQ(trail().currentItem(), paid + 1);

    FrameLoop::instance().useManualTime(begin.addDays(10)); // no trail is running
    start();
    // Keeps the reward display out of the many reports below. The hook outlives this test, so the
    // real panel is set again at the end.
    economySources().showRewards = [](const RewardsShow &) { return false; };
    const auto products = EconomyManager::Instance()->GetStoreProducts().RealMoneyPurchasables;
    // The second round catches a product that grants something only once. Ad removal need not give
    // gems; its token is checked after the loop.
    for (int round = 0; round < 2; ++round) {
        for (const Platform::RealMoneyPurchase &product : products) {
            const int before = gems();
            report(product.id, State::Purchased);
            EXPECT_TRUE(gems() > before || product.id.startsWith(u"REMOVE_ADS")) << qPrintable(product.id) << round;
        }
    }
    EXPECT_TRUE(EconomyManager::Instance()->playerOwnsRemoveAdsToken);
    economySources().showRewards = showRewardsPanel;
}

TEST_F(Payments, ASeasonPassBoughtBetweenSeasonsCountsForTheNext)
{
    // The two seconds let the game act on the new settings, so the returned premium state already
    // belongs to the published season.
    const auto season = [](bool isOn) {
        publish("battle_pass_config",
                QStringLiteral(R"({"IsEnabled": %1, "EndTime": "2035-01-01T00:00:00Z"})").arg(isOn ? "true" : "false"));
        tellChange(Change::Settings);
        Player::wait(2);
        return BattlePassManager::Instance()->IsPremium();
    };
    startGame();
    report("SEASON_PASS", State::Purchased);
    report("SEASON_PASS", State::Purchased);
    EXPECT_FALSE(season(false));
    report("SEASON_PASS", State::Purchased);
    EXPECT_FALSE(season(false));
    // The three passes reported above pay for two seasons, not three. Switching the season off in
    // between makes the next one count as new. The gems come for each pass all the same.
    for (const bool isPaid : {true, true, false}) {
        EXPECT_EQ(season(true), isPaid);
        season(false);
    }
    EXPECT_EQ(gems(), 3 * 100);
}

TEST_F(Payments, HaveTheCategoryAndBoxOfTheirOffer)
{
    const struct
    {
        const char *product;
        const char *category;
        const char *box = "GIFT_BOX_BLUE";
    } Cases[] = {{"SUPER_BUNDLE", "Shop"},
                 {"GIFT_TRAIL_LARGE", "FreeCarousel"},
                 {"VALENTINE_DAY_BUNDLE", "ValentineDayBundle", "GIFT_BOX_PINK"},
                 {"ST_PATRICK_BUNDLE", "StPatrickBundle"},
                 {"EASTER_BUNDLE", "EasterBundle"},
                 {"DRAGON_BOAT_BUNDLE", "DragonBoatBundle"},
                 {"MILESTONE_BUNDLE_2", "MilestoneBundle"}};
    startGame();
    QStringList boxes;
    // The hook writes to a local list, so it must be replaced before this test returns.
    economySources().showRewards = [&](const RewardsShow &show) {
        boxes += show.boxes;
        return false;
    };
    for (const auto &each : Cases) {
        boxes.clear();
        Platform::Local::recordedEvents().clear();
        report(each.product, State::Purchased);
        // A set, because one sale may record several earnings, which must agree on their category.
        // The boxes stay a list, so a box shown twice would fail.
        QSet<QString> categories;
        for (const auto &recorded : Platform::Local::recordedEvents()) {
            if (recorded.name == u"economy_earning" && recorded.parameters.contains("category"))
                categories.insert(recorded.parameters.value("category").toString());
        }
        EXPECT_EQ(categories.values(), QStringList(each.category)) << each.product;
        EXPECT_EQ(boxes, QStringList(each.box)) << each.product;
    }
    economySources().showRewards = showRewardsPanel;
}

TEST_F(Payments, ABoxHoldsTheGemsForAPictureThatThePlayerHas)
{
    startGame();
    ThemeShardingManager &themes = *ThemeShardingManager::Instance();
    const ThemePack &picture = *themes.GetThemeByID("Balloon Valley");
    themes.CollectAll(picture);
    const int before = EconomyManager::Instance()->GetBalance("GEM");
    EconomyManager::Instance()->BuyProduct("STARTER_PACK", {});
    waitFor([this] { return sees("Collect"); });
    Player::wait(2);
    // The local name hides gems(), hence the full call. The balance before was read after
    // CollectAll(), so the difference holds only what the pack gave: its 300 gems and the worth of
    // the picture already owned.
    const int gems = EconomyManager::Instance()->GetBalance("GEM") - before;
    EXPECT_EQ(gems, 300 + themes.WorthOfCollected(picture));
    EXPECT_TRUE(sees(written(gems)));
    this->picture("starter-gift-with-worth");
}

TEST_F(Payments, AThemeIsAnnouncedAfterTheGiftWasCollected)
{
    startGame();
    EconomyManager::Instance()->BuyProduct("STARTER_PACK", {});
    Player::wait(8);
    picture("starter-gift");
    EXPECT_FALSE(sees("It's yours!"));
    tap("Collect");
    Player::wait(6);
    picture("starter-theme");
    EXPECT_TRUE(sees("It's yours!"));
}
