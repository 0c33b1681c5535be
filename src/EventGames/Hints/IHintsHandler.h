#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "SaveData/Records/HintPaymentType.h"

#include <QString>

#include <functional>

namespace Pelmora::Hints {

// The hint bar's interface to the event game.
class IHintsHandler
{
public:
    virtual ~IHintsHandler() = default;

    // --- Counters of the day, saved by the game ---
    virtual int GetUsedRVAds() const = 0;
    virtual DateTime GetLastResetDate() const = 0; // the date in local time
    virtual int GetPurchasesCount(const QString &hintId) const = 0;
    virtual void ResetData() = 0; // on a new day: resets the counters and saves the date

    virtual bool IsHintUsable(const QString &hintId) const = 0;    // whether it would have an effect now
    virtual bool IsHintAvailable(const QString &hintId) const = 0; // whether its button is shown
    virtual bool IsSelling() const { return true; } // false after the end of the event: only owned hints can be used

    // --- Purchase: PaymentRequested() is followed by one of the others ---
    virtual void PaymentRequested(const QString &hintId) = 0;
    virtual void PaymentFailed(const QString &hintId) = 0;
    // Everything that the game saves in this call is saved together with the payment. Call `onFinish` after the hint
    // has had its effect, so that the next one can be bought.
    virtual void PaymentSucceeded(const QString &hintId, const QString &paymentCurrencyId, HintPaymentType paymentType,
                                  std::function<void()> onFinish) = 0;
};

} // namespace Pelmora::Hints
