#pragma once

#include "Engine/FrameLoop.h"

namespace Pelmora::Platform {

// Made before a service is asked. A phone may freeze the game while it waits and wake it hours later: what it hears
// then says how things were, and must be asked again.
class Question
{
public:
    bool isOld() const
    {
        constexpr double LongestAnswer = 60;
        return Engine::FrameLoop::instance().steadyTime() - m_asked > LongestAnswer;
    }

private:
    double m_asked = Engine::FrameLoop::instance().steadyTime();
};

} // namespace Pelmora::Platform
