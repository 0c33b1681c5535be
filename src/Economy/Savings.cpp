#include "Economy/Savings.h"

#include "Economy/EconomyManager.h"
#include "Economy/OwedPayments.h"

#include <algorithm>

namespace Pelmora {

Balances balancesByCurrency()
{
    const EconomyManager *economy = EconomyManager::Instance();
    if (!economy || !economy->currencies)
        return savedBalances();
    Balances balances;
    for (const BalanceRecord &balance : economy->currencies->Data.data().playerBalances)
        balances.insert(balance.CurrencyId, balance.Balance);
    return balances;
}

Balances savings()
{
    Balances all = balancesByCurrency();
    for (const Debt &debt : savedDebts()) {
        for (const PelResource &resource : debt.bundle)
            all[resource.id] += resource.amount;
    }
    constexpr QLatin1String Passing[] = {CurrencyIds::NormalModeEnergyKey, CurrencyIds::TrelluneToken};
    all.removeIf([&Passing](const auto &each) {
        return std::ranges::any_of(Passing, [&](QLatin1String id) { return id == each.first; });
    });
    return all;
}

Balances lastingSavings()
{
    Balances all = savings();
    all.remove(CurrencyIds::SeltraneToken);
    return all;
}

} // namespace Pelmora
