#pragma once

#include "Engine/FrameLoop.h"
#include "Shell/AdManager.h"

#include <optional>

namespace Pelmora {

// For offers that cost a rewarded ad, or gems if there is none. After an ad, they stay free while the next one loads:
// players who closed the ad early and tap again don't expect a price.
class NextAd
{
public:
    bool canBeOffered()
    {
        const bool isReady = AdManager::Instance()->IsRewardedReady();
        if (isReady)
            m_expectedBy.reset();
        return isReady || (m_expectedBy && FrameLoop::instance().realTime() < *m_expectedBy);
    }
    // Call it after each ad. Further tries until the next one is ready don't prolong the wait.
    void expect()
    {
        constexpr double LongestLoad = 10;
        if (!m_expectedBy)
            m_expectedBy = FrameLoop::instance().realTime() + LongestLoad;
    }

private:
    std::optional<double> m_expectedBy;
};

} // namespace Pelmora
