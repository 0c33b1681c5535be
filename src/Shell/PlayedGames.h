#pragma once

namespace Pelmora {

// Totals over all registered modes and all languages, as defined in their ModeRecords.
int finishedClassicGames(); // unlocks event games and the prize wheel
int wordsFoundWithin(int guesses);

} // namespace Pelmora
