#pragma once

#include <QDate>

// Feasts that follow the moon.
namespace Pelmora::Platform::Local {

QDate easterSunday(int year);
QDate dragonBoatDay(int year);

} // namespace Pelmora::Platform::Local
