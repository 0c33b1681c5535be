/*
 * Counts overlapping stops, so that only the first and the last touch the time scale.
 */
#include "Engine/StoppedTime.h"

#include "Engine/FrameLoop.h"

namespace Engine {

namespace {

int stops = 0;
double scaleBefore = 1;

} // namespace

StoppedTime::StoppedTime()
{
    if (stops++ > 0)
        return;
    // A nested stop would save 0 here, and time would stay stopped.
    scaleBefore = FrameLoop::instance().timeScale();
    FrameLoop::instance().setTimeScale(0);
}

StoppedTime::~StoppedTime()
{
    if (--stops == 0)
        FrameLoop::instance().setTimeScale(scaleBefore);
}

} // namespace Engine
