#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"

namespace Pelmora {

// The server's clock. It is set at start-up and runs on by itself, also while the device sleeps and whatever is done
// to its clock.
class ChronoManager : public Service<ChronoManager>
{
public:
    void StartClock(const DateTime &serverTime); // UTC

    bool IsStarted() const { return m_started; }
    DateTime ServerTime() const;          // UTC; the minimum date until started, as the next one
    DateTime LocalizedServerTime() const; // in the device's zone

private:
    DateTime m_serverTime;
    double m_startedAt = 0;
    bool m_started = false;
};

} // namespace Pelmora
