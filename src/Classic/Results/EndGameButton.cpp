#include "Classic/Results/EndGameButton.h"

#include "Classic/Results/EndGameScreen.h"

namespace Pelmora {

void EndGameButton::Initialize(EndGameScreen *endGameScreen)
{
    Controller = endGameScreen;
}

} // namespace Pelmora
