/*
 * Puts time limits on waiting: one starts over whenever the frame loop resumes, the other also
 * ends with a task.
 */
#include "Engine/LongestWait.h"

#include "Engine/Foreground.h"
#include "Engine/FrameLoop.h"

namespace Engine {

Task<> secondsInFront(double seconds)
{
    constexpr double BetweenLooks = 0.5; // while the game isn't in front
    const FrameLoop &loop = FrameLoop::instance();
    double end = loop.realTime() + seconds;
    // Ends the connection together with this coroutine, whose local `end` the lambda changes by
    // reference.
    const QObject listener;
    QObject::connect(&loop, &FrameLoop::resumed, &listener, [&] { end = loop.realTime() + seconds; });
    while (!isInFront() || loop.realTime() < end)
        co_await realSeconds(isInFront() ? end - loop.realTime() : BetweenLooks);
}

Wait finishedWithin(const TaskHandle &task, double seconds)
{
    const auto hasEnded = [task] { return !task.isRunning(); };
    return until(hasEnded, seconds);
}

} // namespace Engine
