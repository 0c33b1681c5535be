#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

// The result of granting, spending or resetting a balance.
class CurrencyRequest
{
    Q_GADGET

public:
    enum class Result {
        Success,
        WrongInputAmount,     // granting or spending 0 or less
        NotEnoughBalance,     // only when spending
        NoInternetConnection, // only when granting or resetting: neither signed in nor online
        CurrencyIdNotFound,
        Unknown,
    };
    Q_ENUM(Result)

    Result result = Result::Unknown;

    CurrencyRequest() = default;
    CurrencyRequest(Result result) : result(result) {}
    explicit operator bool() const { return result == Result::Success; }
};

} // namespace Pelmora
