#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Journey/Journey.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Store/ShopManager.h"

using namespace Pelmora;

class ShopJourney : public Journey
{
protected:
    static int gems() { return EconomyManager::Instance()->GetBalance("GEM"); }
    static int gemPacksBought()
    {
        return SaveDataManager::Instance()->PlayerStatsDataHandler->GetPurchasedGemPackCount();
    }
    void collect() // what the rewards panel shows
    {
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

    tap("Free");
    collect();
    EXPECT_EQ(gems(), 235);
    EXPECT_FALSE(sees("Free"));
    picture("shop-bought");
    const auto clock = device().utcClock;
    device().utcClock = [clock] { return clock().addDays(1); };
    Player::wait(1);
    EXPECT_TRUE(sees("Free"));
    device().utcClock = clock;

    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_TRUE(sees("daily5"));
}

TEST_F(ShopJourney, NothingIsForSaleWithoutAds)
{
    startInMenu("English");
    Player::wait(2);
    ShopManager::Instance()->OpenShop();
    tap("buyREMOVE_ADS");
    Player::wait(8);
    EXPECT_FALSE(sees("No more ads"));
    EXPECT_TRUE(sees("Super pack"));
}

TEST_F(ShopJourney, ReadsWellEverywhere)
{
    for (const char *language : {"German", "Arabic", "Korean"}) {
        for (const int height : {1920, 2400}) {
            windowSize = {1080, height};
            start();
            startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
            start();
            open();
            picture(QStringLiteral("shop-%1-%2").arg(QLatin1String(language)).arg(height));
        }
    }
}
