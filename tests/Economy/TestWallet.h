#pragma once

#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Saves.h"
#include "Platform/Local/LocalServices.h"

#include <QTemporaryDir>

namespace Pelmora {

// A wallet on a separate phone, for testing screens without the game.
class TestWallet
{
public:
    explicit TestWallet(const QHash<QString, int> &balances = {})
    {
        setDataDirectory(m_device.path());
        setServices(Platform::Local::makeServices(m_device.path()));
        economy.currencies = std::make_unique<EconomyCurrencies>(economy);
        for (auto balance = balances.begin(); balance != balances.end(); ++balance)
            set(balance.key(), balance.value());
    }
    ~TestWallet() { finishSaves(); }

    int operator[](const QString &currencyId) const { return economy.GetBalance(currencyId); }
    void set(const QString &currencyId, int amount)
    {
        CurrenciesData &data = economy.currencies->Data;
        data.ResetBalance(*data.GetBalance(currencyId), amount);
        emit economy.OnBalanceChanged(currencyId, amount);
    }

private:
    QTemporaryDir m_device;

public:
    EconomyManager economy;
};

} // namespace Pelmora
