#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/Record.h"

#include <QList>
#include <QString>

#include <optional>

namespace Pelmora {

struct BalanceDate
{
    DateTime Date;
    FIELDS(Date)
};

// One balance, as stored in the wallet's file and in the cloud.
struct BalanceRecord
{
    QString CurrencyId;
    qint64 Balance = 0;
    QString WriteLock; // the cloud's lock at the last sync; null if the cloud never had this balance
    std::optional<BalanceDate> Created;
    std::optional<BalanceDate> Modified = BalanceDate{};
    FIELDS(CurrencyId, Balance, WriteLock, Created, Modified)

    DateTime modifiedAt() const { return Modified ? Modified->Date : DateTime::minimum(); }
};

// Takes the place of the lock in WalletData::beforeFirstSync: a lower balance in the cloud doesn't count.
inline constexpr QLatin1String OnlyIfHigher{"only if higher"};

struct WalletData
{
    DateTime lastTimeSynched; // UTC; the minimum date if never
    QList<BalanceRecord> playerBalances;
    // The balances that the player started with here. What they earn and spend before the balances in the cloud are
    // known is added to those. Empty afterwards. Earlier versions of the game didn't save this.
    std::optional<QList<BalanceRecord>> beforeFirstSync;
    // Older balances that the cloud may have since the last sync. Those here win over them, whatever the dates say:
    // another phone may have stored a former balance again.
    QList<BalanceRecord> former;
    FIELDS(lastTimeSynched, playerBalances, beforeFirstSync, former)
};

// The first record of a currency, or null.
template<typename Records>
auto *findBalance(Records &records, const QString &currencyId)
{
    const auto found = std::find_if(records.begin(), records.end(),
                                    [&](const BalanceRecord &record) { return record.CurrencyId == currencyId; });
    return found == records.end() ? nullptr : &*found;
}

QList<BalanceRecord> GetRequiredCurrencies(); // a balance of 0 for each currency, in the order of CurrencyIds

} // namespace Pelmora
