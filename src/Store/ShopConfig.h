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
    QString categoryName; // referenced by ShopItem::category
    QString nameKey;
    QString descriptionKey;
    int order = 0;
    FIELDS(id, enabled, categoryName, nameKey, descriptionKey, order)
};

struct ShopItem
{
    int id = 0;
    bool enabled = false;
    QString catalogId;  // id in the cloud's catalogue
    QString purchaseId; // id under which the last claim of a free item is saved
    QString nameKey;
    QString descriptionKey;
    QString itemType; // determines the widget
    QString category;
    int order = 0;
    ShopPurchaseType purchaseType = ShopPurchaseType::RealMoney;
    QString mainIconName;
    QStringList badges; // "topSeller", "bestValue"
    int discount = 0;
    std::optional<Schedule> schedule; // empty = always available
    bool showTimer = false;
    quint32 purchaseCooldown = 0;          // for free items: seconds between two claims
    QList<PelResource> customRewardBundle; // for free items: the rewards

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

// The items that the shop sells, from remote settings.
struct Shop
{
    QList<ShopCategory> shopCategories;
    QList<ShopItem> shopItems;
    FIELDS(shopCategories, shopItems)
};

struct ShopMainBannerData
{
    QString mainBannerLocKey; // empty = no banner
    QString mainBannerSpriteName;
    FIELDS(mainBannerLocKey, mainBannerSpriteName)
};

} // namespace Pelmora
