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
    const DateTime now = localNow();
    return date.year() == now.year() && weekStart(date) == weekStart(now);
}

} // namespace Pelmora::DateChecker
