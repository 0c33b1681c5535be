/*
 * Checks DateTime as text, as a packed number, across time zones and at both ends of the calendar.
 * The fixture puts the device in Berlin, with +01:00 in winter and +02:00 in summer, and the
 * expected local times rely on that unless a test sets another zone. Ticks are tenths of a
 * microsecond, so a minute has 600,000,000 of them.
 */
#include "Engine/DateTime.h"

#include "Engine/Device.h"

#include <gtest/gtest.h>

#include <QThread>

#include <limits>

using namespace Engine;
using Kind = DateTime::Kind;

namespace {

class DateTimeTest : public testing::Test
{
protected:
    void SetUp() override { setZone("Europe/Berlin"); }
    void TearDown() override { device().zone = m_zoneBefore; }
    static void setZone(const char *id) { device().zone = QTimeZone(id); }

private:
    const QTimeZone m_zoneBefore = device().zone;
};

std::string iso(const DateTime &date)
{
    return date.toIso().toStdString();
}

} // namespace

TEST_F(DateTimeTest, ReadsAndWritesIsoTexts)
{
    struct Case
    {
        const char16_t *text;
        const char *written; // nullptr: must be rejected
    };
    // A text with Z stays in UTC and one without a zone gets none, but an offset is converted to
    // the local zone: 08:30-05:00 is 13:30 in UTC and 14:30+01:00 in Berlin. A fraction is cut
    // after seven digits, not rounded, and its trailing zeros aren't written.
    const Case cases[] = {
        {u"0001-01-01T00:00:00", "0001-01-01T00:00:00"},
        {u"9999-12-31T23:59:59.9999999", "9999-12-31T23:59:59.9999999"},
        {u"2026-12-25", "2026-12-25T00:00:00"},
        {u"2026-12-25 08:30", "2026-12-25T08:30:00"},
        {u"2026-12-25T08:30:00.5000000Z", "2026-12-25T08:30:00.5Z"},
        {u"2026-12-25T08:30:00.0000001Z", "2026-12-25T08:30:00.0000001Z"},
        {u"2026-12-25T08:30:00.123456789Z", "2026-12-25T08:30:00.1234567Z"},
        {u"2026-12-25T08:30:00+01:00", "2026-12-25T08:30:00+01:00"},
        {u"2026-12-25T08:30:00-05:00", "2026-12-25T14:30:00+01:00"},
        {u"2026-07-01T08:30:00+01:00", "2026-07-01T09:30:00+02:00"},
        {u"2024-02-29", "2024-02-29T00:00:00"},
        {u"2023-02-29", nullptr},
        {u"2026-13-01", nullptr},
        {u"0000-01-01", nullptr},
        {u"2026-12-25T24:00:00", nullptr},
        {u"2026-12-25T08:30:00+01:00 or so", nullptr},
        {u"2026-12-25T08:30:00.", nullptr},
        {u"2026-12-25T", nullptr},
        {u"25/12/2026", nullptr},
        {u"２０２６-12-25", nullptr},
        {u"", nullptr},
    };
    for (const Case &c : cases) {
        SCOPED_TRACE(QString::fromUtf16(c.text).toStdString());
        const std::optional<DateTime> date = DateTime::fromIso(c.text);
        ASSERT_EQ(date.has_value(), c.written != nullptr);
        if (date) {
            EXPECT_EQ(iso(*date), c.written);
        }
    }
}

TEST_F(DateTimeTest, ConvertsWithTheOffsetOfTheMoment)
{
    struct Case
    {
        const char *zone;
        const char16_t *utc;
        const char *local;
    };
    const Case cases[] = {
        {"Europe/Berlin", u"2026-01-15T12:00:00Z", "2026-01-15T13:00:00+01:00"},
        {"Europe/Berlin", u"2026-07-15T12:00:00Z", "2026-07-15T14:00:00+02:00"},
        {"Asia/Kolkata", u"2026-01-15T12:00:00Z", "2026-01-15T17:30:00+05:30"},
        {"America/St_Johns", u"2026-01-15T01:00:00Z", "2026-01-14T21:30:00-03:30"},
        // 02:30 occurs twice when the clocks go back.
        {"Europe/Berlin", u"2026-10-25T00:30:00Z", "2026-10-25T02:30:00+02:00"},
        {"Europe/Berlin", u"2026-10-25T01:30:00Z", "2026-10-25T02:30:00+01:00"},
    };
    for (const Case &c : cases) {
        setZone(c.zone);
        const DateTime utc = *DateTime::fromIso(c.utc);
        EXPECT_EQ(iso(utc.toLocal()), c.local);
        EXPECT_EQ(utc.toLocal().instant(), utc.ticks());
        EXPECT_EQ(*DateTime::fromIso(utc.toLocal().toIso()), utc.toLocal());
        // The texts show the offset, which alone tells the two readings of 02:30 on 25 October
        // apart.
        EXPECT_EQ(DateTime::fromPacked(utc.toLocal().toPacked()).toIso(), utc.toLocal().toIso());
    }
}

TEST_F(DateTimeTest, GivesLocalReadingsTheirOffset)
{
    EXPECT_EQ(iso(DateTime(2026, 7, 1, 12, 0, 0, Kind::Local)), "2026-07-01T12:00:00+02:00");
    EXPECT_EQ(iso(DateTime(2026, 3, 29, 2, 30, 0, Kind::Local)), "2026-03-29T02:30:00+01:00");  // skipped by the clocks
    EXPECT_EQ(iso(DateTime(2026, 10, 25, 2, 30, 0, Kind::Local)), "2026-10-25T02:30:00+01:00"); // occurs twice that day
    // A day is added to the reading, not 24 hours to the moment: noon stays noon although the
    // clocks go forward in between and the offset changes.
    EXPECT_EQ(iso(DateTime(2026, 3, 28, 12, 0, 0, Kind::Local).addDays(1)), "2026-03-29T12:00:00+02:00");
    // Without a kind, the reading counts as local for toUtc() and as UTC for toLocal(): 12:00
    // becomes 10:00 in one direction and 14:00 in the other.
    EXPECT_EQ(iso(DateTime(2026, 7, 1, 12).toUtc()), "2026-07-01T10:00:00Z");
    EXPECT_EQ(iso(DateTime(2026, 7, 1, 12).toLocal()), "2026-07-01T14:00:00+02:00");
}

TEST_F(DateTimeTest, PacksIntoOneNumber)
{
    EXPECT_EQ(DateTime().toPacked(), 0);
    EXPECT_EQ(DateTime::fromPacked(0), DateTime::minimum());

    const qint64 noonUtc = 639'185'040'000'000'000; // 2026-07-01T12:00:00
    ASSERT_EQ(DateTime(2026, 7, 1, 12).ticks(), noonUtc);
    EXPECT_EQ(DateTime(2026, 7, 1, 12).toPacked(), noonUtc);
    // The two highest bits hold the kind and the others the ticks. For a local time these are the
    // ticks in UTC, so 14:00 in Berlin packs the same noon as above, with the top bit set.
    EXPECT_EQ(DateTime(2026, 7, 1, 12, 0, 0, Kind::Utc).toPacked(), noonUtc + (Q_INT64_C(1) << 62));
    const qint64 local = DateTime(2026, 7, 1, 14, 0, 0, Kind::Local).toPacked();
    EXPECT_EQ(local, noonUtc + std::numeric_limits<qint64>::min());
    EXPECT_EQ(iso(DateTime::fromPacked(local)), "2026-07-01T14:00:00+02:00");
    setZone("Asia/Tokyo"); // the player has travelled in the meantime
    EXPECT_EQ(iso(DateTime::fromPacked(local)), "2026-07-01T21:00:00+09:00");

    // In UTC, the first local hours of the calendar are before its start.
    const DateTime first(1, 1, 1, 3, 0, 0, Kind::Local);
    // The zone is still Tokyo, about nine hours ahead, so 03:00 on the first day lies some six
    // hours before tick 0 in UTC.
    EXPECT_LT(first.ticks() - first.utcOffsetMinutes() * Q_INT64_C(600'000'000), 0);
    EXPECT_EQ(DateTime::fromPacked(first.toPacked()), first);

    // The low 62 bits of the first two are all set, about 4.6e18 ticks, while the calendar ends
    // near 3.2e18.
    for (const qint64 hostile :
         {std::numeric_limits<qint64>::max(), Q_INT64_C(-1), Q_INT64_C(1) << 61, std::numeric_limits<qint64>::min()})
        EXPECT_LE(DateTime::fromPacked(hostile), DateTime::maximum());
}

TEST_F(DateTimeTest, CountsThroughTheCalendar)
{
    const DateTime leapDay(2024, 2, 29, 23, 59, 58);
    EXPECT_EQ(leapDay.dayOfWeek(), 4);
    EXPECT_EQ(leapDay.dayOfYear(), 60);
    EXPECT_EQ(leapDay.date(), DateTime(2024, 2, 29));
    EXPECT_EQ(leapDay.addSeconds(2), DateTime(2024, 3, 1));
    // Where the month is too short, its last day is taken: 29 February becomes the 28th, and 31
    // January goes back to 30 November.
    EXPECT_EQ(leapDay.addMonths(12), DateTime(2025, 2, 28, 23, 59, 58));
    EXPECT_EQ(DateTime(2024, 1, 31).addMonths(-2), DateTime(2023, 11, 30));
    EXPECT_EQ(leapDay - leapDay.date(), TimeSpan::fromSeconds(86'398));

    EXPECT_EQ(DateTime::fromUnixSeconds(1'700'000'000), DateTime(2023, 11, 14, 22, 13, 20));
    EXPECT_EQ(DateTime::fromUnixSeconds(1'700'000'000).toUnixSeconds(), 1'700'000'000);
}

TEST_F(DateTimeTest, StaysWithinTheCalendar)
{
    EXPECT_EQ(DateTime::minimum().addDays(-1), DateTime::minimum());
    // So many days don't fit into 64 bits of ticks; the result must stop at the end of the
    // calendar instead of wrapping round.
    EXPECT_EQ(DateTime::maximum().addDays(1e300), DateTime::maximum());
    EXPECT_EQ(DateTime::maximum().addMonths(1), DateTime::maximum());
    EXPECT_EQ(DateTime::minimum().addMonths(-1), DateTime::minimum());
    EXPECT_EQ(DateTime::fromUnixSeconds(std::numeric_limits<qint64>::min()), DateTime::minimum());
    EXPECT_EQ(DateTime::maximum().toLocal(), DateTime::maximum());
    // Zones behind UTC would move the first moment to before the year 1. The second one is a POSIX
    // rule with its own dates for summer time.
    for (const char *zone : {"America/New_York", "EST5EDT,M3.2.0,M11.1.0"}) {
        setZone(zone);
        EXPECT_EQ(DateTime::minimum().toLocal(), DateTime::minimum());
        EXPECT_EQ(DateTime(1, 7, 1, 12, 0, 0, Kind::Utc).toLocal().toUtc(), DateTime(1, 7, 1, 12));
        EXPECT_LE(DateTime::maximum().toLocal(), DateTime::maximum());
    }
}

TEST_F(DateTimeTest, ATravellersZoneIsFoundWithoutARestart)
{
    // With no valid zone set here, the local one comes from TZ.
    device().zone = QTimeZone();
    const QByteArray before = qgetenv("TZ");
    const auto hourIn = [](const char *zone, int hour) {
        qputenv("TZ", zone);
        const DateTime utc(2026, 7, 10, 12, 0, 0, Kind::Utc);
        for (int tenths = 0; tenths < 100 && utc.toLocal().hour() != hour; ++tenths)
            QThread::msleep(100);
        return utc.toLocal().hour();
    };
    EXPECT_EQ(hourIn("Asia/Tokyo", 21), 21);
    EXPECT_EQ(hourIn("/usr/share/zoneinfo/America/New_York", 8), 8);
    EXPECT_EQ(hourIn(":/usr/share/zoneinfo/Asia/Kolkata", 17), 17);
    EXPECT_EQ(hourIn("CET-1CEST,M3.5.0,M10.5.0/3", 14), 14);
    // POSIX counts the offset westwards, so UTC-3 is three hours ahead and noon reads 15:00.
    EXPECT_EQ(hourIn("UTC-3", 15), 15);
    EXPECT_EQ(hourIn("<-05>5", 7), 7);
    // qgetenv() gives a null array for a variable that was not set, which differs from one set to
    // an empty text.
    before.isNull() ? qunsetenv("TZ") : qputenv("TZ", before);
}
