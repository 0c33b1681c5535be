#include "Shell/PlayedGames.h"

#include "Shell/GameManager.h"

#include <algorithm>

namespace Pelmora {

int finishedClassicGames()
{
    int games = 0;
    for (const ModeRecord &mode : GameManager::Instance()->modes())
        games += mode.played.games && mode.played.opensFeatures ? mode.played.games() : 0;
    return games;
}

int wordsFoundWithin(int guesses)
{
    int words = 0;
    for (const ModeRecord &mode : GameManager::Instance()->modes())
        words += mode.played.wordsWithin ? mode.played.wordsWithin(guesses) : 0;
    return words;
}

} // namespace Pelmora
