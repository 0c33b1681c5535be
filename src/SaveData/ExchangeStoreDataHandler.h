#pragma once

#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

struct ExchangeStoreData
{
    int CurrentPoolID = 0;
    int CurrentRefreshAmount = 0;       // paid refreshes of the pool left on this store day
    DateTime LastStoreUpdateTime;       // start of the current store day
    QList<int> CurrentPoolItemsAmounts; // purchases left for each item of the pool
    bool ShowNotification = false;
    FIELDS(CurrentPoolID, CurrentRefreshAmount, LastStoreUpdateTime, CurrentPoolItemsAmounts, ShowNotification)
};

// The item pool of the exchange store.
class ExchangeStoreDataHandler : public SingleRecordHandler<ExchangeStoreData>
{
public:
    explicit ExchangeStoreDataHandler(const DataSource &source)
        : SingleRecordHandler(QStringLiteral("exchange_store"), source)
    {}

    std::shared_ptr<ExchangeStoreData> GetData() const { return find(); }

    int CurrentPoolID() const { return read()->CurrentPoolID; }
    void SetCurrentPoolID(int id) { edit()->CurrentPoolID = id; }
    int CurrentRefreshAmount() const { return read()->CurrentRefreshAmount; }
    void SetCurrentRefreshAmount(int amount) { edit()->CurrentRefreshAmount = amount; }
    DateTime LastStoreUpdateTime() const { return read()->LastStoreUpdateTime; }
    void SetLastStoreUpdateTime(const DateTime &time) { edit()->LastStoreUpdateTime = time; }
    Live<QList<int>> CurrentPoolItemsAmounts() const { return live(&ExchangeStoreData::CurrentPoolItemsAmounts); }
    void SetCurrentPoolItemsAmounts(const QList<int> &amounts) { edit()->CurrentPoolItemsAmounts = amounts; }
    bool ShowNotification() const { return read()->ShowNotification; }
    void SetShowNotification(bool show) { edit()->ShowNotification = show; }
};

} // namespace Pelmora
