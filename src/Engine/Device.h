#pragma once

#include "Engine/DateTime.h"

#include <QTimeZone>

#include <functional>
#include <random>

namespace Engine {

// What the game takes from the device it runs on. Nothing else reads a clock, a zone or chance, so that a test can
// put its own in place.
struct Device
{
    std::function<DateTime()> utcClock; // empty: the system's
    QTimeZone zone;                     // invalid: the system's
    std::mt19937 random{std::random_device{}()};
    QString uniqueId; // stable for one installation of the system; filled at start-up
};

Device &device();

DateTime utcNow();
DateTime localNow();
DateTime today(); // local midnight
const QTimeZone &localZone();

int randomInt(int lowest, int endExclusive); // lowest when the range is empty
double randomUnit();                         // 0 <= x < 1

} // namespace Engine
