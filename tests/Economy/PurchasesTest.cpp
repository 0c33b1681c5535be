#include "EconomyFixture.h"
#include "Engine/Stage.h"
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
    void open()
    {
        startEconomy();
        run(economy->InitializeShop());
    }
    void buy(const QString &id, bool discount = false)
    {
        status.reset();
        economy->BuyProduct(
            id, [this](const RealMoneyPurchaseResult &result) { status = result.purchaseStatus; }, discount, 50);
        FrameLoop::instance().advance(5);
    }
    int gems() { return economy->GetBalance("GEM"); }

    std::optional<PurchaseStatus> status;
};

} // namespace

TEST_F(Purchases, GrantsWhatWasPaidForAndKeepsTheCloudInStep)
{
    buy("HC_XS");
    EXPECT_EQ(status, PurchaseStatus::Success);
    EXPECT_EQ(gems(), 60);
    EXPECT_EQ(cloudBalance("GEM"), 60);

    economySources().isSaleAvailable = [] { return true; };
    buy("HC_XS", true);
    EXPECT_EQ(gems(), 60 + 90) << "with its bonus";
    economySources().isSaleAvailable = [] { return false; };
    buy("HC_XS", true);
    EXPECT_EQ(gems(), 60 + 90 + 60) << "the sale is over";
    EXPECT_EQ(economy->GetStoreProducts().RealMoneyPurchasables[0].rewards[0].amount, 60);
}

TEST_F(Purchases, ABonusNeedsAPurchaseThatWasSentWithIt)
{
    economySources().isSaleAvailable = [] { return true; };
    economy->BuyProduct("HC_XS", {}, true);
    buy("HC_XS"); // takes its place
    EXPECT_EQ(gems(), 60);
}

TEST_F(Purchases, AnswersWhatWentWrong)
{
    buy("NO_SUCH_THING");
    EXPECT_EQ(status, PurchaseStatus::Failed);
    network().failNext("BillingStore.buy", {Failure::Kind::Service, "card refused"});
    buy("HC_XS");
    EXPECT_EQ(status, PurchaseStatus::Failed);
    network().offline = true;
    buy("HC_XS");
    EXPECT_EQ(status, PurchaseStatus::NoInternetConnection);
    open();
    network().offline = false;
    buy("HC_XS");
    EXPECT_EQ(status, PurchaseStatus::Failed) << "the store could not be opened at the start";
    EXPECT_EQ(gems(), 0);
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
    emit Platform::services().billing->transactionsChanged({{*product, State::Purchased, {}}});
    EXPECT_EQ(gems(), 150) << "what was paid for, not what is being bought";
    EXPECT_FALSE(status);
    FrameLoop::instance().advance(5);
    EXPECT_EQ(gems(), 210);
    EXPECT_EQ(status, PurchaseStatus::Success);

    Platform::services().accounts->signOut();
    network().offline = true;
    emit Platform::services().billing->transactionsChanged({{*product, State::Purchased, {}}});
    EXPECT_EQ(gems(), 210);
    network().offline = false;
    FrameLoop::instance().advance(2);
    EXPECT_EQ(gems(), 360) << "as soon as the wallet takes it";
}

TEST_F(Purchases, OffersTheRemovalOfAdsWhenItIsTime)
{
    GameManager game;
    SaveDataManager saves;
    run(saves.Initialize());
    ChronoManager clock;
    RemoteConfigManager settings;
    QHash<QString, QString> values;
    settings.firebaseValue = [&](const QString &key) {
        return values.contains(key) ? std::optional(values[key]) : std::nullopt;
    };
    Stage stage({1080, 1920});
    QQuickItem *popups = stage.layer(Stage::Layer::Popups);

    economy->RequestRemoveAdsPopup();
    values = {{"remove_ads_prompt_enabled", "true"}, {"remove_ads_prompt_cooldown", "3600"}};
    economy->RequestRemoveAdsPopup();
    EXPECT_TRUE(popups->childItems().isEmpty()) << "switched off, then without a clock";

    clock.StartClock(DateTime(2026, 3, 10, 9, 0, 0, DateTime::Kind::Utc));
    economy->RequestRemoveAdsPopup();
    economy->RequestRemoveAdsPopup();
    ASSERT_EQ(popups->childItems().size(), 1) << "not twice in an hour";
    Player::wait(1);
    Player::photograph("remove-ads");
    const QString price = economy->GetProductDataWithId("io.marrowby.quillbright.removeads")->price;
    Player::tap(Player::findText(popups, price));
    Player::wait(0.5);
    Player::photograph("remove-ads-loading");
    Player::wait(6);
    EXPECT_TRUE(economy->playerOwnsRemoveAdsToken);
    EXPECT_TRUE(popups->childItems().isEmpty());
}
