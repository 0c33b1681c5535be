#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"

namespace Pelmora {

// The server's clock. Set at start-up, it then runs independently of the device's clock, and also while the device
// sleeps.
class ChronoManager : public Service<ChronoManager>
{
public:
    void StartClock(const DateTime &serverTime); // UTC

    bool IsStarted() const { return m_started; }
    DateTime ServerTime() const;          // in UTC; both return the minimum date until the clock is started
    DateTime LocalizedServerTime() const; // in the device's time zone

private:
    DateTime m_serverTime;
    double m_startedAt = 0;
    bool m_started = false;
};

} // namespace Pelmora
