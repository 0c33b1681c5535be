#include "Modules/Tools/DateUtils.h"

#include "Engine/Device.h"
#include "Engine/Log.h"

#include <QLocale>

namespace Vantigo::inline Tools {

namespace {

DateTime localTime(const QDateTime &date)
{
    return DateTime(date.date().year(), date.date().month(), date.date().day(), date.time().hour(),
                    date.time().minute(), date.time().second(), DateTime::Kind::Local);
}

std::optional<DateTime> parseInvariant(const QString &text)
{
    const QString trimmed = text.trimmed();
    for (const char *format : {"M/d/yyyy H:m:s", "M/d/yyyy H:m", "M/d/yyyy"}) {
        const QDateTime date = QLocale::c().toDateTime(trimmed, QLatin1String(format));
        if (date.isValid())
            return localTime(date);
    }
    return DateTime::fromIso(trimmed);
}

} // namespace

QString DateUtils::ToInvariant(const DateTime &date)
{
    const auto two = [](int number) { return QStringLiteral("%1").arg(number, 2, 10, QLatin1Char('0')); };
    return QStringLiteral("%1/%2/%3 %4:%5:%6")
        .arg(two(date.month()), two(date.day()), QStringLiteral("%1").arg(date.year(), 4, 10, QLatin1Char('0')),
             two(date.hour()), two(date.minute()), two(date.second()));
}

DateTime DateUtils::ConvertInvariant(const QString &text)
{
    if (text.isNull())
        return DateTime::minimum();
    if (const std::optional<DateTime> date = parseInvariant(text))
        return *date;
    logWarning(QStringLiteral("Current date is not stored with InvariantCulture format!"));
    return ConvertSimple(text);
}

DateTime DateUtils::ConvertSimple(const QString &text)
{
    if (text.isNull())
        return DateTime::minimum();
    for (const QLocale::FormatType format : {QLocale::ShortFormat, QLocale::LongFormat}) {
        const QDateTime date = QLocale().toDateTime(text.trimmed(), format);
        if (date.isValid())
            return localTime(date);
    }
    logError(QStringLiteral("\"%1\" is no date").arg(text.left(40)));
    return localNow();
}

} // namespace Vantigo::inline Tools
