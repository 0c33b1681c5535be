/*
 * Fills the small board on the results with the latest guesses and connects its share and zoom
 * buttons. The board is set up before the base class continues with the update, and the size of
 * the played part is published last, once the rows exist.
 */
#include "Classic/Results/BoardPreviewWidget.h"

#include "Classic/Results/BoardZoom.h"
#include "Classic/Results/FinishedBoard.h"
#include "Classic/Results/FinishedGame.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Widgets/Clicks.h"
#include "Engine/Scenes.h"

namespace Pelmora {

Task<> BoardPreviewWidget::UpdateWidgetUi(bool animated)
{
    if (auto *game = Scenes::instance().find<BaseGameController>())
        showBoard(*game, animated);
    co_await EndGameWidget::UpdateWidgetUi(animated);
}

void BoardPreviewWidget::showBoard(BaseGameController &game, bool animated)
{
    m_screenHeight = game.height();
    emit opened();
    constexpr int UsualRows = 6;
    auto *finished = dynamic_cast<FinishedGame *>(&game);
    constexpr int MostRows = 7; // more would be too small to read; the enlarged board has them all
    const int rows = std::min(finished ? finished->PreviewRows() : UsualRows, MostRows);
    wordPanel->SetupBoard(rows, game.Difficulty(), rows);
    // Keeps the latest guesses if there are more than rows: with 7 rows and 10 guesses it starts
    // at index 3, with 4 guesses at index 0.
    const QStringList guesses = game.Attempts.mid(std::max(qsizetype(0), game.Attempts.size() - rows));
    if (animated)
        revealGuesses(*wordPanel, guesses, game.CorrectWord);
    else
        showGuesses(*wordPanel, guesses, game.CorrectWord);

    shareButton->setVisible(finished && finished->CanBeShared());
    // Old listeners go first, otherwise a second update would make one tap share twice.
    RemoveClickListeners(shareButton);
    if (finished)
        AddClickListener(shareButton, &game, [finished] { finished->ShareResult(); });

    if (!wordPanel->rows.empty()) {
        const auto &shown = wordPanel->rows;
        // At least one row counts as played, even without guesses, and never more than the board
        // has. Three guesses give index 2.
        const auto last = std::clamp(guesses.size(), qsizetype(1), qsizetype(shown.size())) - 1;
        m_played = QRectF(shown[0]->position(),
                          QSizeF(shown[0]->width(), shown[last]->y() - shown[0]->y() + wordPanel->LetterTileSize));
        emit playedChanged();
    }
    RemoveClickListeners(zoomButton);
    // The zoom becomes a child of the game, which is where EndGameScreen looks for it when the
    // back key is pressed.
    AddClickListener(zoomButton, &game, [&game] {
        if (auto *zoom = createView<BoardZoom>(QStringLiteral("Classic/BoardZoom"), &game)) // over everything
            zoom->Open(&game);
    });
}

} // namespace Pelmora
