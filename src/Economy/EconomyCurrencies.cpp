/*
 * Checks each wallet change, applies it to Data and then announces the outcome. Add(), Remove()
 * and Reset() follow the same path: the matching Request method decides, Data changes only on
 * success, and HandleBalanceUpdateCallback() gets the result either way. That order matters,
 * because the handler reads the new balance back from Data. Calling a Request method alone changes
 * nothing and shows no popup.
 */
#include "Economy/EconomyCurrencies.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/EconomyAnalytics.h"
#include "Economy/EconomyManager.h"
#include "Engine/Numbers.h"
#include "Platform/Accounts.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

namespace Pelmora {

using Result = CurrencyRequest::Result;

bool EconomyCurrencies::HasConnection()
{
    return Platform::services().accounts->isSignedIn() || Platform::services().phone->isOnline();
}

int EconomyCurrencies::GetCurrencyBalance(const QString &currencyId)
{
    const BalanceRecord *balance = Data.GetBalance(currencyId);
    return balance ? cappedSum(balance->Balance, 0) : 0;
}

CurrencyRequest EconomyCurrencies::RequestAdd(const PelResource &resource)
{
    // The connection comes first, so granting 0 while offline yields NoInternetConnection, not
    // WrongInputAmount.
    if (!HasConnection())
        return Result::NoInternetConnection;
    if (resource.amount <= 0)
        return Result::WrongInputAmount;
    return Data.GetBalance(resource.id) ? Result::Success : Result::CurrencyIdNotFound;
}

CurrencyRequest EconomyCurrencies::RequestRemove(const PelResource &resource)
{
    // Remove() negates the amount for UpdateBalance(), so removing -5 would otherwise credit 5.
    if (resource.amount <= 0)
        return Result::WrongInputAmount;
    const BalanceRecord *balance = Data.GetBalance(resource.id);
    if (!balance)
        return Result::CurrencyIdNotFound;
    // Spending the whole balance is allowed: 30 of 30 succeeds, 31 of 30 doesn't.
    return balance->Balance < resource.amount ? Result::NotEnoughBalance : Result::Success;
}

CurrencyRequest EconomyCurrencies::RequestReset(const PelResource &resource)
{
    if (!HasConnection())
        return Result::NoInternetConnection;
    return Data.GetBalance(resource.id) ? Result::Success : Result::CurrencyIdNotFound;
}

CurrencyRequest EconomyCurrencies::Add(const PelResource &resource, Category category)
{
    const CurrencyRequest request = RequestAdd(resource);
    // Success implies that GetBalance() found a record, so the pointer can be dereferenced without
    // another check.
    if (request)
        Data.UpdateBalance(*Data.GetBalance(resource.id), resource.amount);
    HandleBalanceUpdateCallback(request, MovementType::Give, resource, category);
    return request;
}

CurrencyRequest EconomyCurrencies::Remove(const PelResource &resource, Category category)
{
    const CurrencyRequest request = RequestRemove(resource);
    if (request)
        Data.UpdateBalance(*Data.GetBalance(resource.id), -resource.amount);
    HandleBalanceUpdateCallback(request, MovementType::Use, resource, category);
    return request;
}

CurrencyRequest EconomyCurrencies::Reset(const QString &currencyId, int amount, Category category)
{
    const PelResource resource{currencyId, amount};
    const CurrencyRequest request = RequestReset(resource);
    // Takes the amount as the new balance, not as a difference as UpdateBalance() does.
    if (request)
        Data.ResetBalance(*Data.GetBalance(currencyId), amount);
    HandleBalanceUpdateCallback(request, MovementType::Reset, resource, category);
    return request;
}

void EconomyCurrencies::HandleBalanceUpdateCallback(CurrencyRequest request, MovementType movement,
                                                    const PelResource &resource, Category category)
{
    // Only two of the errors lead to something the player sees; the others, such as an unknown ID,
    // are just logged.
    if (!request) {
        const char *reason = QMetaEnum::fromType<Result>().valueToKey(int(request.result));
        DebugUtils::Log(QStringLiteral("Economy Balance update failed. Error: ") + QLatin1String(reason));
        if (request.result == Result::NoInternetConnection)
            m_manager.ShowNoConnectionPopup();
        else if (request.result == Result::NotEnoughBalance) // for any currency, because gems can buy all of them
            m_manager.OfferGems();
        return;
    }
    DebugUtils::Log(QStringLiteral("Economy Balance was successfully updated."));
    const int resultBalance = GetCurrencyBalance(resource.id);
    // A reset reaches listeners through this signal too, but it is neither earned nor spent, so no
    // analytics event follows.
    emit m_manager.OnBalanceChanged(resource.id, resultBalance);
    if (movement == MovementType::Give)
        EconomyAnalytics::GiveHardCurrencyEvent(resource.id, resource.amount, category, resultBalance);
    else if (movement == MovementType::Use)
        EconomyAnalytics::UseHardCurrencyEvent(resource.id, resource.amount, category, resultBalance);
}

} // namespace Pelmora
