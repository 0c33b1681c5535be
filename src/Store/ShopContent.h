#pragma once

#include "Economy/EconomyPurchases.h"
#include "Store/ShopConfig.h"

#include <functional>

namespace Pelmora {

inline constexpr int FirstPackBonus = 50; // percent

void logShop(const QString &message);

// One thing on the shop's page, with all that its widget shows.
struct ShopEntry
{
    ShopItem item;
    QString widget; // template of a ShopItemUI
    QString price;  // in real money, ready to show
    QList<PelResource> rewards;
    QString theme; // whose picture comes with them; empty: none
    int bonus = 0; // percent; only said, the rewards hold it already
    bool discountEnabled = false;
    int discountPercentage = FirstPackBonus;
    bool isOnSale = false; // else the discount is that of a first purchase
    int look = 0;          // bundles take turns with their pictures

    bool isRewardedAd() const { return item.purchaseType == ShopPurchaseType::RewardedAd; }
    bool isInPacks() const { return item.category == QLatin1String("packs"); }
    bool IsAvailable() const; // by its schedule and the server's clock
};

// What features sell in the shop beside what remote settings list. Each has a category of its own.
struct AddedShopItem
{
    ShopItem item; // whose `category` is also the key of its look
    int categoryOrder = 0;
    QString widget;
    QString theme; // whose picture the feature gives beside the rewards of the catalogue
    std::function<bool()> isOn = [] { return true; };
    std::function<ShopItem(ShopItem)> complete; // at each build: what depends on settings
};

struct ShopContent
{
    enum class PacksHeader { None, FirstPurchase, Sale };

    ShopMainBannerData banner;
    QList<ShopEntry> entries;
    bool hasPacks = false;
    PacksHeader packsHeader = PacksHeader::None;
};

struct ShopOffers
{
    bool firstPurchase = false; // comes before a sale that gives no more
    bool sale = false;
    int salePercentage = 0;
    bool ownsRemoveAds = false;
    QList<AddedShopItem> added;
    // The event that sells a bundle of its own; none while it does not run.
    std::function<std::optional<Schedule>(const QString &catalogId)> eventSchedule = [](auto &) {
        return std::nullopt;
    };
    std::function<QString(const Platform::RealMoneyPurchase &)> priceOf; // empty when the phone's store has none
};

std::optional<Shop> readShopConfig(); // from remote settings
ShopContent buildShop(const StoreProducts &products, const ShopOffers &offers);

} // namespace Pelmora
