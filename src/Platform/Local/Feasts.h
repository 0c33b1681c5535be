#pragma once

#include <QDate>

// Holidays that depend on the moon.
namespace Pelmora::Platform::Local {

QDate easterSunday(int year);
QDate dragonBoatDay(int year);

} // namespace Pelmora::Platform::Local
