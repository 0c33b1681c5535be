#include "Core/Text/DateChecker.h"

#include "Engine/Device.h"

#include <QLocale>

namespace Pelmora::DateChecker {

namespace {

DateTime weekStart(const DateTime &date)
{
    const int firstDay = QLocale().firstDayOfWeek() % 7; // 0 is Sunday
    return date.date().addDays(-((date.dayOfWeek() - firstDay + 7) % 7));
}

} // namespace

bool IsDataSuitable(DataDuration duration, const DateTime &date)
{
    return duration == DataDuration::AllTime || (duration == DataDuration::Weekly && IsInCurrentWeek(date));
}

bool IsInCurrentWeek(const DateTime &date)
{
    return weekStart(date) == weekStart(localNow());
}

} // namespace Pelmora::DateChecker
