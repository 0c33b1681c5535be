#pragma once

#include "Engine/Service.h"
#include "Store/Exchange/ExchangeStoreConfig.h"

#include <QObject>

namespace Pelmora {

class ExchangeStoreDataHandler;

// Sells a few things a day for exchange chips. The player can have other things at once, for gems, three times a day.
class ExchangeStoreManager : public QObject, public Service<ExchangeStoreManager>
{
    Q_OBJECT

public:
    void Initialize(); // the other features are there
    bool isOpen() const { return config.has_value(); }

    const QList<ExchangeStoreItemData> &items() const; // of the pool of the day
    int purchasesLeft(int item) const;

    enum class Answer { Sold, SoldOut, NotEnoughChips, Refused };
    Answer ItemPressed(int item);

    int RefreshesLeft() const;
    int CurrentRefreshPrice() const; // in gems; 0 or less: there is none left
    void BuyRefresh();
    TimeSpan timeToNextPool() const;

    bool ShowNotification() const; // the pool is new
    void TryHideNotification();

signals:
    void PoolChanged();

private:
    static ExchangeStoreDataHandler &saved();
    void UpdateDay();
    void GetNewPoolData(int days);
    int limitOf(const ExchangeStoreItemData &item) const;

    std::optional<ExchangeStoreConfig> config;
};

} // namespace Pelmora
