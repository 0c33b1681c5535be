/*
 * Plays the running game and checks that prices, amounts, badges and waiting times on the screen
 * match what the player then gets. Tests publish settings with change(), go to a category with
 * open(), then tap buttons by name and compare the balance or the visible texts. Both helpers
 * wait, because the screens follow only as time passes. The pictures taken on the way show each
 * layout in several languages or looks.
 */
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Texts.h"
#include "Journey/Journey.h"
#include "Platform/Local/LocalScreen.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/WorldWatch.h"
#include "Store/Exchange/ExchangeStoreManager.h"
#include "Store/ShopManager.h"
#include "Themes/ThemeShardingManager.h"

using namespace Pelmora;

namespace {

// Checks that the shop keeps its promises.
class ShopPromises : public Journey
{
protected:
    ShopPromises() { windowSize = {540, 960}; }

    void SetUp() override
    {
        startInMenu("English");
        Player::wait(2);
    }
    static void change(const QString &key, const QString &value)
    {
        // Publishing alone only stores the value. The game has to be told as well, and needs a
        // moment to rebuild what is on the screen.
        publish(key, value);
        tellChange(Change::Settings);
        Player::wait(2);
    }
    // Doesn't wait, so call open() or Player::wait() before looking at the screen.
    static void speak(const char *language)
    {
        Texts::instance().setLanguage(language);
        tellChange(Change::Language); // otherwise the tabs follow at the next full minute
    }
    static void open(const QString &category = {})
    {
        ShopManager::Instance()->OpenShop(category);
        Player::wait(2);
    }
    static int gems() { return EconomyManager::Instance()->GetBalance("GEM"); }
};

} // namespace

TEST_F(ShopPromises, NewTokensPayForPiecesAndDuplicatesAreRefunded)
{
    EconomyManager &economy = *EconomyManager::Instance();
    // With all themes unlocked, the bought piece must be a duplicate.
    ThemeShardingManager::Instance()->UnlockAllThemes();
    economy.Give({"GEM", 100}, Category::Cheat);
    // The shop is visited once before the token exists. The second visit must notice the new
    // balance instead of still showing the old offer.
    open("THEME_PACK");
    tap("tab_home");
    Player::wait(2);
    economy.Give({"THEME_SHARD_TOKEN", 1}, Category::Cheat);
    open("THEME_PACK");
    tap("themePieces1");
    Player::wait(1);
    EXPECT_EQ(economy.GetBalance("THEME_SHARD_TOKEN"), 0);
    // The token paid for the piece, so the 100 gems are untouched, and the duplicate brings 50
    // more.
    EXPECT_EQ(gems(), 100 + 50);
}

TEST_F(ShopPromises, AFirstPackHoldsAtLeastWhatTheSaleSays)
{
    const auto sale = [this](int percent) {
        change("hard_currency_sale_config",
               QStringLiteral(R"({"IsEnabled": true, "SalePercentage": %1, "EndTime": "2030-01-01"})").arg(percent));
        return sees(QStringLiteral("+%1%").arg(percent));
    };
    // One sale below and one above the 50% of a first purchase. The last one called stays active
    // for the purchase.
    EXPECT_TRUE(sale(30));
    EXPECT_TRUE(sale(80));
    open("PacksHolder");
    tap("buyHC_S");
    Player::wait(5);
    // The pack usually holds 150 gems: 150 * 1.8 = 270. With the 50% of a first purchase it would
    // be only 225.
    EXPECT_EQ(gems(), 270);
}

TEST_F(ShopPromises, APackHoldsWhatItsButtonSaidThoughTheSaleEnds)
{
    const DateTime end = utcNow().addSeconds(30);
    // An earlier purchase, so that the offer for the first one doesn't take the place of the sale.
    saved<PlayerStatsDataHandler>().SavePurchasedGemPackCount(1);
    change("hard_currency_sale_config",
           QStringLiteral(R"({"IsEnabled": true, "SalePercentage": 30, "EndTime": "%1"})").arg(end.toIso()));
    open("PacksHolder");
    // Waits until half a second before the end. The button still shows the sale, but the purchase
    // is completed during the five seconds after the tap, when the sale is over. The player must
    // get 150 * 1.3 = 195 gems, not 150.
    waitFor([&] { return utcNow() > end.addSeconds(-0.5); });
    EXPECT_TRUE(sees("195"));
    tap("buyHC_S");
    Player::wait(5);
    EXPECT_EQ(gems(), 195);
}

TEST_F(ShopPromises, SalesAndWaitingTimesAreEasyToRead)
{
    change("hard_currency_sale_config", R"({"IsEnabled": true, "SalePercentage": 30, "EndTime": "2030-01-01"})");
    // Without an earlier purchase, the packs would announce the first purchase instead of the
    // sale.
    saved<PlayerStatsDataHandler>().SavePurchasedGemPackCount(1);
    saved<PlayerDataHandler>().SetLastPurchaseTimestampForId("free_chips", utcNow().toUnixSeconds());
    open("REMOVE_ADS");
    // A few seconds of the four hours have already passed, and the seconds aren't shown.
    EXPECT_TRUE(sees("NEXT: 3h 59m"));
    // English comes last because the text checked after the loop is English.
    for (const char *language : {"FR", "ES", "DE", "IT", "PT", "RU", "AR", "JA", "KO", "EN"}) {
        speak(language);
        open("REMOVE_ADS");
        pictureOfWords(QStringLiteral("shop-wait-") + language);
        open("PacksHolder");
        pictureOfWords(QStringLiteral("shop-sale-") + language);
    }
    EXPECT_TRUE(sees("+30% gems"));
}

TEST_F(ShopPromises, HundredsOfTokensAndMissingVideosAreEasyToRead)
{
    EconomyManager::Instance()->Give({"THEME_SHARD_TOKEN", 999}, Category::Cheat);
    Platform::Local::Screen::instance().adsReady = false;
    // English is last here too, for the check after the loop.
    for (const char *language : {"FR", "ES", "DE", "IT", "PT", "RU", "AR", "JA", "KO", "EN"}) {
        speak(language);
        open("THEME_PACK");
        pictureOfWords(QStringLiteral("shop-tokens-") + language);
    }
    EXPECT_TRUE(sees("UNAVAILABLE"));
}

TEST_F(ShopPromises, TheSettingsSayWhichOfferIsTheBestValue)
{
    change("easter_bundle_config", R"({"IsEnabled": true, "EndTime": "2030-01-01"})"); // more gems for the money
    QStringList marked;
    for (const ShopEntry &entry : ShopManager::Instance()->content().entries) {
        if (entry.item.badges.contains("bestValue"))
            marked.append(entry.item.catalogId);
    }
    // The Easter bundle gives more for the money, yet isn't marked: the badge comes from the
    // settings and isn't calculated.
    EXPECT_EQ(marked, QStringList("EXTREME_BUNDLE"));
}

TEST_F(ShopPromises, GemsAreOnlyCountedWithAnEconomy)
{
    // Gives just the difference, so the balance is 12,345 whatever the player had before.
    EconomyManager::Instance()->Give({"GEM", 12'345 - gems()}, Category::Cheat);
    // Off and on again, to see that the counter also comes back without a restart.
    for (const char *isOn : {"1", "0", "1"}) {
        change("enable_economy", isOn);
        picture(QStringLiteral("menu-economy-") + isOn);
        EXPECT_EQ(sees("12,345"), *isOn == '1') << "in the menu";
        open();
        picture(QStringLiteral("shop-economy-") + isOn);
        EXPECT_EQ(sees("12,345"), *isOn == '1') << "in the shop";
        // The next round begins with a check in the menu.
        tap("tab_home");
        Player::wait(1);
    }
}

TEST_F(ShopPromises, AllBadgesOfAnOfferAreVisible)
{
    for (const char *type : {"bundle", "extra", "pack"}) {
        SCOPED_TRACE(type);
        change("shop_config", QStringLiteral(R"({"shopCategories": [{"enabled": 1, "categoryName": "some"}],
            "shopItems": [{"enabled": 1, "catalogId": "HC_L", "nameKey": "super_bundle", "mainIconName": "GEM_L",
                           "type": "%1", "category": "some", "badges": ["topSeller", "bestValue"]}]})")
                                  .arg(type));
        open();
        picture(QStringLiteral("shop-badges-") + type);
        // The settings list only the first two badges. The third one must find room beside them.
        for (const char *badge : {"Popular", "Best value", "+19%"})
            EXPECT_TRUE(sees(badge)) << badge;
    }
}

TEST_F(ShopPromises, ExchangeItemsHaveDistinctNames)
{
    const DateTime begin = utcNow();
    open();
    tap("exchange");
    QStringList missing{"Crossword lives", "Lives", "Correct letters hint"};
    for (int day = 1; day <= 5; ++day) { // one day for each pool
        // Days are counted from `begin`, so each round moves on by one day and brings the next
        // pool.
        FrameLoop::instance().useManualTime(begin.addDays(day));
        Player::wait(3);
        // The names are English. This works in every round because the language loop below ends
        // with English.
        missing.removeIf([this](const QString &name) { return sees(name); });
        for (const char *language : {"PT", "AR", "EN"}) { // languages with the longest names first
            speak(language);
            Player::wait(1);
            pictureOfWords(QStringLiteral("exchange-names-%1-%2").arg(day).arg(language));
        }
    }
    // Compared as text, so that a failure tells which names never appeared.
    EXPECT_EQ(missing.join(", ").toStdString(), "");
    // The frame loop is shared, so the time is put back.
    FrameLoop::instance().useManualTime(begin);
}

// The goods that the player wanted to replace are gone.
TEST_F(ShopPromises, NewGoodsTakeBackTheQuestionForOthers)
{
    const DateTime begin = utcNow();
    EconomyManager::Instance()->Give({"GEM", 100}, Category::Cheat);
    open();
    tap("exchange");
    const DateTime newGoods = utcNow() + ExchangeStoreManager::Instance()->timeToNextPool();
    // The question is opened five seconds before the new goods arrive. Waiting for seven seconds
    // then passes that moment by about two.
    FrameLoop::instance().useManualTime(newGoods.addSeconds(-5));
    tap("exchangeRefresh");
    EXPECT_TRUE(sees("buyRefresh"));
    Player::wait(7);
    EXPECT_FALSE(sees("buyRefresh"));
    FrameLoop::instance().useManualTime(begin);
}
