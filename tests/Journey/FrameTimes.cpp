#include "Journey/FrameTimes.h"

#include "Engine/FrameLoop.h"

#include <algorithm>
#include <ctime>

using Engine::FrameLoop;

namespace {

double workedMilliseconds()
{
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

} // namespace

FrameTimes::FrameTimes()
{
    FrameLoop::instance().everyFrame(this, [this](double) { nextFrame(); });
}

void FrameTimes::at(const QString &where)
{
    m_where = where;
    m_since = FrameLoop::instance().realTime();
    m_last = -1;
}

void FrameTimes::nextFrame()
{
    const double now = workedMilliseconds();
    if (m_last >= 0)
        m_frames.push_back({now - m_last, m_where, FrameLoop::instance().realTime() - m_since});
    m_last = now;
}

std::vector<FrameTimes::Frame> FrameTimes::worst(int count) const
{
    std::vector<Frame> frames = m_frames;
    std::sort(frames.begin(), frames.end(),
              [](const Frame &a, const Frame &b) { return a.milliseconds > b.milliseconds; });
    frames.resize(std::min(frames.size(), size_t(count)));
    return frames;
}
