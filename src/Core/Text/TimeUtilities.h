#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

// Weeks go by the calendar, whatever the year; waits go by moments, whatever a journey or summer time does to clocks.
namespace Pelmora::TimeUtilities {

DateTime GetMonday(const DateTime &date); // that its week begins with
bool AreDatesInSameWeek(const DateTime &date1, const DateTime &date2);
TimeSpan GetTimeUntilNextMonday(const DateTime &time); // on a Monday, until the next one
TimeSpan GetTimeSince(const DateTime &moment);
bool WasClockAhead(const DateTime &saved); // when this moment was saved: else all would wait until it comes
TimeSpan GetDurationUntilNextDay(const DateTime &time); // until a day after it; negative when that is over
bool IsDurationGreaterThan24Hours(const DateTime &date1, const DateTime &date2);

} // namespace Pelmora::TimeUtilities
