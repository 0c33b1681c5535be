#pragma once

namespace Pelmora {

// Over all modes that are registered, as each ModeRecord says what it counts; in all languages.
int finishedClassicGames(); // event games and the prize wheel open after a number of them
int wordsFoundWithin(int guesses);

} // namespace Pelmora
