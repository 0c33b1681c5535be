#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

#include <functional>

namespace Pelmora {

// The period that a statistic covers.
enum class DataDuration { AllTime, Weekly, Monthly, Daily, Yearly };

namespace DateChecker {

bool IsDataSuitable(DataDuration duration, const DateTime &date); // statistics use only AllTime and Weekly so far
// The same for many dates. It asks the clock only once, so call it before the loop.
std::function<bool(const DateTime &)> IsDataSuitable(DataDuration duration);
// Weeks start on the first weekday of the device's region.
bool IsInCurrentWeek(const DateTime &date);

} // namespace DateChecker
} // namespace Pelmora
