/*
 * Creates the services of the store and hooks them into the economy, the menu and the feature
 * lookup. The theme and winter packs are added to the shop first, then the other parts get
 * functions that lead to it, and only then do the tasks start that set up the shop and the
 * exchange store. Those functions refer to the shop, so they are replaced again when the services
 * end.
 */
#include "Core/Lookups/Availability.h"
#include "Economy/EconomyManager.h"
#include "Economy/ProductTerms.h"
#include "Engine/Services.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WorldWatch.h"
#include "Store/Exchange/ExchangeStoreManager.h"
#include "Store/Sale/HardCurrencySaleShortcut.h"
#include "Store/ShopPanel.h"
#include "Store/StoreSettings.h"
#include "Tabs/BottomPanelManager.h"

namespace Pelmora {

namespace {

const QString WinterPackId = QStringLiteral("CHRISTMAS_PACK");

qint64 secondsOf(const TextSetting &setting)
{
    bool isReadable = false;
    const qint64 seconds = setting().toLongLong(&isReadable);
    // Text that isn't a whole number, such as "soon", gives the built-in time instead of 0, which
    // would put the date in 1970.
    return isReadable ? seconds : QByteArray(setting.builtIn).toLongLong();
}

AddedShopItem winterPack()
{
    const QString key = QStringLiteral("event_pack");
    const ShopItem item{.enabled = true,
                        .catalogId = WinterPackId,
                        .nameKey = QStringLiteral("winter_pack_title"),
                        .itemType = key,
                        .category = key,
                        .showTimer = true};
    // Reads the times when it is called, not when the pack is added at startup, so remote values
    // that arrive in between count.
    const auto withTimes = [](ShopItem item) {
        const qint64 start = secondsOf(StoreSettings::WinterPackStarttime);
        item.schedule = Schedule(start, start, secondsOf(StoreSettings::WinterPackEndTime));
        return item;
    };
    return {.item = item,
            .categoryOrder = 1,
            .widget = QStringLiteral("Store/BundleItem"),
            .isOn =
                [] {
                    // Asked anew on each call, so the saved purchase takes the pack out of the
                    // shop without changing the list of added items.
                    return StoreSettings::ChristmasThemePackEnabled() &&
                           !saved<PlayerStatsDataHandler>().GetWinterPackPurchased();
                },
            .complete = withTimes};
}

AddedShopItem themePack()
{
    const QString key = QStringLiteral("theme_pack");
    return {.item = {.enabled = true,
                     .catalogId = QStringLiteral("THEME_PACK"),
                     .nameKey = QStringLiteral("shop_theme_pack"),
                     .itemType = key,
                     .category = key,
                     .purchaseType = ShopPurchaseType::Virtual},
            .categoryOrder = 2,
            .widget = QStringLiteral("Store/ThemePackItem"),
            .isOn = [] { return RemoteConfigManager::ThemeShardingEnabled(); }};
}

bool isGemPack(const QString &productId)
{
    // Without a readable config there are no items to search, so no product counts as a gem pack
    // and the bonus is 0.
    return std::ranges::any_of(readShopConfig().value_or(Shop()).shopItems, [&](const ShopItem &item) {
        return item.catalogId == productId && item.category == u"packs";
    });
}

// Wait for the other features to start, because it sells what they offer.
Task<> followTheWorld(ExchangeStoreManager &exchange)
{
    co_await nextFrame();
    keepUpToDate(&exchange, Change::Settings | Change::Store | Change::Line, [&exchange] { exchange.Initialize(); });
}

} // namespace

void startStore(Services &services)
{
    auto &shop = services.make<ShopManager>();
    auto &exchange = services.make<ExchangeStoreManager>();
    shop.added.append(themePack());
    shop.added.append(winterPack());
    QObject::connect(EconomyManager::Instance(), &EconomyManager::OnProductRedeemed, &shop, [&](const QString &id) {
        if (id != WinterPackId)
            return;
        // Saved before the refresh, because the pack's isOn reads this flag.
        saved<PlayerStatsDataHandler>().SaveWinterPackPurchased(true);
        shop.RefreshShop();
    });
    BottomPanelManager::Instance()->RegisterPanelToDictionary(services.make<ShopPanel>(shop));
    services.make<HardCurrencySaleShortcut>(shop.HardCurrencySaleManager);
    EconomySources &economy = economySources();
    economy.initializeShop = [&] { shop.Initialize(); };
    economy.openShop = [&](const QString &category) { shop.OpenShop(category); };
    // Only gem packs get the bonus: with a GemBonus() of 20, a product in the category "packs"
    // yields 20 and one in "event_pack" yields 0.
    productTerms().bonusPercentage = [&](const QString &id) { return isGemPack(id) ? shop.GemBonus() : 0; };
    Availability::SetFeature(
        Availability::FeatureId::Shop, [&](const QString &currencyId) { return shop.ContainsProduct(currencyId); },
        [&] { shop.OpenShop(); });
    // The hooks must not outlive the shop that they call. initializeShop gets a function that does
    // nothing, so it can still be called, while openShop becomes empty and has to be checked
    // before a call.
    services.atEnd([] {
        Availability::SetFeature(Availability::FeatureId::Shop, {});
        economySources().initializeShop = [] {};
        economySources().openShop = {};
        productTerms().bonusPercentage = ProductTerms().bonusPercentage;
    });
    // Comes after the hooks, so that they are in place when the economy begins to set up the shop.
    startTask(&shop, EconomyManager::Instance()->InitializeShop());
    startTask(&exchange, followTheWorld(exchange));
}

} // namespace Pelmora
