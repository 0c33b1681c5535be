/*
 * Describes the levels as a game mode: its names, scene and button, and the functions that tell
 * whether it is on, may be entered and how much was played.
 */
#include "Levels/NormalMode.h"

#include "Economy/Category.h"
#include "Levels/LevelsSettings.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "Levels/NormalModeController.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

// It shares the rules of the word run for ads and for the price of hints.
const ModeRecord &normalMode()
{
    // Built on the first call and kept, so references to it stay valid. The lambdas look up
    // settings, lives and progress anew each time they are called. `mayEnter` passes no callback,
    // so getting a life in the offer doesn't enter the mode by itself.
    static const ModeRecord record{
        .name = QStringLiteral("NormalMode"),
        .scene = QStringLiteral("NormalMode"),
        .screen = QStringLiteral("Levels/NormalModeScene"),
        .adKey = QStringLiteral("wordrun"),
        .mode = GameMode::NormalMode,
        .hintCategory = int(Category::WordRunHints),
        .start = openClassicScene<NormalModeController>,
        .button = {QStringLiteral("mode_levels"), QStringLiteral("Games/levels"), {}},
        .isOn = [] { return LevelsSettings::NormalModeEnabled(); },
        .mayEnter = [] { return NormalModeEnergyManager::Instance()->CheckEnergy(); },
        .played = {.games = [] { return SaveDataManager::Instance()->NormalModeDataHandler->GetTotalWordsCompleted(); },
                   .opensFeatures = false}};
    return record;
}

} // namespace Pelmora
