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
    constexpr int ShownGuesses = 6;
    auto *finished = dynamic_cast<FinishedGame *>(&game);
    wordPanel->SetupBoard(finished ? finished->PreviewRows() : ShownGuesses, game.Difficulty(), ShownGuesses);
    const QStringList guesses = game.Attempts.mid(std::max(qsizetype(0), game.Attempts.size() - ShownGuesses));
    (animated ? revealGuesses : showGuesses)(*wordPanel, guesses, game.CorrectWord);

    shareButton->setVisible(finished && finished->CanBeShared());
    RemoveClickListeners(shareButton);
    if (finished)
        AddClickListener(shareButton, &game, [finished] { finished->ShareResult(); });

    if (!wordPanel->rows.empty()) {
        const auto &rows = wordPanel->rows;
        const auto last = std::clamp(guesses.size(), qsizetype(1), qsizetype(rows.size())) - 1;
        m_played = QRectF(rows[0]->position(),
                          QSizeF(rows[0]->width(), rows[last]->y() - rows[0]->y() + wordPanel->LetterTileSize));
        emit playedChanged();
    }
    RemoveClickListeners(zoomButton);
    AddClickListener(zoomButton, &game, [&game] {
        if (auto *zoom = createView<BoardZoom>(QStringLiteral("Classic/BoardZoom"), &game)) // over everything
            zoom->Open(&game);
    });
}

} // namespace Pelmora
