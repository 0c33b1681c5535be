/*
 * Picks the settings of the seasons that include the current day and fills their dates into the
 * values. Days are completed to full ISO dates first, so that a plain text comparison puts them in
 * date order.
 */
#include "Platform/Local/SeasonalSettings.h"

#include "Platform/Local/Feasts.h"

namespace Pelmora::Platform::Local {

using namespace Engine;

namespace {

constexpr std::pair<QLatin1String, QDate (*)(int year)> Feasts[] = {{QLatin1String("Easter"), easterSunday},
                                                                    {QLatin1String("DragonBoat"), dragonBoatDay}};

// Completes a day to the form "2027-03-21", with the year or month of `time`.
QString inFull(const QString &day, const DateTime &time)
{
    for (const auto &[name, dayIn] : Feasts) {
        // With Easter on 28 March 2027, "Easter-6" gives "2027-03-22"; the bare name counts zero
        // days.
        if (day.startsWith(name))
            return dayIn(time.year()).addDays(day.mid(name.size()).toInt()).toString(Qt::ISODate);
    }
    // Takes what is missing from the given time: on 2027-03-05, "24" gets "2027-03-" in front and
    // "02-07" gets "2027-".
    return time.toIso().left(10 - day.size()) + day;
}

QByteArray unixSeconds(const QString &day)
{
    return QByteArray::number(DateTime::fromIso(day).value_or(DateTime()).toUnixSeconds());
}

} // namespace

OrderedMap<QString, RawJson> settingsOfTheSeason(const QList<SeasonalSettings> &seasons, const DateTime &now)
{
    const QString today = now.toIso().left(10);
    OrderedMap<QString, RawJson> values;
    for (const SeasonalSettings &season : seasons) {
        QString from = inFull(season.from, now), until = inFull(season.until, now);
        // For "12-20" to "01-06", 3 January 2027 moves the start to 2026-12-20, and 25 December
        // 2027 moves the end to 2028-01-06.
        if (until < from && today < until) // the season includes New Year
            from = inFull(season.from, now.addMonths(-12));
        else if (until < from)
            until = inFull(season.until, now.addMonths(12));
        if (now.year() < season.since || today < from || today >= until)
            continue;
        for (const auto &[key, value] : season.values)
            values.insert(key, {QByteArray(value.text)
                                    .replace("%until%", until.toLatin1() + "T00:00:00Z")
                                    .replace("%fromSeconds%", unixSeconds(from))
                                    .replace("%untilSeconds%", unixSeconds(until))});
    }
    return values;
}

} // namespace Pelmora::Platform::Local
