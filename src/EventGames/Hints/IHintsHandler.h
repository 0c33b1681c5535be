#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "SaveData/Records/HintPaymentType.h"

#include <QString>

#include <functional>

namespace Pelmora::Hints {

// What an event game answers and does for the hint bar, which knows nothing of the game.
class IHintsHandler
{
public:
    virtual ~IHintsHandler() = default;

    // --- Counters of the day, which the game saves ---
    virtual int GetUsedRVAds() const = 0;
    virtual DateTime GetLastResetDate() const = 0; // a local day
    virtual int GetPurchasesCount(const QString &hintId) const = 0;
    virtual void ResetData() = 0; // a new day: all to 0, and its date kept

    virtual bool IsHintUsable(const QString &hintId) const = 0;    // it could act right now
    virtual bool IsHintAvailable(const QString &hintId) const = 0; // its button is there at all
    virtual bool IsSelling() const { return true; } // false after the end of the event: only owned hints are left

    // --- A purchase: the first, then one of the others ---
    virtual void PaymentRequested(const QString &hintId) = 0;
    virtual void PaymentFailed(const QString &hintId) = 0;
    // Whatever the game saves before it returns is saved together with the payment. `onFinish` when the hint has had
    // its effect: the next one can then be bought.
    virtual void PaymentSucceeded(const QString &hintId, const QString &paymentCurrencyId, HintPaymentType paymentType,
                                  std::function<void()> onFinish) = 0;
};

} // namespace Pelmora::Hints
