#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

namespace Pelmora {

// The period that a statistic covers.
enum class DataDuration { AllTime, Weekly, Monthly, Daily, Yearly };

namespace DateChecker {

bool IsDataSuitable(DataDuration duration, const DateTime &date); // statistics use only AllTime and Weekly so far
// Weeks start on the first weekday of the device's region.
bool IsInCurrentWeek(const DateTime &date);

} // namespace DateChecker
} // namespace Pelmora
