/*
 * Checks how durations and dates become text and back, which dates fall in the current week, and
 * what the log helpers write. The language, the default locale, the device's clock and the log
 * listener are shared by the whole process, so a test that changes one of them sets it again
 * before it ends.
 */
#include "Core/Text/DateChecker.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Text/FormatUtils.h"
#include "Core/Text/Utilities.h"
#include "Core/Text/Utils.h"
#include "Engine/Device.h"
#include "Engine/Log.h"
#include "Engine/Texts.h"

#include <gtest/gtest.h>

#include <QLocale>

using namespace Pelmora;

TEST(Text, RemainingTime)
{
    struct Case
    {
        double seconds;
        const char *remaining;
        const char *left;
    };
    constexpr double Minute = 60, Hour = 3600, Day = 86400;
    // At most two units are shown and the rest is cut off, not rounded: 7 days less a minute gives
    // 6D:23H. The first text stops at days, so 17 days stay 17D:0H; the second goes on to weeks,
    // and 2 * 7 + 3 gives 2w 3d.
    for (const Case &each : std::initializer_list<Case>{
             {-5, "", "0m 0s"},
             {0, "", "0m 0s"},
             {59.9, "59S", "0m 59s"},
             {61, "1M:1S", "1m 1s"},
             {Hour, "1H:0M", "1h 0m"},
             {Day - 1, "23H:59M", "23h 59m"},
             {Day + 2 * Hour, "1D:2H", "1d 2h"},
             {7 * Day - Minute, "6D:23H", "6d 23h"},
             {17 * Day, "17D:0H", "2w 3d"},
         }) {
        const TimeSpan span = TimeSpan::fromSeconds(each.seconds);
        EXPECT_EQ(Pelmora::Utilities::GetRemainingDurationText(span), each.remaining) << each.seconds;
        EXPECT_EQ(FormatUtils::GetFormattedTimeLeft(span), each.left) << each.seconds;
    }

    Texts::instance().setLanguage(QStringLiteral("FR"));
    EXPECT_EQ(FormatUtils::GetFormattedTimeLeft(TimeSpan::fromDays(8)), "1sem 1j");
    Texts::instance().setLanguage(QStringLiteral("JA"));
    EXPECT_EQ(FormatUtils::GetFormattedTimeLeft(TimeSpan::fromSeconds(5 * Hour + 12 * Minute)), u"5時間 12分");
    Texts::instance().setLanguage(QStringLiteral("EN"));
}

TEST(Text, DayKeys)
{
    EXPECT_EQ(Utils::GetFormattedDateFromDateTime(DateTime(2026, 3, 9, 23, 59), false), "20260309");
    EXPECT_EQ(Utils::GetFormattedDateFromDateTime(DateTime(2026, 3, 9), true), "2026-03-09");
    EXPECT_EQ(Utils::GetDateTimeFromFormattedDate("20240229"), DateTime(2024, 2, 29));
    // 2023 has no 29 February, the form with dashes is not read back, and nine digits are refused
    // rather than cut to eight.
    for (const char *broken : {"", "20230229", "2024-02-29", "202402291", "today"})
        EXPECT_FALSE(Utils::GetDateTimeFromFormattedDate(broken)) << broken;
}

TEST(Text, CurrentWeekFollowsTheRegionAlsoAtNewYear)
{
    // Today is Tuesday, 10 March 2026, as set by the tests' clock.
    struct Case
    {
        QLocale region;
        DateTime date;
        bool inWeek;
    };
    const QLocale germany(QLocale::German, QLocale::Germany), america(QLocale::English, QLocale::UnitedStates);
    const QLocale before;
    // Around Tuesday the 10th, a German week runs from Monday the 9th to Sunday the 15th, an
    // American one from Sunday the 8th to Saturday the 14th. 11 March 2025 is also in week 11, so
    // the year must count too.
    for (const Case &each :
         {Case{germany, DateTime(2026, 3, 9), true}, Case{germany, DateTime(2026, 3, 8, 23, 59), false},
          Case{germany, DateTime(2026, 3, 15, 23, 59), true}, Case{america, DateTime(2026, 3, 8), true},
          Case{america, DateTime(2026, 3, 15), false}, Case{germany, DateTime(2025, 3, 11), false}}) {
        QLocale::setDefault(each.region);
        EXPECT_EQ(DateChecker::IsInCurrentWeek(each.date), each.inWeek) << each.date.toIso().toStdString();
        EXPECT_EQ(DateChecker::IsDataSuitable(DataDuration::Weekly, each.date), each.inWeek);
    }
    const auto clock = device().utcClock;
    device().utcClock = [] { return DateTime(2026, 1, 1, 12, 0, 0, DateTime::Kind::Utc); };
    // 1 January 2026 is a Thursday, so its week takes in the last days of 2025. Comparing years
    // would refuse this date; comparing week numbers alone would accept 1 January 2025.
    EXPECT_TRUE(DateChecker::IsInCurrentWeek(DateTime(2025, 12, 31)));
    EXPECT_FALSE(DateChecker::IsInCurrentWeek(DateTime(2025, 1, 1)));
    device().utcClock = clock;
    QLocale::setDefault(before);

    EXPECT_TRUE(DateChecker::IsDataSuitable(DataDuration::AllTime, DateTime()));
    EXPECT_FALSE(DateChecker::IsDataSuitable(DataDuration::Daily, localNow()));
}

TEST(Text, LogLines)
{
    QStringList lines;
    setLogListener([&](LogLevel, const QString &line) { lines.append(line); });
    DebugUtils::Log("balance read", "Economy");
    try {
        try {
            throw std::runtime_error("disk full");
        } catch (...) {
            std::throw_with_nested(std::runtime_error("not saved"));
        }
    } catch (const std::exception &exception) {
        DebugUtils::LogException(exception);
    }
    // The listener writes to a local list, so it must go before the list does.
    setLogListener({});
    EXPECT_EQ(lines, QStringList({"[ECONOMY] balance read", "not saved (caused by: disk full)"}));
}
