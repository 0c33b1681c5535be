#pragma once

#include <QHashFunctions>
#include <QString>

#include <compare>
#include <optional>

namespace Engine {

// A length of time in ticks of 100 ns.
class TimeSpan
{
public:
    static constexpr qint64 TicksPerSecond = 10'000'000;
    static constexpr qint64 TicksPerDay = 86'400 * TicksPerSecond;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(qint64 ticks) : m_ticks(ticks) {}

    static constexpr TimeSpan fromDays(double days) { return fromSeconds(days * 86'400); }
    static constexpr TimeSpan fromHours(double hours) { return fromSeconds(hours * 3'600); }
    static constexpr TimeSpan fromMinutes(double minutes) { return fromSeconds(minutes * 60); }
    // Limited to 29,000 years: enough for every date, and can't overflow.
    static constexpr TimeSpan fromSeconds(double seconds)
    {
        constexpr double longest = 9.2e11;
        if (!(seconds > -longest))
            return TimeSpan(static_cast<qint64>(-longest) * TicksPerSecond);
        if (seconds > longest)
            return TimeSpan(static_cast<qint64>(longest) * TicksPerSecond);
        return TimeSpan(static_cast<qint64>(seconds * TicksPerSecond + (seconds < 0 ? -0.5 : 0.5)));
    }

    constexpr qint64 ticks() const { return m_ticks; }

    // The parts as on a clock: 1 day and 2 hours give days() 1 and hours() 2. For a negative span, all are negative.
    constexpr int days() const { return static_cast<int>(m_ticks / TicksPerDay); }
    constexpr int hours() const { return static_cast<int>(m_ticks / (3'600 * TicksPerSecond) % 24); }
    constexpr int minutes() const { return static_cast<int>(m_ticks / (60 * TicksPerSecond) % 60); }
    constexpr int seconds() const { return static_cast<int>(m_ticks / TicksPerSecond % 60); }

    constexpr double totalDays() const { return double(m_ticks) / TicksPerDay; }
    constexpr double totalHours() const { return totalSeconds() / 3'600; }
    constexpr double totalSeconds() const { return double(m_ticks) / TicksPerSecond; }

    constexpr auto operator<=>(const TimeSpan &) const = default;
    constexpr TimeSpan operator+(TimeSpan other) const { return TimeSpan(m_ticks + other.m_ticks); }
    constexpr TimeSpan operator-(TimeSpan other) const { return TimeSpan(m_ticks - other.m_ticks); }
    constexpr TimeSpan operator-() const { return TimeSpan(-m_ticks); }

private:
    qint64 m_ticks = 0;
};

// A calendar date and time of day from year 1 to 9999. A local time stores its offset from UTC, so it stays unambiguous
// in the hour that repeats when clocks go back.
//
// Comparison and subtraction use the clock reading and ignore the kind. Use instant() to compare moments.
class DateTime
{
public:
    enum class Kind : quint8 { None, Utc, Local };

    constexpr DateTime() = default; // the minimum date, without a zone
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, Kind kind = Kind::None);

    static DateTime fromTicks(qint64 ticks, Kind kind = Kind::None);
    static DateTime fromUnixSeconds(qint64 seconds); // UTC
    static DateTime minimum() { return {}; }
    static DateTime maximum();

    qint64 ticks() const { return m_ticks; }
    Kind kind() const { return m_kind; }
    int utcOffsetMinutes() const { return m_offsetMinutes; }

    int year() const;
    int month() const;
    int day() const;
    int hour() const;
    int minute() const;
    int second() const;
    int dayOfWeek() const; // 0 is Sunday
    int dayOfYear() const;
    DateTime date() const; // midnight of the same day, with the same kind
    TimeSpan timeOfDay() const;

    DateTime toUtc() const;             // a time without a zone counts as local
    DateTime toLocal() const;           // a time without a zone counts as UTC
    DateTime withKind(Kind kind) const; // the same reading with another kind
    qint64 instant() const { return toUtc().ticks(); }
    qint64 toUnixSeconds() const; // of the clock reading, without conversion; drops the fraction

    DateTime addDays(double days) const { return *this + TimeSpan::fromDays(days); }
    DateTime addSeconds(double seconds) const { return *this + TimeSpan::fromSeconds(seconds); }
    DateTime addMonths(int months) const;    // limited to the last day of the month
    DateTime operator+(TimeSpan span) const; // limited to minimum() and maximum()
    DateTime operator-(TimeSpan span) const { return *this + -span; }
    TimeSpan operator-(const DateTime &other) const { return TimeSpan(m_ticks - other.m_ticks); }

    constexpr bool operator==(const DateTime &other) const { return m_ticks == other.m_ticks; }
    constexpr std::strong_ordering operator<=>(const DateTime &other) const { return m_ticks <=> other.m_ticks; }

    // "2026-12-25T08:30:00.5+01:00": up to seven decimals, "Z" for UTC, no suffix without a zone.
    QString toIso() const;
    static constexpr int IsoLength = 33; // at most
    char *writeIso(char *at) const;      // returns the end
    // Also accepts a date without a time. A time with an offset is converted to the device's zone.
    static std::optional<DateTime> fromIso(QStringView text);

    // Packs the date and its kind into one signed 64-bit number.
    qint64 toPacked() const;
    static DateTime fromPacked(qint64 packed);

private:
    static DateTime localAt(qint64 utcTicks);
    void findOffset(int likelyMinutes);

    qint64 m_ticks = 0;
    qint16 m_offsetMinutes = 0;
    Kind m_kind = Kind::None;
};

inline size_t qHash(const DateTime &date, size_t seed = 0) noexcept
{
    return ::qHash(date.ticks(), seed);
}

} // namespace Engine
