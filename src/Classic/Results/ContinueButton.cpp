#include "Classic/Results/ContinueButton.h"

#include "Classic/Results/FinishedGame.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Widgets/Clicks.h"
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

void ContinueButton::Initialize(EndGameScreen *endGameScreen)
{
    EndGameButton::Initialize(endGameScreen);
    RemoveClickListeners(button);
    AddClickListener(button, this, [] {
        if (FinishedGame *game = finishedGame())
            game->ShowInterAndContinue();
    });
}

} // namespace Pelmora
