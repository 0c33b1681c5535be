/*
 * Turns the shop's remote settings, the store's products and the current offers into the list of
 * entries that the page shows. buildShop() reads the settings, adds the features' items, sorts
 * everything and then goes through the enabled categories. For each item, addCategory() looks for
 * a widget and entryOf() for a price and rewards; an item that lacks something it needs is
 * dropped, while the rest are still built. Nothing is kept from one build to the next, so a change
 * in any input needs a new call. Only ShopEntry::IsAvailable() depends on the clock, and it is
 * evaluated when asked.
 */
#include "Store/ShopContent.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/CurrencyIds.h"
#include "Engine/Json.h"
#include "Engine/Texts.h"
#include "Shell/ChronoManager.h"
#include "Store/StoreSettings.h"

#include <algorithm>

namespace Pelmora {

void logShop(const QString &message)
{
    DebugUtils::Log(message, QStringLiteral("SHOP"));
}

namespace {

// For these two, followEvent() replaces the type, timer, schedule and enabled flag from the
// settings.
bool isEventBundle(const ShopItem &item)
{
    return item.catalogId == QLatin1String("BUNDLE_VQ") || item.catalogId == QLatin1String("BUNDLE_QZ");
}

QString widgetOf(const QString &type, const QList<AddedShopItem> &added)
{
    // Added items come first, so a feature can replace the widget of a built-in type. An unknown
    // type gives an empty string, which makes addCategory() drop the item.
    for (const AddedShopItem &each : added) {
        if (each.item.itemType == type)
            return each.widget;
    }
    static const QHash<QString, QString> Widgets{{QStringLiteral("bundle"), QStringLiteral("Store/BundleItem")},
                                                 {QStringLiteral("bundle_timed"), QStringLiteral("Store/BundleItem")},
                                                 {QStringLiteral("extra"), QStringLiteral("Store/SpecialItem")},
                                                 {QStringLiteral("pack"), QStringLiteral("Store/PackItem")}};
    return Widgets.value(type);
}

// Adds the features' items, and sorts the categories as the page shows them: seasonal offers first, gem packs last.
void completeCategories(Shop &shop, const QList<AddedShopItem> &added)
{
    static const QHash<QString, int> Orders{
        {QStringLiteral("bundles"), 2}, {QStringLiteral("extras"), 3}, {QStringLiteral("packs"), 5}};
    for (const AddedShopItem &each : added) {
        const QString &name = each.item.category;
        // addCategory() runs once per category and picks items by category name, so an added item
        // must not share its name with another category: the items of both would be listed twice.
        shop.shopCategories.append({0, true, name, name, name, each.categoryOrder});
        // complete() gets a copy, so the registered item stays as it was for the next build. It
        // must keep the category, which has already been used above.
        shop.shopItems.append(each.complete ? each.complete(each.item) : each.item);
    }
    // The fixed orders win over the configured ones; categories with other names keep their own.
    for (ShopCategory &category : shop.shopCategories)
        category.order = Orders.value(category.categoryName, category.order);
    // Stable, so that equal orders keep the sequence of the settings, with added ones after them.
    std::stable_sort(shop.shopCategories.begin(), shop.shopCategories.end(),
                     [](const ShopCategory &a, const ShopCategory &b) { return a.order < b.order; });
    std::stable_sort(shop.shopItems.begin(), shop.shopItems.end(),
                     [](const ShopItem &a, const ShopItem &b) { return a.order < b.order; });
}

void followEvent(ShopItem &item, const ShopOffers &offers)
{
    item.itemType = QStringLiteral("bundle_timed");
    item.showTimer = true;
    item.schedule = offers.eventSchedule(item.catalogId);
    // Without a running event there is no schedule, and the bundle is skipped even if the settings
    // enable it.
    item.enabled = item.schedule.has_value();
}

// Empty if the item can't be sold, with the reason in the log.
std::optional<ShopEntry> realMoneyEntry(const ShopItem &item, const StoreProducts &products, const ShopOffers &offers)
{
    const auto &sold = products.RealMoneyPurchasables;
    const auto definition =
        std::find_if(sold.begin(), sold.end(), [&](const auto &each) { return each.id == item.catalogId; });
    if (definition == sold.end())
        return {};
    const auto isRemoveAds = [](const Platform::ItemQuantity &reward) { return reward.id == ItemIds::RemoveAdsToken; };
    // Owners of the ad removal aren't offered any product that contains it, even if it has other
    // rewards too.
    if (offers.ownsRemoveAds && std::any_of(definition->rewards.begin(), definition->rewards.end(), isRemoveAds))
        return {};
    const auto refuse = [](const QString &reason) {
        DebugUtils::Log(reason, QStringLiteral("SHOP_ITEM"));
        return std::nullopt;
    };
    if (EconomyPurchases::platformIdOf(*definition).isEmpty())
        return refuse(QStringLiteral("Store Identifier for %1 was empty. Destroying item.").arg(definition->id));
    // priceOf has no default, so the caller must set it: calling an empty std::function throws.
    ShopEntry entry{.item = item, .price = offers.priceOf(*definition)};
    if (entry.price.isEmpty())
        return refuse(QStringLiteral("Product Data for %1 was empty. Destroying item.").arg(definition->id));
    for (const Platform::ItemQuantity &reward : definition->rewards)
        entry.rewards.append({reward.id, reward.amount});
    const QVariant bonus = definition->customData.value(QStringLiteral("bonus"));
    // Stays true if there is no bonus, since nothing is converted then. A bonus of "20" gives 20,
    // while "abc" refuses the whole item.
    bool isNumber = true;
    entry.bonus = bonus.isValid() ? int(bonus.toLongLong(&isNumber)) : 0;
    if (!isNumber)
        return refuse(QStringLiteral("Unable to create Shop Item with ID: %1").arg(item.id));
    return entry;
}

std::optional<ShopEntry> entryOf(const ShopItem &item, const StoreProducts &products, const ShopOffers &offers)
{
    const auto added = std::find_if(offers.added.begin(), offers.added.end(),
                                    [&](const AddedShopItem &each) { return each.item.catalogId == item.catalogId; });
    switch (item.purchaseType) {
    case ShopPurchaseType::RealMoney: {
        std::optional<ShopEntry> entry = realMoneyEntry(item, products, offers);
        if (entry && added != offers.added.end())
            entry->theme = added->theme;
        // The catalogue may list no rewards for an added item with a theme, because the feature
        // grants that itself. An item with neither is not sold.
        if (!entry || !entry->rewards.isEmpty() || !entry->theme.isEmpty())
            return entry;
        DebugUtils::Log(QStringLiteral("Product does not contain rewards. Destroying item."),
                        QStringLiteral("SHOP_ITEM"));
        return {};
    }
    case ShopPurchaseType::RewardedAd:
        if (!item.customRewardBundle.isEmpty())
            return ShopEntry{.item = item, .rewards = item.customRewardBundle};
        logShop(QStringLiteral("No custom reward was set up for this rewardedAd shop item."));
        return {};
    case ShopPurchaseType::Virtual: // the catalogue has none, so only added items with their own prices can be sold
        if (added != offers.added.end())
            return ShopEntry{.item = item};
        DebugUtils::Log(QStringLiteral("Economy No Real Virtual Purchase Definition found with id: ") + item.catalogId);
        return {};
    }
    return {};
}

void addCategory(const ShopCategory &category, const Shop &shop, const StoreProducts &products,
                 const ShopOffers &offers, ShopContent &content)
{
    const bool isPacks = category.categoryName == QLatin1String("packs");
    // The first-purchase bonus of 50 wins ties: for a first purchase, a sale of 30 or 50 percent
    // isn't shown as a sale, but one of 80 is. Without a first purchase, any sale counts.
    const bool isOnSale = offers.sale && (!offers.firstPurchase || offers.salePercentage > FirstPackBonus);
    // The header is set by the category itself, even if none of its items can be sold.
    if (isPacks && !content.hasPacks) {
        content.hasPacks = true;
        content.packsHeader = isOnSale               ? ShopContent::PacksHeader::Sale
                              : offers.firstPurchase ? ShopContent::PacksHeader::FirstPurchase
                                                     : ShopContent::PacksHeader::None;
    }
    int count = 0;
    // A copy, because followEvent() changes the item while the shop is constant.
    for (ShopItem item : shop.shopItems) {
        if (item.category != category.categoryName)
            continue;
        if (isEventBundle(item))
            followEvent(item, offers);
        if (!item.enabled)
            continue;
        const QString widget = widgetOf(item.itemType, offers.added);
        std::optional<ShopEntry> entry = widget.isEmpty() ? std::nullopt : entryOf(item, products, offers);
        if (widget.isEmpty())
            logShop(QStringLiteral("Unable to create Shop Item with ID: %1").arg(item.id));
        if (!entry)
            continue;
        entry->widget = widget;
        // Counts the ordinary bundles already listed, in all categories. An event bundle gets a
        // number but doesn't advance it: ordinary, event, ordinary gives 0, 1, 1, so ordinary
        // bundles keep alternating whether or not an event is running.
        entry->look = int(std::ranges::count_if(content.entries, [](const ShopEntry &each) {
            return each.item.itemType.startsWith(u"bundle") && !isEventBundle(each.item);
        }));
        ++count;
        if (isPacks) {
            entry->discountEnabled = offers.sale || offers.firstPurchase;
            entry->isOnSale = isOnSale;
            // With a first purchase and a sale of 30 percent, this is 50. It is also 50 without
            // any offer, but discountEnabled is false then.
            entry->discountPercentage = isOnSale ? offers.salePercentage : FirstPackBonus;
        }
        content.entries.append(*entry);
    }
    logShop(QStringLiteral("Category %1 items spawned: %2").arg(category.categoryName).arg(count));
}

} // namespace

bool ShopEntry::IsAvailable() const
{
    const ChronoManager *clock = ChronoManager::Instance();
    if (!item.schedule)
        return true;
    if (!clock || !clock->IsStarted()) // the item may have expired or not started yet
        return item.schedule->startTimestamp == 0 && item.schedule->endTimestamp == 0;
    const DateTime now = clock->ServerTime();
    // Both ends are included, so the item is still available at the exact end time.
    return now >= item.schedule->GetStartDateTime() && now <= item.schedule->GetEndDateTime();
}

std::optional<Shop> readShopConfig()
{
    Shop shop;
    // Upper and lower case in the field names don't matter. A failure returns no shop at all, not
    // a partly read one.
    const JsonResult result = readJson(StoreSettings::ShopConfig().toUtf8(), shop, {.ignoreCase = true});
    if (result)
        return shop;
    logShop(QStringLiteral("Issue found when deserializing Shop config. Aborting BuildShop. ") + result.error);
    return {};
}

ShopContent buildShop(const StoreProducts &products, const ShopOffers &offers)
{
    ShopContent content;
    std::optional<Shop> shop = readShopConfig();
    if (!shop)
        return content;
    // Also leaves out items for rewarded ads, although those need no product from the store.
    if (products.RealMoneyPurchasables.isEmpty()) {
        logShop(QStringLiteral("Store products either null or empty. Aborting BuildShop."));
        return content;
    }
    completeCategories(*shop, offers.added);
    content.banner = parseJson<ShopMainBannerData>(StoreSettings::ShopMainBanner().toUtf8(), {.ignoreCase = true})
                         .value_or(ShopMainBannerData());
    // The picture is checked only if there is a banner; a name without an asset is replaced so
    // that the banner still has a picture.
    if (QString &picture = content.banner.mainBannerSpriteName;
        !content.banner.mainBannerLocKey.isEmpty() && assetUrl(QStringLiteral("Art/Shop/") + picture).isEmpty()) {
        logShop(QStringLiteral("Asset with name %1 not found. Keeping default sprite!").arg(picture));
        picture = QStringLiteral("Treasure");
    }
    // Entries follow the sorted categories. Items whose category is disabled or not listed never
    // appear.
    for (const ShopCategory &category : std::as_const(shop->shopCategories)) {
        if (category.enabled)
            addCategory(category, *shop, products, offers, content);
    }
    return content;
}

} // namespace Pelmora
