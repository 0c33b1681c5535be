#pragma once

#include "Engine/Task.h"

#include <QString>

#include <utility>
#include <variant>

namespace Engine {}
namespace Pelmora {
using namespace Engine;
}

// The result of a call to an outside service. Calls are tasks that always finish and never throw:
//
//     const Answer<QList<CloudBalance>> balances = co_await services().cloudEconomy->getBalances(20);
//     if (!balances)
//         logWarning(balances.failure.message);
namespace Pelmora::Platform {

struct Failure
{
    enum class Kind {
        None,
        Network,       // the request failed or timed out
        Validation,    // the service rejected the request as invalid
        RateLimit,     // too many requests
        AlreadyLinked, // the identity or the username belongs to another account
        Service,       // any other error reported by the service
        Unexpected,    // anything else: a bug
    };

    Kind kind = Kind::None;
    QString message;
    int code = 0; // the service's own error code
};

template<typename T = std::monostate>
struct Answer
{
    T value{};
    Failure failure;

    Answer() = default;
    Answer(T result) : value(std::move(result)) {}
    Answer(Failure reason) : failure(std::move(reason)) {}

    explicit operator bool() const { return failure.kind == Failure::Kind::None; }
};

} // namespace Pelmora::Platform
