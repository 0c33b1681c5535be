/*
 * Makes the energy manager and registers the levels as a game mode, mostly as callbacks that the
 * GameManager can ask later. The saved progress, the setting and the energy are therefore read
 * when a callback runs and not once at the start.
 */
#include "Engine/Services.h"
#include "Levels/LevelsSettings.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "Levels/NormalModeController.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

// The levels share the word run's rules for ads and for the price of hints.
void startLevels(Services &services)
{
    // The mayEnter callback below relies on this instance.
    services.make<NormalModeEnergyManager>();
    GameManager::Instance()->registerMode(
        {.name = QStringLiteral("NormalMode"),
         .screen = QStringLiteral("Levels/NormalModeScene"),
         .adKey = QStringLiteral("wordrun"),
         .mode = GameMode::NormalMode,
         .hintCategory = int(Category::WordRunHints),
         .start = openClassicScene<NormalModeController>,
         .button = {.text = QStringLiteral("mode_levels"),
                    .icon = QStringLiteral("Games/levels"),
                    .note = [] { return levelOfRun(saved<NormalModeDataHandler>()); }},
         .isOn = [] { return LevelsSettings::NormalModeEnabled(); },
         .mayEnter =
             [] {
                 // The result answers whether the player may enter now. The callback hands the
                 // energy manager a way to enter the mode on its own.
                 return NormalModeEnergyManager::Instance()->CheckEnergy(
                     [] { GameManager::Instance()->EnterMode(QStringLiteral("NormalMode")); });
             },
         .played = {.games = [] { return saved<NormalModeDataHandler>().GetTotalWordsCompleted(); },
                    .opensFeatures = false}});
}

} // namespace Pelmora
