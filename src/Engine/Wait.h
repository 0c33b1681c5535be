#pragma once

#include <coroutine>
#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>

namespace Engine {

namespace Detail {
struct RunningTask;
void resume(RunningTask *running, std::coroutine_handle<> handle);
} // namespace Detail

// A point where a task waits for the frame loop. It is part of the coroutine and unregisters itself when destroyed.
class Wait
{
public:
    enum class For { NextFrame, EndOfFrame, GameTime, RealTime, Condition, Signal };

    explicit Wait(For what, double secondsFromNow = 0, std::function<bool()> condition = {});
    Wait(const Wait &) = delete;
    Wait &operator=(const Wait &) = delete;
    ~Wait();

    bool await_ready() const { return m_for == For::Condition && m_condition(); }
    template<typename Promise>
    void await_suspend(std::coroutine_handle<Promise> handle)
    {
        suspend(handle.promise().running, handle);
    }
    void await_resume() const {}

    void signal(); // ends a wait for a signal in the next frame

private:
    friend class FrameLoop;
    void suspend(Detail::RunningTask *running, std::coroutine_handle<> handle);
    bool isOver() const;

    For m_for;
    double m_end;
    std::function<bool()> m_condition;
    Detail::RunningTask *m_running = nullptr;
    std::coroutine_handle<> m_handle;
    bool m_waiting = false;
    bool m_signalled = false;
};

inline Wait nextFrame()
{
    return Wait(Wait::For::NextFrame);
}
inline Wait endOfFrame()
{
    return Wait(Wait::For::EndOfFrame);
}
inline Wait seconds(double gameSeconds)
{
    return Wait(Wait::For::GameTime, gameSeconds);
}
inline Wait realSeconds(double realSeconds)
{
    return Wait(Wait::For::RealTime, realSeconds);
}
// Checks the condition in every frame and continues when it is true, or after `longestWait` real seconds. Doesn't wait
// at all if it is true already.
template<typename Condition>
Wait until(Condition &&condition, double longestWait = std::numeric_limits<double>::infinity())
{
    static_assert(
        std::is_lvalue_reference_v<Condition> || std::is_trivially_destructible_v<Condition>,
        "Give a condition a name first when it captures more than pointers and numbers: g++ 12 frees it twice");
    return Wait(Wait::For::Condition, longestWait, std::forward<Condition>(condition));
}

// Makes a callback awaitable: pass copies to the callback, and await one.
//
//     Reply<bool> earned;
//     ads->ShowRewarded([earned](bool success) { earned.send(success); }, placement);
//     const bool isEarned = co_await earned;
template<typename T>
class Reply
{
    struct State
    {
        std::optional<T> value;
        Wait *wait = nullptr;
    };

public:
    void send(T value) const // only the first call counts
    {
        if (m_state->value)
            return;
        m_state->value.emplace(std::move(value));
        if (m_state->wait)
            m_state->wait->signal();
    }
    bool isSent() const { return m_state->value.has_value(); }

    struct Awaiter : Wait
    {
        explicit Awaiter(std::shared_ptr<State> reply) : Wait(For::Signal), state(std::move(reply)) {}
        ~Awaiter()
        {
            if (state->wait == this)
                state->wait = nullptr;
        }
        bool await_ready() const { return state->value.has_value(); }
        template<typename Promise>
        void await_suspend(std::coroutine_handle<Promise> handle)
        {
            state->wait = this;
            Wait::await_suspend(handle);
        }
        T await_resume() const { return *state->value; }
        std::shared_ptr<State> state;
    };
    Awaiter operator co_await() const { return Awaiter(m_state); }

private:
    std::shared_ptr<State> m_state = std::make_shared<State>();
};

} // namespace Engine
