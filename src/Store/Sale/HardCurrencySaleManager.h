#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/Record.h"

#include <QObject>
#include <QString>

namespace Pelmora {

struct HardCurrencySaleConfigData
{
    bool IsEnabled = false;
    int SalePercentage = 0; // more gems in each pack
    QString EndTime;
    FIELDS(IsEnabled, SalePercentage, EndTime)
};

// The sale of gem packs: for a time each holds more gems.
class HardCurrencySaleManager : public QObject
{
    Q_OBJECT

public:
    explicit HardCurrencySaleManager(QObject *parent = nullptr);

    const HardCurrencySaleConfigData &GetActiveConfigData() const;
    DateTime GetEndTime() const; // UTC; the minimum date when there is none
    bool IsSaleAvailable() const;
    int GetSalePercentage() const { return GetActiveConfigData().SalePercentage; }
    void CheckEventEnd(); // and its begin

signals:
    void OnEventEnd();

private:
    mutable QString m_text; // what was read last
    mutable HardCurrencySaleConfigData activeConfigData;
    bool m_isOn = false;
};

} // namespace Pelmora
