/*
 * Runs coroutines that wait, and ends them with their owner. startTask() puts a record on a shared
 * list and runs the code up to its first wait, where Wait::suspend() hands the wait to the frame
 * loop. Detail::resume() counts how deep the code is running, so that a stop from inside is put
 * off until the code waits again. A finished or stopped task leaves through end(), which takes it
 * off the list before destroying its frames.
 */
#include "Engine/Task.h"

#include "Engine/Belonging.h"
#include "Engine/FrameLoop.h"
#include "Engine/Log.h"
#include "Engine/SceneEnd.h"

#include <QPointer>

#include <algorithm>
#include <vector>

namespace Engine {

namespace Detail {

struct RunningTask
{
    Task<> task;
    const QObject *owner = nullptr;
    QMetaObject::Connection ownerGone;
    int depth = 0; // > 0 while its code runs
    bool stopped = false;
};

} // namespace Detail

using Detail::RunningTask;

namespace {

std::vector<std::shared_ptr<RunningTask>> &runningTasks()
{
    static std::vector<std::shared_ptr<RunningTask>> tasks;
    return tasks;
}

void logFailure(const std::exception_ptr &failure)
{
    try {
        std::rethrow_exception(failure);
    } catch (const std::exception &exception) {
        logError(QStringLiteral("A task failed: %1").arg(QString::fromUtf8(exception.what())));
    } catch (...) {
        logError(QStringLiteral("A task failed for an unknown reason"));
    }
}

void end(RunningTask *running)
{
    auto &tasks = runningTasks();
    const auto found =
        std::find_if(tasks.begin(), tasks.end(), [=](const auto &each) { return each.get() == running; });
    // Not an error: destroying one task's frames can end others that a caller's copy of the list
    // still holds.
    if (found == tasks.end())
        return;
    // Destroyed at the end of this function: its frames may hold the last reference to objects that end other tasks.
    const auto kept = std::move(*found);
    tasks.erase(found);
    QObject::disconnect(kept->ownerGone);
    const auto handle = kept->task.handle();
    if (handle && handle.done() && handle.promise().failure)
        logFailure(handle.promise().failure);
    // The assignment swaps the coroutine into a temporary, which destroys it here, even if
    // stopTasks() still holds the record.
    kept->task = {};
}

// A coroutine may be destroyed only while it is suspended, so a running one is just marked.
void stop(RunningTask *running)
{
    if (running->depth > 0)
        running->stopped = true;
    else
        end(running);
}

} // namespace

void Detail::resume(RunningTask *running, std::coroutine_handle<> handle)
{
    ++running->depth;
    handle.resume();
    --running->depth;
    // `handle` may belong to an awaited task, so the test looks at the outermost one. With nested
    // calls, the call that brings `depth` back to 0 does the ending.
    if (running->depth == 0 && (running->stopped || running->task.handle().done()))
        end(running);
}

void TaskHandle::stop()
{
    if (const auto task = m_task.lock())
        Engine::stop(task.get());
}

TaskHandle startTask(QObject *owner, Task<> task)
{
    if (SlowEnd::covers(owner))
        return {};
    Detail::expectBelonging(owner);
    const auto running = std::make_shared<RunningTask>();
    running->task = std::move(task);
    running->owner = owner;
    runningTasks().push_back(running);
    if (owner)
        running->ownerGone = QObject::connect(owner, &QObject::destroyed, [=] { stopTasks(owner); });
    const auto handle = running->task.handle();
    // Must be set before the first resume: each awaited task copies it from the task that awaits
    // it.
    handle.promise().running = running.get();
    Detail::resume(running.get(), handle);
    return TaskHandle(running);
}

void stopTasks(const QObject *owner)
{
    // A copy, because stop() can erase entries from the list during the loop.
    const auto tasks = runningTasks();
    for (const auto &task : tasks) {
        if (task->owner == owner)
            stop(task.get());
    }
}

void Detail::stopTasksOfSlowEnds()
{
    const auto tasks = runningTasks();
    for (const auto &task : tasks) {
        // The owner of a stopped task may already be deleted.
        if (task->task.handle() && !task->stopped && SlowEnd::covers(task->owner))
            stop(task.get());
    }
}

Wait::Wait(For what, double secondsFromNow, std::function<bool()> condition)
    : m_for(what), m_end(secondsFromNow), m_condition(std::move(condition))
{}

// Destroying a waiting task destroys this object too, and the loop holds a plain pointer to it.
Wait::~Wait()
{
    if (m_waiting)
        FrameLoop::instance().remove(this);
}

void Wait::suspend(RunningTask *running, std::coroutine_handle<> handle)
{
    m_running = running;
    m_handle = handle;
    FrameLoop &loop = FrameLoop::instance();
    loop.catchUp();
    // Until here, m_end was a duration. Now it is a frame number or a point in time: 0.35 s of
    // game time, begun at 10, gives 10.35.
    if (m_for == For::NextFrame)
        m_end = double(loop.m_frame);
    else
        m_end += m_for == For::GameTime ? loop.time() : loop.realTime();
    loop.add(this);
}

void Wait::signal()
{
    m_signalled = true;
    FrameLoop::instance().wake();
}

bool Wait::isOver() const
{
    constexpr double Rounding = 1e-6;
    const FrameLoop &loop = FrameLoop::instance();
    switch (m_for) {
    case For::NextFrame:
        // A wait begun in frame 7 ends in frame 8.
        return loop.m_frame > m_end;
    case For::EndOfFrame:
        return true;
    case For::GameTime:
        return loop.time() + Rounding >= m_end;
    case For::RealTime:
        return loop.realTime() + Rounding >= m_end;
    case For::Condition:
        // The deadline ends the wait even if the condition is still false.
        return m_condition() || loop.realTime() >= m_end;
    case For::Signal:
        return m_signalled;
    }
    return true;
}

} // namespace Engine
