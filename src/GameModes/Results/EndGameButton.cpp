/*
 * Remembers the results screen in Controller for the button's later use.
 */
#include "GameModes/Results/EndGameButton.h"

#include "GameModes/Results/EndGameScreen.h"

namespace Pelmora {

void EndGameButton::Initialize(EndGameScreen *endGameScreen)
{
    Controller = endGameScreen;
}

} // namespace Pelmora
