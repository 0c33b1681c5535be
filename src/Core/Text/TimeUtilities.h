#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

// Weeks follow the calendar, also across years. Waiting times are real time: they ignore changes of the time zone and
// daylight saving time.
namespace Pelmora::TimeUtilities {

DateTime GetMonday(const DateTime &date); // the Monday of the date's week
bool AreDatesInSameWeek(const DateTime &date1, const DateTime &date2);
TimeSpan GetTimeUntilNextMonday(const DateTime &time); // on a Monday, until the next one
TimeSpan GetTimeSince(const DateTime &moment);
// Whether the clock was ahead when this moment was saved; without this check, everything would wait until then.
bool WasClockAhead(const DateTime &saved);
TimeSpan GetDurationUntilNextDay(const DateTime &time); // until one day after `time`; negative if that has passed
bool IsDurationGreaterThan24Hours(const DateTime &date1, const DateTime &date2);

} // namespace Pelmora::TimeUtilities
