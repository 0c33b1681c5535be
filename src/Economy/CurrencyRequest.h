#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

// The wallet's answer to a grant, a spend or a reset.
class CurrencyRequest
{
    Q_GADGET

public:
    enum class Result {
        Success,
        WrongInputAmount,     // a grant or spend of 0 or less
        NotEnoughBalance,     // a spend only
        NoInternetConnection, // a grant or reset, neither signed in nor online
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
