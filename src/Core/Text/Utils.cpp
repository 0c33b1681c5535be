#include "Core/Text/Utils.h"

#include <QDate>

namespace Pelmora::Utils {

QString GetFormattedDateFromDateTime(const DateTime &date, bool hasDivider)
{
    const QString pattern = hasDivider ? QStringLiteral("%1-%2-%3") : QStringLiteral("%1%2%3");
    return pattern.arg(date.year()).arg(date.month(), 2, 10, QLatin1Char('0')).arg(date.day(), 2, 10, QLatin1Char('0'));
}

std::optional<DateTime> GetDateTimeFromFormattedDate(const QString &day)
{
    const QDate date = QDate::fromString(day, QStringLiteral("yyyyMMdd"));
    if (!date.isValid() || date.year() < 1)
        return {};
    return DateTime(date.year(), date.month(), date.day());
}

} // namespace Pelmora::Utils
