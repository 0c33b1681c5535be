/*
 * Checks which offers the shop shows, in which order and with which discount, by calling
 * buildShop() directly. The fixture takes its products from the local catalogue and answers
 * questions about settings and prices from its own members, so a test changes those members and
 * builds the shop again. The remaining tests check the clock behind offers with an end, the value
 * of the packs, the change of the store day and the exchange's config.
 */
#include "Engine/FrameLoop.h"
#include "Economy/CurrencyIds.h"
#include "Engine/Texts.h"
#include "Platform/Local/Catalogue.h"
#include "Shell/ChronoManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Store/Exchange/ExchangeStoreConfig.h"
#include "Store/ShopContent.h"

#include <gtest/gtest.h>

using namespace Pelmora;

namespace {

// Builds the shop from settings and the catalogue.
class ShopContents : public testing::Test
{
protected:
    ShopContents()
    {
        for (const auto &product : Platform::Local::loadCatalogue().products)
            products.RealMoneyPurchasables.append({product.id, product.storeId, product.storeId, product.rewards, {}});
        // Both sources read the same map at the time of the call, so a test can change `values`
        // later. A missing key gives nullopt, which differs from a key with a broken value.
        settings.firebaseValue = settings.publisherValue = [this](const QString &key) {
            return values.contains(key) ? std::optional(values.value(key)) : std::nullopt;
        };
        // An empty price stands for a product that the store doesn't know.
        offers.priceOf = [this](const Platform::RealMoneyPurchase &definition) {
            return unknownToStore.contains(definition.id) ? QString() : QStringLiteral("1 €");
        };
    }
    QStringList shown() const
    {
        QStringList ids;
        for (const ShopEntry &entry : buildShop(products, offers).entries)
            ids.append(entry.item.catalogId);
        return ids;
    }
    void configure(const QString &items)
    {
        // Only the category "bundles" exists here, so items passed in must name it. Several items
        // are joined with commas by the caller.
        values["shop_config"] = QStringLiteral(R"({"shopCategories": [{"enabled": 1, "categoryName": "bundles"}],
                                                   "shopItems": [%1]})")
                                    .arg(items);
    }

    RemoteConfigManager settings;
    QHash<QString, QString> values;
    StoreProducts products;
    QStringList unknownToStore;
    ShopOffers offers;
};

// From the smallest to the largest. The order matters: it is the expected order in the shop, and
// the first pack is the measure for the bonus of the others.
const QStringList Packs{"HC_S", "HC_M", "HC_L", "HC_XL", "HC_XXL"};

} // namespace

TEST_F(ShopContents, AreSortedByCategory)
{
    // No settings are published here, so this is the shop without a shop_config.
    EXPECT_EQ(shown(), QStringList({"SUPER_BUNDLE", "EXTREME_BUNDLE", "REMOVE_ADS"}) + Packs);
    // Both reasons to hide an offer at once: an owned one (REMOVE_ADS) and one without a price
    // (SUPER_BUNDLE). The others keep their order.
    offers.ownsRemoveAds = true;
    unknownToStore = QStringList{"SUPER_BUNDLE"};
    EXPECT_EQ(shown(), QStringList({"EXTREME_BUNDLE"}) + Packs);

    const auto added = [](const QString &id, int order) {
        ShopItem item{.enabled = true, .catalogId = id, .itemType = id, .category = id};
        return AddedShopItem{.item = item, .categoryOrder = order, .widget = "Store/BundleItem"};
    };
    // Listed in reverse on purpose: order 0 has to come before order 1, and both before the usual
    // bundles.
    offers.added = {added("CHRISTMAS_PACK", 1), added("EASTER_BUNDLE", 0)};
    EXPECT_EQ(shown().mid(0, 3), QStringList({"EASTER_BUNDLE", "CHRISTMAS_PACK", "EXTREME_BUNDLE"}));

    // The two added offers are still set, but without products they disappear as well.
    products = {};
    EXPECT_EQ(shown(), QStringList());
}

TEST_F(ShopContents, EachEventGameHasABundleWhileItsEventRuns)
{
    values["shop_config"] = readAsset("Settings/RemoteConfig/shop_config.json"); // as shipped with the game
    const QStringList usual{"SUPER_BUNDLE", "EXTREME_BUNDLE"};
    EXPECT_EQ(shown().mid(0, 3), usual + QStringList("REMOVE_ADS"));
    // Until now no schedule was known for any event. Now each event gets a default one, and the
    // two bundles move in between the usual ones and REMOVE_ADS.
    offers.eventSchedule = [](const QString &) { return Schedule(); };
    EXPECT_EQ(shown().mid(0, 4), usual + QStringList({"BUNDLE_VQ", "BUNDLE_QZ"}));
}

TEST_F(ShopContents, InvalidItemsDoNotAffectOthers)
{
    const QString good = R"({"enabled": 1, "catalogId": "HC_S", "type": "bundle", "category": "bundles"})";
    const struct
    {
        const char *what;
        QString item;
    } cases[] = {
        {"no such look", R"({"enabled": 1, "catalogId": "HC_M", "type": "valentine_pack", "category": "bundles"})"},
        {"no such product", R"({"enabled": 1, "catalogId": "HC", "type": "bundle", "category": "bundles"})"},
        {"gives nothing", R"({"enabled": 1, "catalogId": "SEASON_PASS", "type": "bundle", "category": "bundles"})"},
        {"gives nothing for an ad",
         R"({"enabled": 1, "type": "extra", "category": "bundles", "purchaseType": "rewardedAd"})"},
        {"its event does not run",
         R"({"enabled": 1, "catalogId": "BUNDLE_VQ", "type": "bundle", "category": "bundles"})"},
    };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.what);
        // The bad item comes first, so a reader that stops at the first problem would lose HC_S
        // too. The event case relies on `offers.eventSchedule` being unset in this test.
        configure(each.item + u',' + good);
        EXPECT_EQ(shown(), QStringList("HC_S"));
    }
    // Text that breaks off gives an empty shop, unlike a missing setting, which gives the usual
    // offers.
    values["shop_config"] = "{\"shopCat";
    EXPECT_EQ(shown(), QStringList());
}

TEST_F(ShopContents, BannersAlwaysHaveAPicture)
{
    // In this loop `shown` is the expected picture and hides the fixture's method of that name. A
    // name without a picture falls back to "Treasure".
    for (const auto &[published, shown] :
         {std::pair("Party", "Party"), {"Of a newer version", "Treasure"}, {"", "Treasure"}}) {
        values["shop_main_banner"] =
            QStringLiteral(R"({"mainBannerLocKey": "tab_shop", "mainBannerSpriteName": "%1"})").arg(published);
        const ShopMainBannerData banner = buildShop(products, offers).banner;
        EXPECT_EQ(banner.mainBannerSpriteName.toStdString(), shown);
        // The name alone isn't enough: a picture with that name must also exist among the assets.
        EXPECT_NE(assetUrl("Art/Shop/" + banner.mainBannerSpriteName), QString());
    }
}

TEST_F(ShopContents, TheFirstPurchaseComesBeforeTheSale)
{
    using Header = ShopContent::PacksHeader;
    // The two discounts are neither added nor compared: with both, the pack gets the 50 of the
    // first purchase, not 80.
    const struct
    {
        bool first;
        bool sale;
        Header header;
        int percentage;
    } cases[] = {{false, false, Header::None, 0},
                 {true, false, Header::FirstPurchase, 50},
                 {false, true, Header::Sale, 30},
                 {true, true, Header::FirstPurchase, 50}};
    for (const auto &each : cases) {
        offers.firstPurchase = each.first;
        offers.sale = each.sale;
        offers.salePercentage = 30;
        const ShopContent content = buildShop(products, offers);
        // The last entry is a gem pack because the packs come after all other offers. It refers
        // into `content`, which must therefore outlive it.
        const ShopEntry &pack = content.entries.last();
        EXPECT_EQ(content.packsHeader, each.header);
        EXPECT_EQ(pack.discountEnabled ? pack.discountPercentage : 0, each.percentage);
    }
}

TEST(ShopEntries, WithAnEndNeedTheServerTime)
{
    // The clock exists but has no time before StartClock(). An entry with an end is then
    // unavailable, even though its end may lie ahead; a start one month before the end makes it
    // available.
    ChronoManager clock;
    ShopEntry entry;
    entry.item.schedule = Schedule(0, 0, DateTime(2026, 1, 1).toUnixSeconds());
    EXPECT_FALSE(entry.IsAvailable());
    clock.StartClock(DateTime(2025, 12, 1));
    EXPECT_TRUE(entry.IsAvailable());
}

// Larger packs never give less for the money, and their badge says how much more.
TEST(Packs, GiveMoreForMoreMoney)
{
    QHash<QString, Platform::Local::CatalogueProduct> products;
    for (const auto &product : Platform::Local::loadCatalogue().products)
        products.insert(product.id, product);
    // Gems count as 1 and any other reward as 20 gems. For example, 100 gems and 2 hints for 4
    // euros give (100 + 2 * 20) / 4 = 35. The id must be in the catalogue, since operator[] would
    // insert an empty product for a misspelt one.
    const auto perEuro = [&](const QString &id) {
        constexpr int GemsForHint = 20;
        double worth = 0;
        for (const Platform::ItemQuantity &reward : products[id].rewards)
            worth += reward.amount * (reward.id == CurrencyIds::GemsKey ? 1 : GemsForHint);
        return worth / products[id].euros;
    };
    // Each row goes from the cheapest to the dearest offer of its kind, and each offer is compared
    // with the one before it. Rows aren't compared with each other.
    for (const QStringList &row : {QStringList{"HC_XS"} + Packs, QStringList{"SUPER_BUNDLE", "EXTREME_BUNDLE"},
                                   QStringList{"STARTER_PACK_SMALL", "STARTER_PACK"},
                                   QStringList{"MILESTONE_BUNDLE_1", "MILESTONE_BUNDLE_2", "MILESTONE_BUNDLE_3"}}) {
        for (int i = 1; i < row.size(); ++i)
            EXPECT_GE(perEuro(row[i]), perEuro(row[i - 1])) << row[i].toStdString();
    }
    // The bonus is cut off, not rounded: 119.8 gems per euro against 100 give 19. The first pack
    // is compared with itself and must have 0.
    for (const QString &pack : Packs)
        EXPECT_EQ(products[pack].bonus, int(100 * (perEuro(pack) / perEuro(Packs[0]) - 1))) << pack.toStdString();
}

TEST(ExchangeDay, BeginsAtTwoInTheMorning)
{
    const auto at = [](int day, int hour, int minute = 0) { return DateTime(2026, 3, day, hour, minute); };
    // A store day runs from 2:00 to 2:00. At 1:59 on the 10th it is still the day of the 9th,
    // while 1:59 on the 9th belongs to the 8th, so one minute later a day has passed. A clock that
    // was set back by two days gives 0, not -2.
    const struct
    {
        DateTime last;
        DateTime now;
        int days;
    } cases[] = {{at(9, 2, 30), at(10, 1, 59), 0},
                 {at(9, 2, 30), at(10, 2), 1},
                 {at(9, 1, 59), at(9, 2), 1},
                 {at(9, 3), at(14, 3), 5},
                 {at(9, 3), at(7, 3), 0}};
    for (const auto &each : cases)
        EXPECT_EQ(StoreDay::GetDaysSinceLastRefresh(each.last, each.now), each.days) << each.now.toIso().toStdString();
    // The earliest possible time must count as very long ago, here more than 1,900 years, without
    // overflowing.
    EXPECT_GT(StoreDay::GetDaysSinceLastRefresh(DateTime::minimum(), at(9, 3)), 700'000);
}

TEST_F(ShopContents, ExchangeRefusesUnknownItems)
{
    // The extra item follows GEM directly, so it has to bring its own comma.
    const auto pool = [](const QString &item) {
        return QStringLiteral(R"({"itemPools": [{"items": [{"itemType": "GEM"}%1]}]})").arg(item);
    };
    const struct
    {
        QString config;
        bool opens;
    } cases[] = {{"", false},
                 {"{", false},
                 {"{}", false},
                 {pool(""), true},
                 {pool(R"(, {"itemType": "GEMS"})"), false},
                 {pool(R"(, {"itemType": "THEME", "itemID": "Nowhere"})"), false},
                 {pool(R"(, {"itemType": "THEME", "itemID": "Coral Reef"})"), true},
                 {pool(R"(, {"itemType": "PLAYER_AVATAR", "itemID": "900"})"), false}};
    // One unknown item is enough to refuse the whole config, although the GEM beside it is valid.
    // This holds for an unknown type ("GEMS") and for a known type with an unknown id ("Nowhere").
    for (const auto &each : cases) {
        values["exchange_store_config"] = each.config;
        EXPECT_EQ(loadExchangeStoreConfig().has_value(), each.opens) << each.config.toStdString();
    }
}
