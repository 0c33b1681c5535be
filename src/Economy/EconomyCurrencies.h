#pragma once

#include "Core/PelResource.h"
#include "Economy/Category.h"
#include "Economy/CurrenciesData.h"
#include "Economy/CurrencyIds.h"
#include "Economy/CurrencyRequest.h"

namespace Pelmora {

class EconomyManager;

// The rules of the wallet: what may be given and spent, and what follows from it. Features use the EconomyManager.
class EconomyCurrencies : public CurrencyIds
{
public:
    enum class MovementType { Give, Use, Reset };

    explicit EconomyCurrencies(EconomyManager &manager) : m_manager(manager) {}

    CurrenciesData Data;

    int GetCurrencyBalance(const QString &currencyId); // 0 for what is no currency

    static bool HasConnection(); // signed in or online

    // Whether it may go ahead; nothing changes.
    CurrencyRequest RequestAdd(const PelResource &resource);    // with a connection only
    CurrencyRequest RequestRemove(const PelResource &resource); // at any time
    CurrencyRequest RequestReset(const PelResource &resource);  // as the first; any amount

    CurrencyRequest Add(const PelResource &resource, Category category);
    CurrencyRequest Remove(const PelResource &resource, Category category);
    CurrencyRequest Reset(const QString &currencyId, int amount, Category category);

private:
    void HandleBalanceUpdateCallback(CurrencyRequest request, MovementType movement, const PelResource &resource,
                                     Category category);

    EconomyManager &m_manager;
};

} // namespace Pelmora
