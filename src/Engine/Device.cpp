#include "Engine/Device.h"

#include <chrono>

namespace Engine {

namespace {

DateTime systemUtc()
{
    using Ticks = std::chrono::duration<qint64, std::ratio<1, TimeSpan::TicksPerSecond>>;
    const auto sinceUnix = std::chrono::system_clock::now().time_since_epoch();
    return DateTime::fromUnixSeconds(0) + TimeSpan(std::chrono::duration_cast<Ticks>(sinceUnix).count());
}

} // namespace

Device &device()
{
    static Device instance;
    return instance;
}

DateTime utcNow()
{
    return device().utcClock ? device().utcClock().withKind(DateTime::Kind::Utc) : systemUtc();
}

DateTime localNow()
{
    return utcNow().toLocal();
}

DateTime today()
{
    return localNow().date();
}

int randomInt(int lowest, int endExclusive)
{
    if (endExclusive <= lowest)
        return lowest;
    return std::uniform_int_distribution(lowest, endExclusive - 1)(device().random);
}

double randomUnit()
{
    return device().random() * 0x1p-32;
}

} // namespace Engine
