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
    QString itemID;   // which of them
    int itemAmount = 0;
    int purchaseLimit = 0;
    int costExchangeChips = 0; // 0: free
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
    int refreshCost1 = 0; // in gems: the first change of the pool on a store day
    int refreshCost2 = 0;
    int refreshCost3 = 0;
    QList<ExchangeStoreItemPool> itemPools; // each for a day, then from the first again
    FIELDS(refreshCost1, refreshCost2, refreshCost3, itemPools)
};

// From remote settings, or in a build for testers from a file. Empty, with the reason in the log, when it can't be
// used.
std::optional<ExchangeStoreConfig> loadExchangeStoreConfig();

// The store's day begins at two in the morning, on the device's clock.
namespace StoreDay {
DateTime GetLast2AMTime(const DateTime &time);
int GetDaysSinceLastRefresh(const DateTime &last, const DateTime &now); // 0 when the clock was set back
} // namespace StoreDay

} // namespace Pelmora
