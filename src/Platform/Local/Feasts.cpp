#include "Platform/Local/Feasts.h"

#include <QtMath>

namespace Pelmora::Platform::Local {

namespace {

// All times here are Julian days.
constexpr double FirstNewMoon = 2451550.09766; // in the year 2000, like the solstice
constexpr double FirstJuneSolstice = 2451716.56767;
constexpr double DaysOfMoon = 29.530588861;
constexpr double DaysOfYear = 365.24162603;

// Accurate to a few minutes, because the orbits are not circular.
double newMoon(int number)
{
    const double sun = qDegreesToRadians(2.5534 + 29.1053567 * number);
    const double moon = qDegreesToRadians(201.5643 + 385.81693528 * number);
    const double node = qDegreesToRadians(160.7108 + 390.67050284 * number);
    return FirstNewMoon + DaysOfMoon * number - 0.4072 * qSin(moon) + 0.17241 * qSin(sun) + 0.01608 * qSin(2 * moon) +
           0.01039 * qSin(2 * node) + 0.00739 * qSin(moon - sun) - 0.00514 * qSin(moon + sun);
}

QDate dayInChina(double time)
{
    return QDate::fromJulianDay(qFloor(time + 0.5 + 8.0 / 24));
}

} // namespace

// The Sunday after the first full moon of spring, by the rules of the church.
QDate easterSunday(int year)
{
    const int century = year / 100, inCycle = year % 19;
    int days = (19 * inCycle + 15 + century - century / 4 - (8 * century + 13) / 25) % 30;
    if (days == 29 || (days == 28 && inCycle > 10))
        --days;
    const QDate fullMoon = QDate(year, 3, 21).addDays(days);
    return fullMoon.addDays(7 - fullMoon.dayOfWeek() % 7);
}

// The fifth day of the Chinese month that contains the June solstice.
QDate dragonBoatDay(int year)
{
    const double solstice = FirstJuneSolstice + DaysOfYear * (year - 2000);
    int number = qCeil((solstice - FirstNewMoon) / DaysOfMoon);
    while (dayInChina(newMoon(number)) > dayInChina(solstice))
        --number;
    return dayInChina(newMoon(number)).addDays(4);
}

} // namespace Pelmora::Platform::Local
