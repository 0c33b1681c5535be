#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

namespace Pelmora::Trellune {

// Lives that have regenerated.
struct Regeneration
{
    int lives = 0;
    DateTime stamp; // when the next life started to regenerate; the minimum date if none does
};

// Adds one life for each full period since the stamp, up to the cap. Without a positive period, none regenerate.
Regeneration regenerate(const DateTime &stamp, const DateTime &now, int balance, int cap, int secondsPerLife);

} // namespace Pelmora::Trellune
