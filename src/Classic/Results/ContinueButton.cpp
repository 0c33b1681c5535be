/*
 * Offers the next level only if the game in the scene has results and says that it may continue.
 * The game is looked up again on the tap, so no pointer to it is kept.
 */
#include "Classic/Results/ContinueButton.h"

#include "Classic/Results/FinishedGame.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Engine/Scenes.h"

namespace Pelmora {

static FinishedGame *finishedGame()
{
    return dynamic_cast<FinishedGame *>(Scenes::instance().find<BaseGameController>());
}

bool ContinueButton::ShouldInstantiate()
{
    const FinishedGame *game = finishedGame();
    return game && game->MayContinue();
}

void ContinueButton::HandleButtonClicked()
{
    if (FinishedGame *game = finishedGame())
        game->ShowInterAndContinue();
}

} // namespace Pelmora
