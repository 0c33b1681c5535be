#pragma once

#include "Core/PelResource.h"
#include "LiveEvents/Schedule.h"

#include <QList>
#include <QObject>
#include <QStringList>

#include <optional>

namespace Pelmora {

class ShopPurchaseTypes
{
    Q_GADGET

public:
    enum class ShopPurchaseType { RealMoney, Virtual, RewardedAd };
    Q_ENUM(ShopPurchaseType)
};
using ShopPurchaseType = ShopPurchaseTypes::ShopPurchaseType;

struct ShopCategory
{
    int id = 0;
    bool enabled = false;
    QString categoryName; // what items call it
    QString nameKey;
    QString descriptionKey;
    int order = 0;
    FIELDS(id, enabled, categoryName, nameKey, descriptionKey, order)
};

struct ShopItem
{
    int id = 0;
    bool enabled = false;
    QString catalogId;  // in the cloud's catalogue
    QString purchaseId; // under which the last claim of a free item is saved
    QString nameKey;
    QString descriptionKey;
    QString itemType; // which look it has
    QString category;
    int order = 0;
    ShopPurchaseType purchaseType = ShopPurchaseType::RealMoney;
    QString mainIconName;
    QStringList badges; // "topSeller", "bestValue"
    int discount = 0;
    std::optional<Schedule> schedule; // none: always there
    bool showTimer = false;
    quint32 purchaseCooldown = 0;          // seconds between two claims of a free item
    QList<PelResource> customRewardBundle; // what a free item gives

    template<typename Visitor>
    void visitFields(Visitor &&visit)
    {
        visit("id", id);
        visit("enabled", enabled);
        visit("catalogId", catalogId);
        visit("purchaseId", purchaseId);
        visit("nameKey", nameKey);
        visit("descriptionKey", descriptionKey);
        visit("type", itemType);
        visit("category", category);
        visit("order", order);
        visit("purchaseType", purchaseType);
        visit("mainIconName", mainIconName);
        visit("badges", badges);
        visit("discount", discount);
        visit("schedule", schedule);
        visit("showTimer", showTimer);
        visit("purchaseCooldown", purchaseCooldown);
        visit("customRewardBundle", customRewardBundle);
    }
};

// What the shop sells, as remote settings say it.
struct Shop
{
    QList<ShopCategory> shopCategories;
    QList<ShopItem> shopItems;
    FIELDS(shopCategories, shopItems)
};

struct ShopMainBannerData
{
    QString mainBannerLocKey; // empty: no banner
    QString mainBannerSpriteName;
    FIELDS(mainBannerLocKey, mainBannerSpriteName)
};

} // namespace Pelmora
