#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

namespace Pelmora::Trellune {

// Lives that came back by themselves.
struct Regeneration
{
    int lives = 0;
    DateTime stamp; // from which the next one is counted; the minimum date: none is coming
};

// One life for each full period since the stamp, up to the cap. Periods of 0 or less bring none.
Regeneration regenerate(const DateTime &stamp, const DateTime &now, int balance, int cap, int secondsPerLife);

} // namespace Pelmora::Trellune
