#pragma once

#include "Engine/FrameLoop.h"
#include "Shell/AdManager.h"

namespace Pelmora {

// For offers that cost a rewarded ad, or gems if there is none. After an ad, they stay free while the next one loads:
// players who closed the ad early and tap again don't expect a price.
class NextAd
{
public:
    bool canBeOffered() const
    {
        return AdManager::Instance()->IsRewardedReady() || FrameLoop::instance().realTime() < m_expectedBy;
    }
    // Call it after each ad, but not if none was ready: such a try must not prolong the wait.
    void expect()
    {
        constexpr double LongestLoad = 10;
        m_expectedBy = FrameLoop::instance().realTime() + LongestLoad;
    }

private:
    double m_expectedBy = 0;
};

} // namespace Pelmora
