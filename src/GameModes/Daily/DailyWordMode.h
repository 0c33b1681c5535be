#pragma once

#include "Core/GameEvents/GameEvents.h"

namespace Pelmora {

// How the daily word is joined to the rest of the game at start-up.
void startSelectedDailyWord(); // of GameManager, in the scene that was just loaded
DailyGameEvents::Data describeDailyGame(const DateTime &date, int addedAttempts);

} // namespace Pelmora
