#pragma once

#include "Engine/Wait.h"

#include <QObject>

#include <coroutine>
#include <exception>
#include <memory>
#include <optional>
#include <utility>

// Coroutines for sequences that wait. A task runs when another one awaits it, or when startTask() gives it an owner:
//
//     Task<> ResultsScreen::reveal()
//     {
//         co_await seconds(0.35);
//         co_await until([this] { return m_widget->Loaded; });
//         const bool shared = co_await askPlayer();
//     }
//     startTask(this, reveal());
//
// A started task is destroyed where it waits, along with all tasks it awaits, when its owner is destroyed or is a view
// that is switched off. If the task's own code switches the owner off, it runs on until its next wait.
namespace Engine {

template<typename T = void>
class Task;

namespace Detail {

struct PromiseBase
{
    std::coroutine_handle<> continuation;
    RunningTask *running = nullptr;
    std::exception_ptr failure;

    struct Finish
    {
        bool await_ready() noexcept { return false; }
        template<typename Promise>
        std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> ended) noexcept
        {
            const auto next = ended.promise().continuation;
            return next ? next : std::noop_coroutine();
        }
        void await_resume() noexcept {}
    };

    std::suspend_always initial_suspend() noexcept { return {}; }
    Finish final_suspend() noexcept { return {}; }
    void unhandled_exception() { failure = std::current_exception(); }
};

template<typename T>
struct Promise : PromiseBase
{
    std::optional<T> value;
    Task<T> get_return_object();
    template<typename U>
    void return_value(U &&result)
    {
        value.emplace(std::forward<U>(result));
    }
    T take()
    {
        if (failure)
            std::rethrow_exception(failure);
        return std::move(*value);
    }
};

template<>
struct Promise<void> : PromiseBase
{
    Task<void> get_return_object();
    void return_void() {}
    void take()
    {
        if (failure)
            std::rethrow_exception(failure);
    }
};

} // namespace Detail

template<typename T>
class [[nodiscard]] Task
{
public:
    using promise_type = Detail::Promise<T>;
    using Handle = std::coroutine_handle<promise_type>;

    Task() = default;
    explicit Task(Handle handle) : m_handle(handle) {}
    Task(Task &&other) noexcept : m_handle(std::exchange(other.m_handle, {})) {}
    Task &operator=(Task &&other) noexcept
    {
        std::swap(m_handle, other.m_handle);
        return *this;
    }
    ~Task()
    {
        if (m_handle)
            m_handle.destroy();
    }

    Handle handle() const { return m_handle; }

    struct Awaiter
    {
        Handle inner;
        bool await_ready() { return false; }
        template<typename Promise>
        Handle await_suspend(std::coroutine_handle<Promise> outer)
        {
            inner.promise().continuation = outer;
            inner.promise().running = outer.promise().running;
            return inner;
        }
        T await_resume() { return inner.promise().take(); }
    };
    Awaiter operator co_await() && { return Awaiter{m_handle}; }

private:
    Handle m_handle;
};

template<typename T>
Task<T> Detail::Promise<T>::get_return_object()
{
    return Task<T>(std::coroutine_handle<Promise<T>>::from_promise(*this));
}
inline Task<void> Detail::Promise<void>::get_return_object()
{
    return Task<void>(std::coroutine_handle<Promise<void>>::from_promise(*this));
}

// Lets the caller of startTask() check and stop the task.
class TaskHandle
{
public:
    TaskHandle() = default;
    explicit TaskHandle(std::weak_ptr<Detail::RunningTask> task) : m_task(std::move(task)) {}
    bool isRunning() const { return !m_task.expired(); }
    void stop();

private:
    std::weak_ptr<Detail::RunningTask> m_task;
};

// Runs the task immediately, up to its first wait. Exceptions that it doesn't catch are logged.
TaskHandle startTask(QObject *owner, Task<> task);
void stopTasks(const QObject *owner);

inline Wait finished(TaskHandle task)
{
    const auto over = [task] { return !task.isRunning(); };
    return until(over);
}

} // namespace Engine
