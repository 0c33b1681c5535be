/*
 * Holds the calendar's rules as free functions without state of their own: how a saved game
 * becomes the state of a day, how a month is laid out in weeks, what a past day costs and how
 * dates are written.
 */
#include "Calendar/CalendarMonth.h"

#include "Calendar/CalendarSettings.h"
#include "Engine/Texts.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyData.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/SeasonPassSettings.h"

#include <QLocale>

namespace Pelmora {

CalendarDay::DayState dayState(const DailyLevelData *saved)
{
    using State = CalendarDay::DayState;
    // A record without any attempt or revealed hint counts as a day that was never opened.
    if (!saved ||
        (saved->attempts.isEmpty() && saved->revealedIndexes.isEmpty() && saved->revealedKeyboardLabels.isEmpty()))
        return State::Default;
    if (saved->didWin)
        return State::Won;
    constexpr int UsualRows = 6; // for saves from before rows were recorded
    // With 6 attempts and no recorded maximum, 6 < 6 is false and the day is lost; with a maximum
    // of 8 it is still in progress.
    return saved->attempts.size() < (saved->maxAttempts ? saved->maxAttempts : UsualRows) ? State::InProgress
                                                                                          : State::Lost;
}

int daysInMonth(int year, int month)
{
    return QDate(year, month, 1).daysInMonth();
}

QList<CalendarDay> monthCells(int year, int month, const std::function<CalendarDay(const DateTime &date)> &describe)
{
    constexpr int DaysOfWeek = 7;
    // Begins with one empty cell for each weekday before the 1st. A month of 31 days that starts
    // on a Wednesday has 3 + 31 = 34 cells, and the loop at the end adds one to make 35.
    QList<CalendarDay> cells(DateTime(year, month, 1).dayOfWeek());
    for (int day = 1; day <= daysInMonth(year, month); ++day)
        cells.append(describe(DateTime(year, month, day)));
    while (cells.size() % DaysOfWeek != 0)
        cells.append(CalendarDay());
    return cells;
}

bool isOpenWithPass(const DateTime &date)
{
    const BattlePassDataHandler &pass = saved<BattlePassDataHandler>();
    const DateTime bought = pass.GetPurchasedDate();
    return SeasonPassSettings::BattlePassEnabled() && pass.IsPremium() && bought.year() == date.year() &&
           bought.month() == date.month();
}

int calculateGemCost(const DateTime &date, const DateTime &today)
{
    // The month is compared before the age, so on the 1st even yesterday has the price of another
    // month.
    if (date.year() != today.year() || date.month() != today.month())
        return CalendarSettings::DailyLevelUnlockOtherMonth();
    // On the 20th, the 13th is 7 days old and still has the lower price; the 12th is 8 days old
    // and has the higher one.
    return today.day() - date.day() > 7 ? CalendarSettings::DailyLevelUnlockBeforeSevenDays()
                                        : CalendarSettings::DailyLevelUnlockSevenDays();
}

QString monthTitle(int year, int month)
{
    // Some languages use another form of the month's name when no day stands beside it; dayTitle()
    // needs the form that goes with a day.
    QString name = QLocale(Texts::instance().languageId().toLower()).standaloneMonthName(month);
    name.replace(0, 1, name.left(1).toUpper());
    return text(QStringLiteral("calendar_month")).replace("%year%", QString::number(year)).replace("%month%", name);
}

QString dayTitle(const DateTime &date)
{
    const QLocale locale(Texts::instance().languageId().toLower());
    return fill(text(QStringLiteral("calendar_day")), "day", date.day())
        .replace("%month%", locale.monthName(date.month()));
}

QString dateTitle(const DateTime &date)
{
    return text(QStringLiteral("calendar_date"))
        .replace("%date%", dayTitle(date))
        .replace("%year%", QString::number(date.year()));
}

} // namespace Pelmora
