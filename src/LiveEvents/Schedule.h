#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/Record.h"

namespace Pelmora {

// When a limited event is announced, starts and ends. Constructed from Unix seconds, where 0 means "always" or "never
// ends". Returns UTC.
class Schedule
{
public:
    Schedule() = default;
    Schedule(qint64 previewTimestamp, qint64 startTimestamp, qint64 endTimestamp)
        : previewTimestamp(previewTimestamp), startTimestamp(startTimestamp), endTimestamp(endTimestamp)
    {}

    qint64 previewTimestamp = 0;
    qint64 startTimestamp = 0;
    qint64 endTimestamp = 0;
    FIELDS(previewTimestamp, startTimestamp, endTimestamp)

    DateTime GetPreviewDateTime() const { return dateOr(previewTimestamp, DateTime::minimum()); }
    DateTime GetStartDateTime() const { return dateOr(startTimestamp, DateTime::minimum()); }
    DateTime GetEndDateTime() const { return dateOr(endTimestamp, DateTime::maximum()); }

    // Whether all dates are valid. Timestamps in milliseconds instead of seconds aren't.
    bool isWithinCalendar() const
    {
        const auto isDate = [](qint64 stamp) { return DateTime::fromUnixSeconds(stamp).toUnixSeconds() == stamp; };
        return isDate(previewTimestamp) && isDate(startTimestamp) && isDate(endTimestamp);
    }

private:
    static DateTime dateOr(qint64 stamp, const DateTime &open)
    {
        return stamp == 0 ? open : DateTime::fromUnixSeconds(stamp);
    }
};

} // namespace Pelmora
