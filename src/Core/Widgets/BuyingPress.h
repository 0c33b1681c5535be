#pragma once

#include "Core/Core.h"
#include "Engine/FrameLoop.h"

namespace Pelmora {

// For buttons that can buy again and again: a press buys once, however often an eager finger taps. The next one counts
// when the player has had time to see what the last one brought, and the new price.
//
//     if (!m_press.Counts())
//         return;
//     ... pay; then, when it shows:
//     m_press.ShowsNews();
class BuyingPress
{
public:
    void ShowsNews() { m_seenAt = FrameLoop::instance().realTime() + SecondsToSee; }
    bool Counts() // who taps on has not looked yet
    {
        const bool counts = FrameLoop::instance().realTime() >= m_seenAt;
        if (!counts)
            ShowsNews();
        return counts;
    }

private:
    static constexpr double SecondsToSee = 0.7;
    double m_seenAt = 0;
};

} // namespace Pelmora
