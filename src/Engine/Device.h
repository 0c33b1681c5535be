#pragma once

#include "Engine/DateTime.h"

#include <QTimeZone>

#include <functional>
#include <random>

namespace Engine {

// The device's clock, time zone and random numbers. Everything reads them from here, so that tests can replace them.
struct Device
{
    std::function<DateTime()> utcClock; // empty: the system's clock
    QTimeZone zone;                     // invalid: the system's zone
    std::mt19937 random{std::random_device{}()};
    QString uniqueId; // stable until the system is reinstalled; set at start-up
};

Device &device();

DateTime utcNow();
DateTime localNow();
DateTime today(); // local midnight
const QTimeZone &localZone();

int randomInt(int lowest, int endExclusive); // returns `lowest` if the range is empty
double randomUnit();                         // 0 <= x < 1

} // namespace Engine
