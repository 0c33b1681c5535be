#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

#include <QList>
#include <QObject>

namespace Pelmora {

struct DailyLevelData;

// One cell of the month.
class CalendarDay
{
    Q_GADGET
    Q_PROPERTY(int day MEMBER day) // 0: none
    Q_PROPERTY(DayState state MEMBER state)
    Q_PROPERTY(bool showsLock MEMBER showsLock)
    Q_PROPERTY(bool enabled MEMBER enabled) // false for future days

public:
    enum class DayState { Default, InProgress, Won, Lost };
    Q_ENUM(DayState)

    int day = 0;
    DayState state = DayState::Default;
    bool locked = false;
    bool showsLock = false;
    bool enabled = false;
};

CalendarDay::DayState dayState(const DailyLevelData *saved); // null: not opened yet

int daysInMonth(int year, int month);
// The days of a month as cells of whole weeks, starting on Sunday.
QList<CalendarDay> monthCells(int year, int month, const std::function<CalendarDay(const DateTime &date)> &describe);

// The premium season pass opens all days of the month in which it was bought.
bool isOpenWithPass(const DateTime &date);

// The price of a past day, which rises with its age.
int calculateGemCost(const DateTime &date, const DateTime &today);

// Dates in the player's language.
QString monthTitle(int year, int month);
QString dayTitle(const DateTime &date);
QString dateTitle(const DateTime &date); // with the year

} // namespace Pelmora
