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
    int SalePercentage = 0; // extra gems in each pack, in percent
    QString EndTime;
    FIELDS(IsEnabled, SalePercentage, EndTime)
};

// A sale of gem packs: for a limited time, they contain more gems.
class HardCurrencySaleManager : public QObject
{
    Q_OBJECT

public:
    explicit HardCurrencySaleManager(QObject *parent = nullptr);

    const HardCurrencySaleConfigData &GetActiveConfigData() const;
    DateTime GetEndTime() const; // UTC; the minimum date if there is none
    bool IsSaleAvailable() const;
    int GetSalePercentage() const { return GetActiveConfigData().SalePercentage; }
    void CheckEventEnd(); // also detects the start of a sale

signals:
    void OnEventEnd();

private:
    mutable QString m_text; // the text that activeConfigData was read from
    mutable HardCurrencySaleConfigData activeConfigData;
    bool m_isOn = false;
};

} // namespace Pelmora
