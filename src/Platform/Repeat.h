#pragma once

#include "Engine/LongestWait.h"
#include "Platform/Answer.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

#include <type_traits>

// Phones often lose a single answer while the connection stays up. These functions then send the request again. Use
// them only for requests that may arrive twice. All other failures, such as a refusal or "too many requests", are
// returned at once.
//
//     const auto info = co_await repeated([] { return services().accounts->loadInfo(); });
namespace Pelmora::Platform {

// An answer that takes longer counts as lost. Some take a minute.
template<typename T>
Task<Answer<T>> answerInTime(Task<Answer<T>> request)
{
    constexpr double LongestAnswer = 70; // real seconds
    const Failure noAnswer{Failure::Kind::Network, QStringLiteral("No answer in time")};
    return resultWithin(nullptr, LongestAnswer, std::move(request), Answer<T>(noAnswer));
}

// Tries a few times. `request` is a function that returns the task.
template<typename Request>
std::invoke_result_t<Request &> repeated(Request request)
{
    constexpr int Tries = 3;
    constexpr double Pause = 2; // real seconds
    auto answer = co_await answerInTime(request());
    for (int i = 1; i < Tries && answer.failure.kind == Failure::Kind::Network; ++i) {
        co_await realSeconds(Pause);
        answer = co_await answerInTime(request());
    }
    co_return answer;
}

// For what has to arrive sooner or later while the game is open. Also waits for a connection. After about five minutes
// without an answer, the request is only sent once a minute.
template<typename Request>
std::invoke_result_t<Request &> untilAnswered(Request request)
{
    constexpr int SoonAgain = 20;                     // times
    constexpr double ShortPause = 10, LongPause = 60; // real seconds
    auto answer = co_await repeated(request);
    for (int soon = SoonAgain; answer.failure.kind == Failure::Kind::Network; --soon) {
        co_await realSeconds(soon > 0 ? ShortPause : LongPause);
        for (; !services().phone->isOnline(); soon = SoonAgain)
            co_await realSeconds(1);
        if (soon > 0)
            answer = co_await repeated(request);
        else
            answer = co_await answerInTime(request());
    }
    co_return answer;
}

} // namespace Pelmora::Platform
