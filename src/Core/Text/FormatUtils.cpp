/*
 * Chooses two neighbouring units by the size of a time span, and leaves Unix time to DateTime.
 */
#include "Core/Text/FormatUtils.h"

#include "Engine/Texts.h"

#include <algorithm>

namespace Pelmora::FormatUtils {

QString GetFormattedTimeLeft(TimeSpan span)
{
    const TimeSpan left = std::max(span, TimeSpan());
    const auto format = [](int first, const char *firstUnit, int second, const char *secondUnit) {
        return QString::number(first) + text(QLatin1String(firstUnit)) + u' ' + QString::number(second) +
               text(QLatin1String(secondUnit));
    };
    // The tests go from the largest unit down, so each one can rely on those above having failed.
    // 17 days become 2 weeks and 3 days, while 6 days and 5 hours are shown as they are. The
    // second unit appears even if it is 0.
    if (left.days() >= 7)
        return format(left.days() / 7, "week", left.days() % 7, "day");
    if (left.days() >= 1)
        return format(left.days(), "day", left.hours(), "hour");
    if (left.hours() >= 1)
        return format(left.hours(), "hour", left.minutes(), "minutes");
    return format(left.minutes(), "minutes", left.seconds(), "seconds");
}

DateTime UnixTimestampToDateTime(qint64 seconds)
{
    return DateTime::fromUnixSeconds(seconds);
}

qint64 DateTimeToUnixTimestamp(const DateTime &date)
{
    return date.toUnixSeconds();
}

} // namespace Pelmora::FormatUtils
