/*
 * Implements dates as a count of ticks since the start of year 1, from which the calendar parts
 * are worked out on request. New counts pass clampTicks(), so m_ticks stays between 0 and
 * LastTick, and the divisions rely on that. A local date holds its clock reading and its UTC
 * offset: localAt() derives both from a UTC moment, while findOffset() searches for the offset of
 * a given reading. Both ask zoneOffsetMinutes(), which keeps its last answer in static state.
 * Local dates are saved in a form that fixes the moment, and reading them converts to the device's
 * zone.
 */
#include "Engine/DateTime.h"

#include "Engine/Device.h"

#include <QDateTime>

#include <algorithm>
#include <chrono>
#include <limits>

namespace Engine {

namespace {

using namespace std::chrono;

constexpr qint64 TicksPerMinute = 60 * TimeSpan::TicksPerSecond;
constexpr qint64 DaysToUnix = 719'162; // from 0001-01-01 to 1970-01-01
constexpr qint64 TicksToUnix = DaysToUnix * TimeSpan::TicksPerDay;
constexpr qint64 LastTick = 3'652'059 * TimeSpan::TicksPerDay - 1; // the end of 9999

constexpr qint64 PackedTicks = (Q_INT64_C(1) << 62) - 1;
constexpr quint64 PackedLocal = Q_UINT64_C(1) << 63;
constexpr quint64 PackedUtc = Q_UINT64_C(1) << 62;

qint64 clampTicks(qint64 ticks)
{
    return std::clamp<qint64>(ticks, 0, LastTick);
}

// Needs ticks of at least 0: the division rounds towards zero, so -1 would give the day after the
// right one.
year_month_day calendar(qint64 ticks)
{
    return sys_days(days(ticks / TimeSpan::TicksPerDay - DaysToUnix));
}

qint64 ticksOf(year_month_day date)
{
    return (sys_days(date).time_since_epoch().count() + DaysToUnix) * TimeSpan::TicksPerDay;
}

// The year and month must be valid, so that only the day can be wrong: 31 February 2023 becomes 28
// February.
year_month_day cutToMonth(year_month_day date)
{
    return date.ok() ? date : date.year() / date.month() / last;
}

// Cached because asking the time zone is slow, and most dates in a save file are between the same two clock changes.
int zoneOffsetMinutes(qint64 utcTicks)
{
    constexpr qint64 Earliest = std::numeric_limits<qint64>::min();
    constexpr qint64 Latest = std::numeric_limits<qint64>::max();
    // Qt 6.4 hangs when it looks for changes of clocks before year 1, and it always looks at the year before, too.
    constexpr qint64 FirstAsked = 366 * TimeSpan::TicksPerDay;
    // Moments in the first 366 days get the offset that applies right after them.
    utcTicks = std::max(utcTicks, FirstAsked);
    static struct
    {
        QTimeZone zone;
        qint64 from = 0; // milliseconds
        qint64 until = 0;
        int minutes = 0;
    } known;
    const qint64 milliseconds = (utcTicks - TicksToUnix) / 10'000;
    const QTimeZone &zone = localZone();
    // The range includes `from` but not `until`. Both start at 0, an empty range, so the first
    // call asks the zone.
    if (milliseconds < known.from || milliseconds >= known.until || !(zone == known.zone)) {
        const QDateTime time = QDateTime::fromMSecsSinceEpoch(milliseconds, Qt::UTC);
        // With the extra millisecond, a change at exactly this moment counts as the previous one,
        // so its new offset already applies.
        const QDateTime before = zone.previousTransition(time.addMSecs(1)).atUtc;
        const QDateTime after = zone.nextTransition(time).atUtc;
        known.zone = zone;
        const bool isKnown = zone.hasTransitions() || !zone.hasDaylightTime(); // otherwise only this moment is certain
        known.from = before.isValid() ? before.toMSecsSinceEpoch() : isKnown ? Earliest : milliseconds;
        known.until = after.isValid() ? after.toMSecsSinceEpoch() : isKnown ? Latest : milliseconds + 1;
        known.minutes = zone.offsetFromUtc(time) / 60; // before about 1900, offsets include seconds
    }
    return known.minutes;
}

template<int count>
char *writeDigits(char *at, unsigned value)
{
    for (int place = count - 1; place >= 0; --place, value /= 10)
        at[place] = char('0' + value % 10);
    return at + count;
}

// Reads the parts of a date from the front of a text.
struct Scanner
{
    QStringView text;

    bool take(char16_t c)
    {
        if (text.isEmpty() || text.front() != c)
            return false;
        text = text.sliced(1);
        return true;
    }

    // Reads exactly `count` digits. Returns -1 if there are fewer or the value is greater than `highest`.
    int digits(int count, int highest)
    {
        if (text.size() < count)
            return -1;
        int value = 0;
        for (const QChar c : text.first(count)) {
            if (c < u'0' || c > u'9')
                return -1;
            value = value * 10 + (c.unicode() - u'0');
        }
        text = text.sliced(count);
        return value <= highest ? value : -1;
    }
};

} // namespace

// The year, month and day are limited one by one, then the day is cut to its month. The time is
// added without limits, so hour 25 on 31 January gives 01:00 on 1 February.
DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, Kind kind)
{
    const auto date = std::chrono::year(std::clamp(year, 1, 9999)) / std::clamp(month, 1, 12) / std::clamp(day, 1, 31);
    const qint64 seconds = hour * Q_INT64_C(3'600) + minute * Q_INT64_C(60) + second;
    *this = fromTicks(ticksOf(cutToMonth(date)) + seconds * TimeSpan::TicksPerSecond, kind);
}

DateTime DateTime::fromTicks(qint64 ticks, Kind kind)
{
    DateTime result;
    result.m_ticks = clampTicks(ticks);
    return result.withKind(kind);
}

DateTime DateTime::fromUnixSeconds(qint64 seconds)
{
    constexpr qint64 toUnix = TicksToUnix / TimeSpan::TicksPerSecond;
    constexpr qint64 lastSecond = LastTick / TimeSpan::TicksPerSecond;
    // The seconds are limited before multiplying, because the product could overflow before
    // fromTicks() clamps it.
    return fromTicks((std::clamp(seconds, -toUnix, lastSecond - toUnix) + toUnix) * TimeSpan::TicksPerSecond,
                     Kind::Utc);
}

DateTime DateTime::maximum()
{
    return fromTicks(LastTick);
}

int DateTime::year() const
{
    return int(calendar(m_ticks).year());
}

int DateTime::month() const
{
    return int(unsigned(calendar(m_ticks).month()));
}

int DateTime::day() const
{
    return int(unsigned(calendar(m_ticks).day()));
}

int DateTime::hour() const
{
    return timeOfDay().hours();
}

int DateTime::minute() const
{
    return timeOfDay().minutes();
}

int DateTime::second() const
{
    return timeOfDay().seconds();
}

int DateTime::dayOfWeek() const
{
    return int((m_ticks / TimeSpan::TicksPerDay + 1) % 7); // year 1 began on a Monday
}

int DateTime::dayOfYear() const
{
    const qint64 newYear = ticksOf(calendar(m_ticks).year() / January / 1);
    return int((m_ticks - newYear) / TimeSpan::TicksPerDay) + 1;
}

// Uses operator+, so a local midnight gets its own offset, which can differ on the day of a clock
// change.
DateTime DateTime::date() const
{
    return *this - timeOfDay();
}

TimeSpan DateTime::timeOfDay() const
{
    return TimeSpan(m_ticks % TimeSpan::TicksPerDay);
}

DateTime DateTime::localAt(qint64 utcTicks)
{
    DateTime result;
    result.m_kind = Kind::Local;
    result.m_offsetMinutes = qint16(zoneOffsetMinutes(utcTicks));
    result.m_ticks = clampTicks(utcTicks + result.m_offsetMinutes * TicksPerMinute);
    return result;
}

// Finds the UTC offset of a local clock reading. When clocks go back, one hour has two: the likely one is used if it
// fits, otherwise the later moment. In the hour skipped when clocks go forward, the old offset applies.
void DateTime::findOffset(int likelyMinutes)
{
    // An offset fits if the UTC moment it leads to has that same offset.
    const auto fits = [this](int minutes) { return zoneOffsetMinutes(m_ticks - minutes * TicksPerMinute) == minutes; };
    int minutes = likelyMinutes;
    if (!fits(minutes)) {
        // Example: clocks go from +60 to +120 minutes at 02:00, and the reading is 02:30. With 120
        // it would be 00:30 UTC, where 60 still applies; with 60 it would be 01:30 UTC, where 120
        // applies. Neither fits, so `before`, 60, is used.
        const int before = zoneOffsetMinutes(m_ticks - TimeSpan::TicksPerDay);
        const int after = zoneOffsetMinutes(m_ticks + TimeSpan::TicksPerDay);
        minutes = fits(after) ? after : before;
    }
    m_offsetMinutes = qint16(minutes);
}

DateTime DateTime::toUtc() const
{
    if (m_kind == Kind::Utc)
        return *this;
    const DateTime local = withKind(Kind::Local);
    return fromTicks(local.m_ticks - local.m_offsetMinutes * TicksPerMinute, Kind::Utc);
}

DateTime DateTime::toLocal() const
{
    return m_kind == Kind::Local ? *this : localAt(m_ticks);
}

DateTime DateTime::withKind(Kind kind) const
{
    if (kind == m_kind)
        return *this;
    DateTime result;
    result.m_ticks = m_ticks;
    result.m_kind = kind;
    // The offset about a day later is the likely one. In an hour that repeats, it is the one after
    // the change, which gives the later moment.
    if (kind == Kind::Local)
        result.findOffset(zoneOffsetMinutes(m_ticks + TimeSpan::TicksPerDay));
    return result;
}

qint64 DateTime::toUnixSeconds() const
{
    // Both parts are divided separately, so fractions round down even before 1970: half a second
    // before it gives -1, not 0.
    return (m_ticks / TimeSpan::TicksPerSecond) - TicksToUnix / TimeSpan::TicksPerSecond;
}

DateTime DateTime::addMonths(int months) const
{
    const year_month_day date = calendar(m_ticks);
    // Counts months from January of year 1 as 0, so that division carries the year. December 2023
    // plus 2 is 24277, which is 2023 years and 1 month, so February 2024.
    const qint64 month = (int(date.year()) - 1) * 12 + qint64(unsigned(date.month())) - 1 + months;
    if (month < 0 || month >= 9999 * 12)
        return *this + TimeSpan(month < 0 ? -LastTick : LastTick);
    const auto moved = std::chrono::year(int(month / 12) + 1) / int(month % 12 + 1) / date.day();
    // Adding the distance between two midnights keeps the time of day. 31 January 2024 plus one
    // month is cut to 29 February, so 29 days are added.
    return *this + TimeSpan(ticksOf(cutToMonth(moved)) - ticksOf(date));
}

DateTime DateTime::operator+(TimeSpan span) const
{
    DateTime result = *this;
    // Without the inner limit, a long span could overflow. With it, the sum is at most about
    // 6.3e18, which fits in 64 bits.
    result.m_ticks = clampTicks(m_ticks + std::clamp(span.ticks(), -LastTick, LastTick));
    // The span moves the clock reading, so a day added across a clock change keeps the hour. The
    // present offset is tried first, so a small step within a repeated hour stays on its side of
    // the change.
    if (m_kind == Kind::Local)
        result.findOffset(m_offsetMinutes);
    return result;
}

char *DateTime::writeIso(char *at) const
{
    const year_month_day date = calendar(m_ticks);
    const TimeSpan time = timeOfDay();
    at = writeDigits<4>(at, int(date.year()));
    *at++ = '-';
    at = writeDigits<2>(at, unsigned(date.month()));
    *at++ = '-';
    at = writeDigits<2>(at, unsigned(date.day()));
    *at++ = 'T';
    at = writeDigits<2>(at, time.hours());
    *at++ = ':';
    at = writeDigits<2>(at, time.minutes());
    *at++ = ':';
    at = writeDigits<2>(at, time.seconds());

    if (const int fraction = int(m_ticks % TimeSpan::TicksPerSecond)) {
        *at++ = '.';
        at = writeDigits<7>(at, fraction);
        // The fraction isn't 0, so the loop stops at a digit before it reaches the point.
        // 5,000,000 ticks become ".5".
        while (at[-1] == '0')
            --at;
    }

    if (m_kind == Kind::Utc) {
        *at++ = 'Z';
    } else if (m_kind == Kind::Local) {
        const int offset = std::abs(m_offsetMinutes);
        *at++ = m_offsetMinutes < 0 ? '-' : '+';
        at = writeDigits<2>(at, offset / 60);
        *at++ = ':';
        at = writeDigits<2>(at, offset % 60);
    }
    return at;
}

QString DateTime::toIso() const
{
    char text[IsoLength];
    return QString::fromLatin1(text, writeIso(text) - text);
}

std::optional<DateTime> DateTime::fromIso(QStringView text)
{
    Scanner scan{text};
    const int year = scan.digits(4, 9999);
    const int month = scan.take(u'-') ? scan.digits(2, 12) : -1;
    const int day = scan.take(u'-') ? scan.digits(2, 31) : -1;
    const auto date = std::chrono::year(year) / month / day;
    if (year < 1 || month < 1 || day < 1 || !date.ok())
        return {};
    qint64 ticks = ticksOf(date);
    if (scan.text.isEmpty())
        return fromTicks(ticks);

    if (!scan.take(u'T') && !scan.take(u' '))
        return {};
    const int hour = scan.digits(2, 23);
    const int minute = scan.take(u':') ? scan.digits(2, 59) : -1;
    const int second = scan.take(u':') ? scan.digits(2, 59) : 0;
    if (hour < 0 || minute < 0 || second < 0)
        return {};
    ticks += (hour * 3'600 + minute * 60 + second) * TimeSpan::TicksPerSecond;

    if (scan.take(u'.')) {
        int digit = scan.digits(1, 9);
        if (digit < 0)
            return {};
        // The first decimal is worth 1,000,000 ticks, so ".25" adds 2,000,000 and 500,000. After
        // seven decimals the worth is 0, and further digits are read but add nothing.
        for (qint64 worth = TimeSpan::TicksPerSecond / 10; digit >= 0; worth /= 10) {
            ticks += digit * worth;
            digit = scan.text.isEmpty() || !scan.text.front().isDigit() ? -1 : scan.digits(1, 9);
        }
    }

    if (scan.text.isEmpty())
        return fromTicks(ticks);
    if (scan.take(u'Z'))
        return scan.text.isEmpty() ? std::optional(fromTicks(ticks, Kind::Utc)) : std::nullopt;

    const int sign = scan.take(u'-') ? -1 : scan.take(u'+') ? 1 : 0;
    const int hours = scan.digits(2, 14);
    // The colon and the minutes are optional: "+05:30", "+0530" and "+05" are all accepted.
    scan.take(u':');
    const int minutes = scan.text.isEmpty() ? 0 : scan.digits(2, 59);
    if (sign == 0 || hours < 0 || minutes < 0 || !scan.text.isEmpty())
        return {};
    return localAt(ticks - sign * (hours * 60 + minutes) * TicksPerMinute);
}

// The low 62 bits hold the ticks, in UTC for a local time. The top bit marks a local time, the next one UTC.
qint64 DateTime::toPacked() const
{
    // With the UTC moment, the date still means the same moment when it is unpacked in another
    // zone. The mask wraps a negative result into 62 bits, which fromPacked() undoes.
    if (m_kind == Kind::Local)
        return qint64(quint64((m_ticks - m_offsetMinutes * TicksPerMinute) & PackedTicks) | PackedLocal);
    return qint64(quint64(m_ticks) | (m_kind == Kind::Utc ? PackedUtc : 0));
}

DateTime DateTime::fromPacked(qint64 packed)
{
    qint64 ticks = packed & PackedTicks;
    if (!(quint64(packed) & PackedLocal))
        return fromTicks(ticks, quint64(packed) & PackedUtc ? Kind::Utc : Kind::None);
    // In UTC, the first local hours of year 1 are before it, so their ticks have wrapped around.
    if (ticks > PackedTicks - TimeSpan::TicksPerDay)
        ticks -= PackedTicks + 1;
    // In zones behind UTC, the last local hours of 9999 lie after LastTick in UTC. They need up to
    // a day more here, and localAt() then limits the reading.
    return localAt(std::min(ticks, LastTick + TimeSpan::TicksPerDay));
}

} // namespace Engine
