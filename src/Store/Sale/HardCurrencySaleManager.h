#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/Record.h"

#include <QObject>
#include <QString>

#include <optional>

namespace Pelmora {

struct HardCurrencySaleConfigData
{
    bool IsEnabled = false;
    int SalePercentage = 0; // more gems in each pack
    QString EndTime;
    FIELDS(IsEnabled, SalePercentage, EndTime)
};

// The sale of gem packs: for a time each holds more gems. It is read once in a run.
class HardCurrencySaleManager : public QObject
{
    Q_OBJECT

public:
    explicit HardCurrencySaleManager(QObject *parent = nullptr);

    const HardCurrencySaleConfigData &GetActiveConfigData() const;
    DateTime GetEndTime() const; // UTC; the minimum date when there is none
    bool IsSaleAvailable() const;
    int GetSalePercentage() const { return GetActiveConfigData().SalePercentage; }
    void CheckEventEnd();

signals:
    void OnEventEnd();

private:
    void watchEnd();

    mutable std::optional<HardCurrencySaleConfigData> activeConfigData;
};

} // namespace Pelmora
