#include "Engine/Device.h"

#include <QElapsedTimer>

#include <chrono>
#include <ctime>

namespace Engine {

namespace {

DateTime systemUtc()
{
    using Ticks = std::chrono::duration<qint64, std::ratio<1, TimeSpan::TicksPerSecond>>;
    const auto sinceUnix = std::chrono::system_clock::now().time_since_epoch();
    return DateTime::fromUnixSeconds(0) + TimeSpan(std::chrono::duration_cast<Ticks>(sinceUnix).count());
}

// TZ may also name a file, which Qt doesn't understand. It finds the file by a path from its own folder of zones.
QTimeZone systemZone()
{
    QTimeZone zone = QTimeZone::systemTimeZone();
    if (!qEnvironmentVariableIsSet("TZ"))
        return zone.isValid() ? zone : QTimeZone::utc();
    if (!zone.isValid()) {
        QByteArray file = qgetenv("TZ");
        if (file.startsWith(':'))
            file.remove(0, 1);
        zone = QTimeZone("../../.." + file); // out of /usr/share/zoneinfo
    }
    // Qt misreads forms such as UTC-3, which is east of Greenwich.
    tzset();
    const std::time_t now = std::time(nullptr);
    std::tm local;
    localtime_r(&now, &local);
    const bool isRight = zone.isValid() && zone.offsetFromUtc(QDateTime::fromSecsSinceEpoch(now)) == local.tm_gmtoff;
    return isRight ? zone : QTimeZone(int(local.tm_gmtoff));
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
    return localNow().date().withKind(DateTime::Kind::None); // a saved day must mean the same day in every time zone
}

// Checked again every few seconds, so that the time is right when the player travels. Asking the system on every call
// would be too slow.
const QTimeZone &localZone()
{
    constexpr qint64 Milliseconds = 5'000;
    static QTimeZone zone;
    static QElapsedTimer sinceAsked;
    if (device().zone.isValid())
        return device().zone;
    if (!sinceAsked.isValid() || sinceAsked.hasExpired(Milliseconds)) {
        zone = systemZone();
        sinceAsked.start();
    }
    return zone;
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
