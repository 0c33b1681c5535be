#pragma once

#include "Core/PelResource.h"
#include "Economy/Category.h"
#include "Economy/CurrenciesData.h"
#include "Economy/CurrencyIds.h"
#include "Economy/CurrencyRequest.h"

namespace Pelmora {

class EconomyManager;

// The rules of the wallet: what can be granted and spent, and what happens then. Features use the EconomyManager
// instead.
class EconomyCurrencies : public CurrencyIds
{
public:
    enum class MovementType { Give, Use, Reset };

    explicit EconomyCurrencies(EconomyManager &manager) : m_manager(manager) {}

    CurrenciesData Data;

    int GetCurrencyBalance(const QString &currencyId); // 0 for an unknown currency

    static bool HasConnection(); // signed in or online

    // These only check whether the change is allowed.
    CurrencyRequest RequestAdd(const PelResource &resource);    // requires a connection
    CurrencyRequest RequestRemove(const PelResource &resource); // also works offline
    CurrencyRequest RequestReset(const PelResource &resource);  // requires a connection; allows any amount

    CurrencyRequest Add(const PelResource &resource, Category category);
    CurrencyRequest Remove(const PelResource &resource, Category category);
    CurrencyRequest Reset(const QString &currencyId, int amount, Category category);

private:
    void HandleBalanceUpdateCallback(CurrencyRequest request, MovementType movement, const PelResource &resource,
                                     Category category);

    EconomyManager &m_manager;
};

} // namespace Pelmora
