#pragma once

#include "Engine/Task.h"

#include <QScopeGuard>

namespace Engine {

// For an answer from outside that may never come: waits this many real seconds with the game in front. Time behind the
// store's window or a page where the player signs in doesn't count, and the wait restarts when they come back.
Task<> secondsInFront(double seconds);

// Waits until the task has ended or this many real seconds have passed. The task then keeps running: stop it if it must
// not.
Wait finishedWithin(const TaskHandle &task, double seconds);

// Waits until the reply is sent or this many real seconds have passed.
template<typename T>
Wait answeredWithin(const Reply<T> &reply, double seconds)
{
    const auto isSent = [reply] { return reply.isSent(); };
    return until(isSent, seconds);
}

namespace Detail {

template<typename T>
Task<> sendResult(Task<T> task, Reply<T> reply)
{
    T result = co_await std::move(task);
    reply.send(std::move(result));
}

} // namespace Detail

// Returns the task's result. If the task takes longer than this many real seconds, stops it and returns `otherwise`.
template<typename T>
Task<T> resultWithin(QObject *owner, double seconds, Task<T> task, T otherwise)
{
    const Reply<T> reply;
    TaskHandle running = startTask(owner, Detail::sendResult(std::move(task), reply));
    const auto stopped = qScopeGuard([&running] { running.stop(); }); // also when nobody waits for it any more
    co_await answeredWithin(reply, seconds);
    if (reply.isSent())
        otherwise = co_await reply;
    co_return otherwise;
}

// A screen that covers the game during a request closes by itself after this time. A later answer still counts.
constexpr double LongestCover = 28;

} // namespace Engine
