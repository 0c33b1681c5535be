/*
 * Connects the button to its action, replacing earlier listeners so that a repeated Initialize
 * doesn't make one tap act twice.
 */
#include "Classic/Results/EndGameButton.h"

#include "Classic/Results/EndGameScreen.h"
#include "Core/Widgets/Clicks.h"

namespace Pelmora {

void EndGameButton::Initialize(EndGameScreen *endGameScreen)
{
    Controller = endGameScreen;
    RemoveClickListeners(button);
    AddClickListener(button, this, [this] { HandleButtonClicked(); });
}

} // namespace Pelmora
