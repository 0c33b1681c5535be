#include "Trellune/Event/Lives.h"

namespace Pelmora::Trellune {

Regeneration regenerate(const DateTime &stamp, const DateTime &now, int balance, int cap, int secondsPerLife)
{
    if (stamp == DateTime::minimum() || balance >= cap)
        return {};
    if (secondsPerLife <= 0 || now < stamp)
        return {0, stamp};
    const qint64 periods = (now - stamp).ticks() / (TimeSpan::TicksPerSecond * secondsPerLife);
    if (balance + periods > cap)
        return {cap - balance, {}};
    return {int(periods), stamp.addSeconds(double(periods) * secondsPerLife)};
}

} // namespace Pelmora::Trellune
