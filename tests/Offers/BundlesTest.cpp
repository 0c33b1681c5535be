/*
 * Checks that bundles are sold, granted, scheduled and described correctly, without showing a
 * screen. The fixture builds a restartable game: the economy reports a redeemed product, each
 * offer is told its id, and the results are read from the player's stats and the gem balance. A
 * restart keeps only what was written to the data directory. The tests kill the game during
 * purchases, change the settings of the seasons, and compare the configured bundles with the store
 * catalogue.
 */
#include "Economy/EconomyFixture.h"
#include "Engine/SettingsFile.h"
#include "Engine/Texts.h"
#include "Offers/Bundles/Bundles.h"
#include "Offers/Bundles/SeasonalRewardManager.h"
#include "Offers/Bundles/StarterPackManager.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Store/ShopManager.h"
#include "Support/KilledPlayer.h"
#include "Themes/ThemeShardingManager.h"

#include <QFile>

using namespace Pelmora;

namespace {

// The game without its screens. It can be restarted on the same phone.
class BundleSales : public EconomyFixture
{
protected:
    // The managers of one run. The economy is not among them because it belongs to the base
    // fixture, so stopGame() has to fit its destruction in between.
    struct Game
    {
        GameManager game;
        GlobalTimerManager timer;
        RemoteConfigManager settings;
        SaveDataManager saves;
        std::unique_ptr<PlayerStatsManager> stats;
        std::unique_ptr<ShopManager> shop;
        std::vector<std::unique_ptr<BundleOffer>> offers;
    };

    void SetUp() override
    {
        EconomyFixture::SetUp();
        startGame();
    }
    void TearDown() override
    {
        stopGame();
        EconomyFixture::TearDown();
    }
    // Takes the game apart in the reverse order of its creation: the offers, the shop and the
    // stats, then the economy, and finally the saves and settings they were built on. It can also
    // be called when no game is running, which startGame() and TearDown() rely on.
    void stopGame()
    {
        if (game) {
            game->offers.clear();
            game->shop.reset();
            game->stats.reset();
        }
        economy.reset();
        game.reset();
    }
    // Starts a new run from what is on disk. The old run must be gone and its saves finished
    // before the preferences are loaded, or the new run could read an older state.
    void startGame()
    {
        stopGame();
        finishSaves();
        Preferences::instance().load();
        // The data of the phone's store and the cloud is next to the saves, so it is restored together with them.
        setServices(Platform::Local::makeServices(dataDirectory() + "/Services"));
        signIn();
        game = std::make_unique<Game>();
        // Both sources of remote settings read the fixture's table at each call, so a test can
        // change a value while the game is running. A missing key gives no value at all, which is
        // different from an empty text.
        game->settings.firebaseValue = game->settings.publisherValue = [this](const QString &key) {
            return settings.contains(key) ? std::optional(settings.value(key)) : std::nullopt;
        };
        // The saves are loaded before the managers are created, because stats() and the managers
        // work on them.
        run(game->saves.Initialize());
        economy = std::make_unique<EconomyManager>();
        game->stats = std::make_unique<PlayerStatsManager>();
        game->shop = std::make_unique<ShopManager>();
        for (const Season &season : seasons())
            game->offers.push_back(std::make_unique<SeasonalRewardManager>(season));
        game->offers.push_back(std::make_unique<StarterPackManager>());
        // This has to be connected before the economy is initialized, or a purchase reported
        // during that call would reach no offer. Every offer gets every id and has to recognise
        // its own.
        QObject::connect(economy.get(), &EconomyManager::OnProductRedeemed, game->shop.get(),
                         [this](const QString &id) {
                             for (const auto &offer : game->offers)
                                 offer->redeem(id);
                         });
        run(economy->Initialize()); // the store immediately reports purchases that the last run missed
        FrameLoop::instance().advance(2);
        game->shop->Initialize();
    }
    PlayerStatsDataHandler &stats() { return *game->saves.PlayerStatsDataHandler; }
    int gems() { return economy->GetBalance("GEM"); }
    void buy(const QString &id)
    {
        economy->BuyProduct(id, {});
        FrameLoop::instance().advance(5);
    }

    QHash<QString, QString> settings;
    std::unique_ptr<Game> game;
};

} // namespace

// Buys each product again and again and kills the game before a different write each time.
// Whatever the moment, the next start must show either the whole purchase or nothing of it.
TEST_F(BundleSales, AKilledGameGrantsAPurchaseOnce)
{
    // The gems that each product grants, and how the saves show that it was bought.
    const struct
    {
        const char *id;
        int gems;
        std::function<bool()> isSaved;
    } products[] = {
        {"EASTER_BUNDLE", 500, [this] { return stats().EasterBundlePurchased(); }},
        {"STARTER_PACK", 300, [this] { return stats().GetStarterPackPurchased(); }},
        {"HC_S", 150, [this] { return stats().GetPurchasedGemPackCount() == 1; }},
    };
    for (const auto &product : products) {
        SCOPED_TRACE(product.id);
        startGame();
        // Read after a new start for each product, so that gems from the products before it are
        // already included.
        const int before = gems();
        int sold = 0;
        const int writes = killBeforeEachWrite(
            [&] {
                startGame();
                buy(product.id);
            },
            [&](int write) {
                startGame();
                // A kill before the purchase was recorded leaves the balance as it was, and then
                // the saves mustn't show a purchase either. For EASTER_BUNDLE only a gain of 0 or
                // 500 passes: 1000 would be a double grant, and 500 without the saved mark would
                // be half a purchase.
                const bool isSold = gems() != before;
                EXPECT_EQ(gems(), before + (isSold ? product.gems : 0)) << write;
                EXPECT_EQ(product.isSaved(), isSold) << write;
                sold += isSold;
            });
        // These two keep the test from passing without proof: there must have been several writes
        // to interrupt, and more than one of the interrupted runs must have ended with the
        // purchase granted.
        EXPECT_GT(writes, 2);
        EXPECT_GT(sold, 1);
    }
}

TEST_F(BundleSales, SeasonsFollowTheirSettings)
{
    settings = {{"EasterBundleEnabled", "1"}, {"ValentineDaysBundleEnabled", "1"}};
    // Both seasons get the same config in each case. They differ only in the last two: a past or
    // unreadable end time takes Easter off sale, while Valentine's stays until IsEnabled is false.
    const struct
    {
        const char *what;
        QString config;
        bool easter;
        bool valentine;
    } cases[] = {
        {"none", "", false, false},
        {"broken", "{\"IsEn", false, false},
        {"off", R"({"IsEnabled": false, "EndTime": "2030-01-01"})", false, false},
        {"running", R"({"IsEnabled": true, "EndTime": "2030-01-01"})", true, true},
        {"over: Valentine's is switched off from afar", R"({"IsEnabled": true, "EndTime": "2020-01-01"})", false, true},
        {"no date", R"({"IsEnabled": true, "EndTime": "soon"})", false, true},
    };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.what);
        settings["easter_bundle_config"] = settings["valentine_day_bundle_config"] = each.config;
        // A new manager is built for each check, so nothing is carried over from the case before.
        // No bundle means that the season isn't on offer.
        EXPECT_EQ(SeasonalRewardManager(seasons()[2]).bundle() != nullptr, each.easter);
        EXPECT_EQ(SeasonalRewardManager(seasons()[0]).bundle() != nullptr, each.valentine);
    }
    // If the end time has no time zone, Easter ends at the player's midnight and Valentine's Day at midnight UTC. The
    // player is in Berlin.
    settings["easter_bundle_config"] = settings["valentine_day_bundle_config"] =
        R"({"IsEnabled": true, "EndTime": "2030-01-01T00:00:00"})";
    const auto end = [](int season) { return SeasonalRewardManager(seasons()[season]).endTime()->toIso(); };
    // Berlin is one hour ahead of UTC in winter, so its midnight on 1 January is 23:00 UTC on 31
    // December.
    EXPECT_EQ(end(2), "2029-12-31T23:00:00Z");
    EXPECT_EQ(end(0), "2030-01-01T00:00:00Z");
}

// Compares the value of bundles with gem packs for the same money, based on the prices in the game. Pictures are not
// included.
TEST_F(BundleSales, NoneClaimsMoreValueThanItHas)
{
    // The value of one unit of each reward, in gems.
    const QHash<QString, int> Prices{
        {"GEM", 1}, {"HINT_REVEAL_LETTER", 100}, {"HINT_REVEAL_KEYBOARD", 50}, {"HINT_REVEAL_KEYBOARD_CORRECT", 50}};
    const auto themes = readSettingsFile<ThemesData>(QStringLiteral("Themes.json"));
    const auto &products = economy->GetStoreProducts().RealMoneyPurchasables;
    const auto moneyFor = [&](const Platform::RealMoneyPurchase &product) {
        return economy->GetProductDataWithId(product.googlePlayId)->priceValue;
    };
    // Adds up the catalogue rewards in gems: 200 GEM and 2 HINT_REVEAL_LETTER are worth 200 + 2 *
    // 100 = 400. A reward without a price counts as 0, so it can't help to justify a claim.
    const auto worthOf = [&](const Platform::RealMoneyPurchase &product) {
        int worth = 0;
        for (const Platform::ItemQuantity &reward : product.rewards)
            worth += reward.amount * Prices.value(reward.id);
        return worth;
    };
    const auto packFor = [&](double money) { // the best pack that isn't more expensive, or else the cheapest
        double gems = 0;
        // Packs are compared by their gems per unit of money, scaled to the given amount. A pack
        // of 150 gems for 2.00 counts as 375 when the bundle costs 5.00.
        for (const auto &product : products) {
            if (product.id.startsWith(u"HC_") && moneyFor(product) <= money)
                gems = std::max(gems, worthOf(product) / moneyFor(product) * money);
        }
        return gems;
    };
    QList<RewardBundleConfig> all = bundles().starterPacks;
    for (const auto &[name, bundle] : bundles().seasons)
        all.append(bundle);
    for (const MilestoneBundleConfig &milestone : bundles().milestones)
        all.append(milestone.bundle);
    for (const RewardBundleConfig &bundle : all) {
        SCOPED_TRACE(bundle.CatalogID.toStdString());
        const auto product = economy->purchases->GetRealMoneyPurchaseDefinition(bundle.CatalogID);
        // The catalogue doesn't cover the themes of a bundle here; they come from its settings and
        // are valued by their number of pieces.
        int worth = worthOf(*product);
        for (const RewardItemData &reward : bundle.Rewards)
            worth += themes.GetThemeByID(reward.itemID)->TotalPiecesCount() * GemsPerPiece;
        // The claim is the extra value over the packs in percent. A bundle worth 600 gems against
        // 400 from packs gives 100 * 600 / 400 - 100 = 50, so it may claim up to 50.
        EXPECT_LE(bundle.ValuePercentAmount, std::lround(100 * worth / packFor(moneyFor(*product)) - 100));
    }
}

// Every bundle in the settings must be in the catalogue and have its texts and pictures.
TEST_F(BundleSales, SettingsMatchTheCatalogue)
{
    QList<RewardBundleConfig> all = bundles().starterPacks;
    for (const auto &[name, bundle] : bundles().seasons)
        all.append(bundle);
    for (const MilestoneBundleConfig &milestone : bundles().milestones)
        all.append(milestone.bundle);
    // Starter packs, seasons and milestones. The number is fixed, so a bundle that is added to or
    // lost from the settings shows up here.
    ASSERT_EQ(all.size(), 2 + 4 + 3);
    // The count alone would miss a misspelt key, so each season in the code must also find its
    // entry by name.
    for (const Season &season : seasons())
        EXPECT_TRUE(bundles().seasons.contains(season.name)) << season.name.toStdString();
    for (const RewardBundleConfig &bundle : all) {
        SCOPED_TRACE(bundle.CatalogID.toStdString());
        EXPECT_TRUE(economy->purchases->GetRealMoneyPurchaseDefinition(bundle.CatalogID));
        EXPECT_FALSE(text(bundle.TitlePopupLocalizationID).isEmpty());
        EXPECT_FALSE(text(bundle.TitleButtonLocalizationID).isEmpty());
        EXPECT_FALSE(assetUrl("Icons/" + bundle.icon).isEmpty());
        EXPECT_FALSE(assetUrl("Art/Shop/" + bundle.banner).isEmpty());
        for (const RewardItemData &reward : bundle.Rewards)
            EXPECT_FALSE(assetUrl("Art/Backgrounds/" + reward.itemID).isEmpty());
    }
}
