#include "Classic/Results/BoardZoom.h"

#include "Classic/Results/FinishedBoard.h"
#include "Classic/Results/FinishedGame.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Widgets/Clicks.h"

namespace Pelmora {

void BoardZoom::Open(BaseGameController *controller)
{
    constexpr int BaseRows = 6;
    GameEventsManager::Instance()->BoardZoomOpen();
    AddClickListener(backButton, this, [this] { CloseScreen(); });

    auto *finished = dynamic_cast<FinishedGame *>(controller);
    shareButton->setVisible(finished && finished->CanBeShared());
    if (finished) {
        title = finished->ResultTitle();
        picture = finished->ResultPicture();
        emit titleChanged();
        AddClickListener(shareButton, controller, [finished] { finished->ShareResult(); });
    }
    wordPanel->SetupBoard(std::max(BaseRows, int(controller->Attempts.size())), controller->Difficulty(), BaseRows);
    wordPanel->EnableScroll(true); // it only scrolls if the rows don't fit
    showGuesses(*wordPanel, controller->Attempts, controller->CorrectWord, controller->Language());
}

void BoardZoom::CloseScreen()
{
    GameEventsManager::Instance()->BoardZoomClose();
    destroy();
}

} // namespace Pelmora
