/*
 * Shows the end of a finished game as a small board with buttons to share and enlarge it.
 * UpdateWidgetUi() fills the board first, then awaits the base class and sets Loaded last.
 */
#include "GameModes/Results/BoardPreviewWidget.h"

#include "Core/GameLogic/BaseGameController.h"
#include "Core/Widgets/Clicks.h"
#include "Engine/Scenes.h"
#include "GameModes/Results/BoardZoom.h"
#include "GameModes/Results/FinishedBoard.h"
#include "GameModes/Results/FinishedGame.h"

namespace Pelmora {

Task<> BoardPreviewWidget::UpdateWidgetUi(bool animated)
{
    if (auto *game = Scenes::instance().find<BaseGameController>())
        showBoard(*game, animated);
    co_await EndGameWidget::UpdateWidgetUi(animated);
    Loaded = true;
}

void BoardPreviewWidget::showBoard(BaseGameController &game, bool animated)
{
    constexpr int ShownGuesses = 6;
    auto *finished = dynamic_cast<FinishedGame *>(&game);
    wordPanel->SetupBoard(finished ? finished->PreviewRows() : ShownGuesses, game.Difficulty(), ShownGuesses);
    // Keeps the last six guesses: of 8, it skips 8 - 6 = 2; with 4, the negative start is raised
    // to 0 and all are shown.
    const QStringList guesses = game.Attempts.mid(std::max(qsizetype(0), game.Attempts.size() - ShownGuesses));
    (animated ? revealGuesses : showGuesses)(*wordPanel, guesses, game.CorrectWord);

    // Games that are no FinishedGame cannot share, so the button is hidden.
    shareButton->setVisible(finished);
    RemoveClickListeners(shareButton);
    if (finished)
        AddClickListener(shareButton, &game, [finished] { finished->ShareResult(); });

    if (!wordPanel->rows.empty())
        zoomButton->setWidth(wordPanel->rows[0]->width());
    // Without this, a second update would make one click open two views.
    RemoveClickListeners(zoomButton);
    AddClickListener(zoomButton, &game, [&game] {
        if (auto *zoom = createView<BoardZoom>(QStringLiteral("GameModes/BoardZoom"), &game)) // over everything
            zoom->Open(&game);
    });
}

} // namespace Pelmora
