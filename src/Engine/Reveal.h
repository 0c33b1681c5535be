#pragma once

#include "Engine/FrameLoop.h"
#include "Engine/Tween.h"
#include "Engine/Wait.h"

#include <vector>

namespace Engine {

// Animates a screen so that the player can skip ahead: finish() moves everything to its final place and ends all
// pauses. The owner must outlive the tasks that wait here.
//
//     co_await m_reveal.show(fadeTo(title, 1, 0.3));
//     co_await m_reveal.pause(0.2);
class Reveal
{
public:
    void finish()
    {
        m_isFinished = true;
        for (const Tween &tween : std::exchange(m_moving, {}))
            tween.complete();
    }
    bool isFinished() const { return m_isFinished; }

    Wait pause(double seconds) const
    {
        const double end = FrameLoop::instance().time() + seconds;
        return until([this, end] { return m_isFinished || FrameLoop::instance().time() >= end; });
    }
    void move(const Tween &tween)
    {
        m_moving.push_back(tween);
        if (m_isFinished)
            finish();
    }
    Wait show(const Tween &tween)
    {
        move(tween);
        return finished(tween);
    }

private:
    std::vector<Tween> m_moving;
    bool m_isFinished = false;
};

} // namespace Engine
