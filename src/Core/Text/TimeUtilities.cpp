#include "Core/Text/TimeUtilities.h"

#include "Engine/Device.h"

namespace Pelmora::TimeUtilities {

namespace {

constexpr int DaysInWeek = 7;

int daysSinceMonday(const DateTime &date)
{
    return (date.dayOfWeek() + DaysInWeek - 1) % DaysInWeek;
}

int mondayOf(const DateTime &date) // as a day of its year; the first week may begin in the year before
{
    return date.dayOfYear() - daysSinceMonday(date);
}

} // namespace

bool AreDatesInSameWeek(const DateTime &date1, const DateTime &date2)
{
    return date1.year() == date2.year() && mondayOf(date1) == mondayOf(date2);
}

TimeSpan GetTimeUntilNextMonday(const DateTime &time)
{
    return time.date().addDays(DaysInWeek - daysSinceMonday(time)) - time;
}

TimeSpan GetDurationUntilNextDay(const DateTime &time)
{
    return time.addDays(1) - localNow();
}

bool IsDurationGreaterThan24Hours(const DateTime &date1, const DateTime &date2)
{
    const TimeSpan between = date1 < date2 ? date2 - date1 : date1 - date2;
    return between > TimeSpan::fromDays(1);
}

} // namespace Pelmora::TimeUtilities
