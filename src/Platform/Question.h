#pragma once

#include "Engine/FrameLoop.h"

namespace Pelmora::Platform {

// Tells whether the answer to a request is outdated. Create it right before the request. A phone may freeze the game
// while it waits, and wake it hours later: if isOld() returns true, send the request again.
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
