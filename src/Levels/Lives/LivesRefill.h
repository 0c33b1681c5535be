#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/Record.h"

#include <QString>

namespace Pelmora {

// How many lives there are, and how long each takes to come back.
struct EnergyConfig
{
    int MaxEnergy = 5;
    int RefillTime = 1200; // seconds
    FIELDS(MaxEnergy, RefillTime)
};

EnergyConfig readEnergyConfig(const QString &json); // the built-in one when it cannot be used

// What has come back since a life began to. What was waited towards the next one counts on.
struct LivesRefill
{
    int lives = 0;
    DateTime since; // when the next one begins to; the minimum date: all are there

    bool operator==(const LivesRefill &) const = default;
};
LivesRefill refillLives(int balance, const DateTime &since, const DateTime &now, const EnergyConfig &config);

} // namespace Pelmora
