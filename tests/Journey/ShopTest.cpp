/*
 * Visits the shop and the exchange as a player does and checks what is paid, received and shown.
 * Purchases go through the buttons on the screen, while balances are read from EconomyManager and
 * counts from the saves. Time is moved by replacing the device's clock, and a slow connection by
 * giving the local network a latency. The steps within a test build on each other, as a balance or
 * pool checked later follows from what was bought before.
 */
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Tween.h"
#include "Journey/FrameTimes.h"
#include "Journey/Journey.h"
#include "Platform/Local/LocalNetwork.h"
#include "SaveData/ExchangeStoreDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Store/Exchange/ExchangeStoreManager.h"
#include "Store/ShopManager.h"

using namespace Pelmora;
using Platform::Local::network;

class ShopJourney : public Journey
{
protected:
    static int gems() { return EconomyManager::Instance()->GetBalance("GEM"); }
    static int gemPacksBought() { return saved<PlayerStatsDataHandler>().GetPurchasedGemPackCount(); }
    void collect() // closes the rewards panel
    {
        // The panel may come late, after the store has answered, so its button is awaited before
        // the tap. The wait afterwards lets the rewards arrive before a caller compares balances.
        waitFor([this] { return sees("Collect"); });
        Player::wait(2);
        tap("Collect");
        Player::wait(8);
    }
    void open()
    {
        ShopManager::Instance()->OpenShop("PacksHolder");
        Player::wait(1);
    }
};

TEST_F(ShopJourney, FirstGemPackHasItsBonusAndTheFreeOneComesDaily)
{
    startInMenu("English");
    Player::wait(2);
    tap("tab_shop");
    picture("shop");
    open();
    picture("shop-packs");
    tap("buyHC_S");
    collect();
    EXPECT_EQ(gems(), 225) << "150 and half as much again";
    EXPECT_EQ(gemPacksBought(), 1);
    EXPECT_TRUE(sees("150")) << "the next one has no bonus";

    tap("claimFreeGems");
    // The free gift is 10 gems on top of the 225.
    waitFor([] { return gems() == 235; });
    Player::wait(1);
    picture("shop-free-gems");
    Player::wait(4);
    EXPECT_FALSE(find("claimFreeGems")->isEnabled());
    picture("shop-bought");
    const auto clock = device().utcClock;
    // Holds a copy of the old clock. Calling device().utcClock in here instead would make the
    // function call itself.
    device().utcClock = [clock] { return clock().addDays(1); };
    Player::wait(1);
    EXPECT_TRUE(find("claimFreeGems")->isEnabled());
    device().utcClock = clock;

    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_TRUE(sees("daily5"));
}

TEST_F(ShopJourney, OnASlowConnectionItSaysThatItLoads)
{
    startInMenu("English");
    Player::wait(2);
    stop();
    // Set between stop and start, so that the requests made while starting are slow as well.
    network().latency = 3; // for each answer
    start();
    // The first round opens the shop from its tab and leaves it again. The second opens it over
    // the menu and leaves it open, so that the same shop can be seen filling once the answers are
    // in.
    for (const bool isInMenu : {true, false}) {
        SCOPED_TRACE(isInMenu);
        if (isInMenu)
            tap("tab_shop");
        else
            ShopManager::Instance()->OpenShop("PacksHolder"); // as over a game
        Player::wait(1);
        picture(isInMenu ? "shop-loading" : "shop-loading-packs");
        EXPECT_TRUE(sees("shopLoading"));
        EXPECT_FALSE(sees("OK")) << "no error";
        if (isInMenu) {
            Player::pressKey(Qt::Key_Back); // the player doesn't wait
            Player::wait(1);
        }
    }
    Player::wait(15);
    picture("shop-loaded");
    EXPECT_TRUE(sees("buyHC_S")) << "scrolled to the packs";
    EXPECT_FALSE(sees("shopLoading"));

    start();
    tap("tab_shop");
    // Pressed without a wait, while the answers are still on their way. When they have come, they
    // mustn't bring back a shop that the player has left.
    Player::pressKey(Qt::Key_Back);
    Player::wait(20);
    EXPECT_TRUE(sees("daily5")) << "no shop opens over the menu";
}

TEST_F(ShopJourney, NothingIsForSaleWithoutAds)
{
    startInMenu("English");
    Player::wait(2);
    ShopManager::Instance()->OpenShop("REMOVE_ADS");
    Player::wait(1);
    tap("buyREMOVE_ADS");
    Player::wait(8);
    picture("shop-thanks");
    EXPECT_TRUE(sees("No more ads. Thank you!"));
    tap("Continue");
    EXPECT_FALSE(sees("No more ads"));
    EXPECT_TRUE(sees("Super pack"));
}

TEST_F(ShopJourney, ReadsWellEverywhere)
{
    // Each look needs the shop opened anew before its pictures, and the exchange is reached from
    // there.
    inEveryLook([&](const QString &look) {
        open();
        pictureOfWords("shop" + look);
        tap("exchange");
        pictureOfWords("exchange" + look);
    });
}

TEST_F(ShopJourney, ExchangeHasNewThingsAtTwoInTheMorning)
{
    startInMenu("English");
    EconomyManager &economy = *EconomyManager::Instance();
    economy.Give({"EXCHANGE_CHIP", 60}, Category::Cheat);
    economy.Give({"GEM", 100}, Category::Cheat);
    ExchangeStoreManager &store = *ExchangeStoreManager::Instance();
    const auto pool = [] { return saved<ExchangeStoreDataHandler>().CurrentPoolID(); };
    Player::wait(2);
    tap("tab_shop");
    Player::wait(1);
    // The notification stands until the exchange has been looked at; buying something isn't needed
    // to clear it.
    EXPECT_TRUE(store.ShowNotification());
    tap("exchange");
    Player::wait(1);
    EXPECT_FALSE(store.ShowNotification());
    picture("exchange");

    // Buys the first item until it is sold out or the chips are used up.
    const ExchangeStoreItemData first = store.items()[0];
    const int before = economy.GetBalance(first.itemType);
    // Runs purchaseLimit times, so the 60 chips have to cover all of these purchases. With a limit
    // of 2 at 10 chips each, 40 chips would remain.
    for (int i = 0; i < first.purchaseLimit; ++i) {
        tap("exchange0");
        collect();
    }
    EXPECT_EQ(economy.GetBalance(first.itemType), before + first.purchaseLimit * first.itemAmount);
    EXPECT_EQ(economy.GetBalance("EXCHANGE_CHIP"), 60 - first.purchaseLimit * first.costExchangeChips);
    // One tap beyond the limit must lead to the message, not to another purchase.
    tap("exchange0");
    EXPECT_TRUE(sees("Sold out for today."));
    picture("exchange-sold-out");

    const int firstPool = pool();
    const int gemsBefore = gems();
    tap("exchangeRefresh");
    Player::wait(1);
    picture("exchange-refresh");
    tap("buyRefresh");
    Player::wait(1);
    // The five pools follow each other in a circle, so 4 is followed by 0. The refresh costs 10
    // gems and raises the price of the next one to 20.
    EXPECT_EQ(pool(), (firstPool + 1) % 5);
    EXPECT_EQ(gems(), gemsBefore - 10);
    EXPECT_EQ(store.CurrentRefreshPrice(), 20);

    const auto clock = device().utcClock;
    const double toTwo = store.timeToNextPool().totalSeconds();
    // Ten seconds early, and the wait uses up two of them: about eight are left, so the pool must
    // not have changed yet.
    device().utcClock = [=] { return clock().addSeconds(toTwo - 10); };
    Player::wait(2);
    EXPECT_EQ(pool(), (firstPool + 1) % 5);
    // Now two o'clock has passed, and the pool moves on by one more without payment. From pool 3,
    // the refresh led to 4 and the night leads to 0.
    device().utcClock = [=] { return clock().addSeconds(toTwo); };
    Player::wait(2);
    EXPECT_EQ(pool(), (firstPool + 2) % 5);
    EXPECT_EQ(store.RefreshesLeft(), 3);
    device().utcClock = clock; // set back: nothing changes until the next two o'clock
    Player::wait(2);
    EXPECT_EQ(pool(), (firstPool + 2) % 5);
}

TEST_F(ShopJourney, OpensAtOnceAndScrollsSmoothly)
{
    // Has to be set before the start, which opens the window.
    windowSize = {540, 960};
    startInMenu("English");
    Player::wait(2);
    FrameTimes frames;
    frames.at("opening the shop");
    tap("tab_shop");
    Player::wait(1);
    frames.printWorst(2);
    // The limit grows with the slowness of the machine, so that a slow one doesn't fail for its
    // own sake.
    EXPECT_LT(frames.longest(&FrameTimes::Frame::work), 250 * FrameTimes::machineSlowness());

    // A second record, so that the heavy frames of opening don't count as scrolling.
    FrameTimes scrolling;
    scrolling.at("scrolling the shop");
    QQuickItem *list = find("shopList");
    ASSERT_TRUE(list);
    // Moves the list by its position, without a finger, which makes the distance the same in each
    // run.
    propertyTo(list, "contentY", 1'000, 1);
    Player::wait(1);
    scrolling.printWorst(2);
    EXPECT_LT(scrolling.longestInRelease(), FrameTimes::Limit);
}
