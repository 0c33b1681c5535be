#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/Record.h"

#include <QString>

namespace Pelmora {

// The most lives a player can have, and how long each takes to come back.
struct EnergyConfig
{
    int MaxEnergy = 5;
    int RefillTime = 1200; // seconds
    FIELDS(MaxEnergy, RefillTime)
};

EnergyConfig readEnergyConfig(const QString &json); // the built-in one if `json` is invalid

// The lives that have come back since a refill began. Time already waited for the next one is kept.
struct LivesRefill
{
    int lives = 0;
    DateTime since; // when the next life began to refill; the minimum date: all are there

    bool operator==(const LivesRefill &) const = default;
};
LivesRefill refillLives(int balance, const DateTime &since, const DateTime &now, const EnergyConfig &config);

} // namespace Pelmora
