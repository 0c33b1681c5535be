/*
 * Shows the guesses of a finished game on a large board, with a title, a picture and a share
 * button if the game offers them. Open is meant to be called once on a new view, since it adds its
 * listeners without removing earlier ones. CloseScreen reports the closing and destroys the view.
 */
#include "Classic/Results/BoardZoom.h"

#include "Classic/Results/FinishedBoard.h"
#include "Classic/Results/FinishedGame.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Widgets/Clicks.h"

namespace Pelmora {

void BoardZoom::Open(BaseGameController *controller)
{
    constexpr int FewestRows = 6;
    constexpr int MostInView = 8; // longer games scroll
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
    // Short games are padded with empty rows: 4 guesses give 6 rows, while 12 guesses give 12 rows
    // with 8 in view.
    const int rows = std::max(FewestRows, int(controller->Attempts.size()));
    wordPanel->SetupBoard(rows, controller->Difficulty(), std::min(rows, MostInView));
    wordPanel->EnableScroll(true); // it only scrolls if the rows don't fit
    showGuesses(*wordPanel, controller->Attempts, controller->CorrectWord, controller->Language());
}

void BoardZoom::CloseScreen()
{
    GameEventsManager::Instance()->BoardZoomClose();
    destroy();
}

} // namespace Pelmora
