/*
 * Finds weeks that start on Monday and measures waiting times. The week functions use the calendar
 * day of the given date, whereas waiting times are differences between instants.
 */
#include "Core/Text/TimeUtilities.h"

#include "Engine/Device.h"

#include <cstdlib>

namespace Pelmora::TimeUtilities {

namespace {

constexpr int DaysInWeek = 7;

int daysSinceMonday(const DateTime &date)
{
    // Turns a count from Sunday into one from Monday: Monday (1) gives 7 % 7 = 0 and Sunday (0)
    // gives 6.
    return (date.dayOfWeek() + DaysInWeek - 1) % DaysInWeek;
}

} // namespace

DateTime GetMonday(const DateTime &date)
{
    return date.date().addDays(-daysSinceMonday(date));
}

bool AreDatesInSameWeek(const DateTime &date1, const DateTime &date2)
{
    return GetMonday(date1) == GetMonday(date2);
}

TimeSpan GetTimeUntilNextMonday(const DateTime &time)
{
    return GetMonday(time).addDays(DaysInWeek) - time;
}

TimeSpan GetTimeSince(const DateTime &moment)
{
    return TimeSpan(utcNow().ticks() - moment.instant());
}

bool WasClockAhead(const DateTime &saved)
{
    return GetTimeSince(saved) < TimeSpan::fromDays(-1); // smaller differences may come from a saved day without a time
}

TimeSpan GetDurationUntilNextDay(const DateTime &time)
{
    // For a moment 20 hours ago, 4 hours are left.
    return TimeSpan::fromDays(1) - GetTimeSince(time);
}

bool IsDurationGreaterThan24Hours(const DateTime &date1, const DateTime &date2)
{
    return std::abs(date1.instant() - date2.instant()) > TimeSpan::TicksPerDay;
}

} // namespace Pelmora::TimeUtilities
