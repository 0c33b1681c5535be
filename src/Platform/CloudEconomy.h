#pragma once

#include "Engine/DateTime.h"
#include "Engine/Record.h"
#include "Platform/Answer.h"

#include <QList>
#include <QStringList>
#include <QVariantMap>

namespace Pelmora::Platform {

struct CloudBalance
{
    QString currencyId;
    qint64 balance = 0;
    QString writeLock;
    DateTime created; // UTC
    DateTime modified;
    FIELDS(currencyId, balance, writeLock, created, modified)
};

struct ItemQuantity
{
    QString id;
    int amount = 0;
    FIELDS(id, amount)
};

// A product for real money: its ids in the stores and what it grants.
struct RealMoneyPurchase
{
    QString id;
    QString appStoreId;
    QString googlePlayId;
    QList<ItemQuantity> rewards;
    QVariantMap customData;
};

// The signed-in account's balances, and the products for sale.
class CloudEconomy
{
public:
    virtual ~CloudEconomy() = default;

    virtual Task<Answer<>> syncConfiguration() = 0;
    virtual QStringList currencies() const = 0; // like realMoneyPurchases(), empty before the first syncConfiguration()
    virtual QList<RealMoneyPurchase> realMoneyPurchases() const = 0;

    virtual Task<Answer<QList<CloudBalance>>> getBalances(int pageSize) = 0; // the first page
    // Returns the updated record. Refused if another phone has changed the balance since this one last read it.
    virtual Task<Answer<CloudBalance>> setBalance(QString currencyId, qint64 balance) = 0;
};

} // namespace Pelmora::Platform
