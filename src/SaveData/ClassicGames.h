#pragma once

namespace Pelmora {

// Finished words of the daily game, the word run and the endless levels, in all languages: event games and the prize
// wheel open after a number of them.
int finishedClassicGames();

} // namespace Pelmora
