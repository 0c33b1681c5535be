/*
 * Spells the answer of a lost game in green-light fashion, one tile per letter, either letter by
 * letter or all at once. UpdateWidgetUi uses the game without checking for it, so
 * ShouldInstantiate must have returned true before.
 */
#include "Classic/Results/CorrectWordWidget.h"

#include "Classic/ClassicSettings.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Widgets/Celebration.h"
#include "Engine/Scenes.h"

namespace Pelmora {

bool CorrectWordWidget::ShouldInstantiate()
{
    const auto *game = Scenes::instance().find<BaseGameController>();
    if (!game)
        return false;
    // A lost daily word stays hidden while resetting is enabled, because the answer would spoil
    // another try. Losses in other modes are shown either way.
    if (!game->DidPlayerWin && (!ClassicSettings::ResetEnabled() || game->CurrentGameMode != GameMode::Daily))
        return true;
    DebugUtils::Log(QStringLiteral("Reset is enabled or player was victorious. Don't show correct word widget."));
    return false;
}

Task<> CorrectWordWidget::UpdateWidgetUi(bool animated)
{
    constexpr double SecondsBetweenLetters = 0.15;
    const QString word = Scenes::instance().find<BaseGameController>()->CorrectWord;
    wordPanel->SetupBoard(1, int(word.size()), 1);
    // When animated, the base class goes first and the letters follow, with a pause after each:
    // five letters take 0.75 seconds. Otherwise the letters are in place before the base class
    // runs.
    if (animated)
        co_await EndGameWidget::UpdateWidgetUi(true);
    for (int i = 0; i < word.size(); ++i) {
        LetterTileController *tile = wordPanel->rows[0]->letterTiles[i];
        if (!animated) {
            tile->showAtOnce(word.mid(i, 1), LetterCheck::RightPlace, {});
            continue;
        }
        tile->SetLetter(word.mid(i, 1), false);
        tile->SetTileColor(LetterCheck::RightPlace);
        co_await Celebration::pause(SecondsBetweenLetters);
    }
    if (!animated)
        co_await EndGameWidget::UpdateWidgetUi(false);
}

} // namespace Pelmora
