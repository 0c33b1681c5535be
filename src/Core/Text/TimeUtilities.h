#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

// Weeks and days as the missions and offers count them, on the device's clock.
namespace Pelmora::TimeUtilities {

// Weeks begin on Monday and end with the year: the days around New Year are in two weeks.
bool AreDatesInSameWeek(const DateTime &date1, const DateTime &date2);
TimeSpan GetTimeUntilNextMonday(const DateTime &time);  // on a Monday, until the next one
TimeSpan GetDurationUntilNextDay(const DateTime &time); // until a day after it; negative when that is over
bool IsDurationGreaterThan24Hours(const DateTime &date1, const DateTime &date2);

} // namespace Pelmora::TimeUtilities
