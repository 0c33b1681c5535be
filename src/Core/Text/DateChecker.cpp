/*
 * Turns a period into a test for dates. The weekly test fixes its week when it is created, so one
 * that is kept for longer goes on accepting the old week.
 */
#include "Core/Text/DateChecker.h"

#include "Engine/Device.h"

#include <QLocale>

namespace Pelmora::DateChecker {

namespace {

DateTime weekStart(const DateTime &date)
{
    const int firstDay = QLocale().firstDayOfWeek() % 7; // 0 is Sunday
    // If weeks start on Monday (1), a Sunday (0) goes back by (0 - 1 + 7) % 7 = 6 days.
    return date.date().addDays(-((date.dayOfWeek() - firstDay + 7) % 7));
}

} // namespace

bool IsDataSuitable(DataDuration duration, const DateTime &date)
{
    return IsDataSuitable(duration)(date);
}

std::function<bool(const DateTime &)> IsDataSuitable(DataDuration duration)
{
    if (duration != DataDuration::Weekly)
        return [isSuitable = duration == DataDuration::AllTime](const DateTime &) { return isSuitable; };
    const DateTime first = weekStart(localNow());
    return [first, next = first.addDays(7)](const DateTime &date) { return first <= date && date < next; };
}

bool IsInCurrentWeek(const DateTime &date)
{
    return IsDataSuitable(DataDuration::Weekly, date);
}

} // namespace Pelmora::DateChecker
