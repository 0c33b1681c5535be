#pragma once

#include "Economy/EconomyPurchases.h"
#include "Store/ShopConfig.h"

#include <functional>

namespace Pelmora {

inline constexpr int FirstPackBonus = 50; // percent

void logShop(const QString &message);

// An item on the shop page, with everything its widget shows.
struct ShopEntry
{
    ShopItem item;
    QString widget; // template of a ShopItemUI
    QString price;  // in real money, formatted
    QList<PelResource> rewards;
    QString theme; // theme whose picture is included; empty = none
    int bonus = 0; // percent; for display only, as the rewards already include it
    bool discountEnabled = false;
    int discountPercentage = FirstPackBonus;
    bool isOnSale = false; // otherwise the discount is for a first purchase
    int look = 0;          // index for alternating the pictures of bundles

    bool isRewardedAd() const { return item.purchaseType == ShopPurchaseType::RewardedAd; }
    bool isInPacks() const { return item.category == QLatin1String("packs"); }
    bool IsAvailable() const; // according to its schedule and the server's time
};

// An item that a feature sells in the shop, in addition to those in remote settings. Each has its own category.
struct AddedShopItem
{
    ShopItem item; // `category` also determines the look
    int categoryOrder = 0;
    QString widget;
    QString theme; // theme whose picture the feature grants in addition to the catalogue's rewards
    std::function<bool()> isOn = [] { return true; };
    // Called each time the shop is built, to fill in what depends on settings.
    std::function<ShopItem(ShopItem)> complete;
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
    bool firstPurchase = false; // takes precedence over a sale, unless that gives more
    bool sale = false;
    int salePercentage = 0;
    bool ownsRemoveAds = false;
    QList<AddedShopItem> added;
    // The schedule of the event that sells this bundle; empty if the event isn't running.
    std::function<std::optional<Schedule>(const QString &catalogId)> eventSchedule = [](auto &) {
        return std::nullopt;
    };
    std::function<QString(const Platform::RealMoneyPurchase &)> priceOf; // empty if the phone's store doesn't have it
};

std::optional<Shop> readShopConfig(); // from remote settings
ShopContent buildShop(const StoreProducts &products, const ShopOffers &offers);

} // namespace Pelmora
