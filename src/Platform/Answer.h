#pragma once

#include "Engine/Task.h"

#include <QString>

#include <utility>
#include <variant>

namespace Engine {}
namespace Pelmora {
using namespace Engine;
}

// What an outside service answers. Calls are tasks that always end and never throw:
//
//     const Answer<QList<CloudBalance>> balances = co_await services().cloudEconomy->getBalances(20);
//     if (!balances)
//         logWarning(balances.failure.message);
namespace Pelmora::Platform {

struct Failure
{
    enum class Kind {
        None,
        Network,       // the request did not get through, or no answer came in time
        Validation,    // the service refuses what was asked
        RateLimit,     // too many requests
        AlreadyLinked, // the identity or the name belongs to another account
        Service,       // any other error that the service names
        Unexpected,    // anything else: a fault, not a situation
    };

    Kind kind = Kind::None;
    QString message;
    int code = 0; // the service's own number for it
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
