/*
 * Derives the server's time from one starting value plus the steady seconds since then: a clock
 * set to 12:00:00 shows 12:01:30 after 90 seconds.
 */
#include "Shell/ChronoManager.h"

#include "Engine/FrameLoop.h"
#include "Shell/WorldWatch.h"

namespace Pelmora {

void ChronoManager::StartClock(const DateTime &serverTime)
{
    m_serverTime = serverTime.withKind(DateTime::Kind::Utc);
    m_startedAt = FrameLoop::instance().steadyTime();
    m_started = true;
    // Comes last, so that listeners asking for ServerTime() already get the new time.
    tellChange(Change::ServerTime);
}

DateTime ChronoManager::ServerTime() const
{
    return m_started ? m_serverTime.addSeconds(FrameLoop::instance().steadyTime() - m_startedAt) : DateTime::minimum();
}

DateTime ChronoManager::LocalizedServerTime() const
{
    return m_started ? ServerTime().toLocal() : DateTime::minimum();
}

} // namespace Pelmora
