#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

namespace Pelmora {

// The window that a statistic looks at.
enum class DataDuration { AllTime, Weekly, Monthly, Daily, Yearly };

namespace DateChecker {

bool IsDataSuitable(DataDuration duration, const DateTime &date); // statistics know only AllTime and Weekly so far
bool IsInCurrentWeek(const DateTime &date); // weeks begin as the device's region has it, and end with the year

} // namespace DateChecker
} // namespace Pelmora
