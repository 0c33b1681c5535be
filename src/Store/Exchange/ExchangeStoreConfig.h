#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/Record.h"

#include <QList>
#include <QString>

#include <optional>

namespace Pelmora {

struct ExchangeStoreItemData
{
    QString itemType; // a currency, or one of RewardManager's keys
    QString itemID;   // id within that type
    int itemAmount = 0;
    int purchaseLimit = 0;
    int costExchangeChips = 0; // 0 = free
    FIELDS(itemType, itemID, itemAmount, purchaseLimit, costExchangeChips)
};

struct ExchangeStoreItemPool
{
    int itemPoolID = 0;
    QList<ExchangeStoreItemData> items;
    FIELDS(itemPoolID, items)
};

struct ExchangeStoreConfig
{
    int refreshCost1 = 0; // in gems, for the first refresh of the pool on a store day
    int refreshCost2 = 0;
    int refreshCost3 = 0;
    QList<ExchangeStoreItemPool> itemPools; // one per day, starting over after the last
    FIELDS(refreshCost1, refreshCost2, refreshCost3, itemPools)
};

// Loads the remote settings, or a file in test builds. If they can't be used, logs the reason and returns nothing.
std::optional<ExchangeStoreConfig> loadExchangeStoreConfig();

// A store day starts at 2 a.m. local time.
namespace StoreDay {
DateTime GetLast2AMTime(const DateTime &time);
int GetDaysSinceLastRefresh(const DateTime &last, const DateTime &now); // 0 if the clock was set back
} // namespace StoreDay

} // namespace Pelmora
