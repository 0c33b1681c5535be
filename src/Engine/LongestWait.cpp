#include "Engine/LongestWait.h"

#include "Engine/FrameLoop.h"

namespace Engine {

Task<> secondsInFront(double seconds)
{
    const FrameLoop &loop = FrameLoop::instance();
    double end = loop.realTime() + seconds;
    const QObject listener;
    QObject::connect(&loop, &FrameLoop::resumed, &listener, [&] { end = loop.realTime() + seconds; });
    while (loop.realTime() < end)
        co_await realSeconds(end - loop.realTime());
}

Wait finishedWithin(const TaskHandle &task, double seconds)
{
    const auto hasEnded = [task] { return !task.isRunning(); };
    return until(hasEnded, seconds);
}

} // namespace Engine
