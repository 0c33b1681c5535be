#pragma once

#include "Engine/Service.h"
#include "Store/Exchange/ExchangeStoreConfig.h"

#include <QObject>

namespace Pelmora {

class ExchangeStoreDataHandler;

// Sells a few items per day for exchange chips. Up to three times a day, the player can replace them for gems.
class ExchangeStoreManager : public QObject, public Service<ExchangeStoreManager>
{
    Q_OBJECT

public:
    void Initialize(); // call it after the other features have started
    bool isOpen() const { return config.has_value(); }

    const QList<ExchangeStoreItemData> &items() const; // of the current pool
    int purchasesLeft(int item) const;

    enum class Answer { Sold, SoldOut, NotEnoughChips, Refused };
    Answer ItemPressed(int item);

    int RefreshesLeft() const;
    int CurrentRefreshPrice() const; // in gems; 0 or less if no refreshes are left
    void BuyRefresh();
    TimeSpan timeToNextPool() const;

    bool ShowNotification() const; // the pool is new
    void TryHideNotification();

signals:
    void PoolChanged();

private:
    static ExchangeStoreDataHandler &saves();
    void UpdateDay();
    void GetNewPoolData(int days);
    int limitOf(const ExchangeStoreItemData &item) const;

    std::optional<ExchangeStoreConfig> config;
};

} // namespace Pelmora
