/*
 * Describes endless mode in one record: its scene, ad key, hint category, start function, button
 * and play counts.
 */
#include "Endless/EndlessMode.h"

#include "Economy/Category.h"
#include "Endless/EndlessController.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

const ModeRecord &endlessMode()
{
    // Built on the first call and kept from then on, so callers can hold the reference. The number
    // of games is a function, which asks the save data at each call.
    static const ModeRecord record{
        .name = QStringLiteral("Endless"),
        .scene = QStringLiteral("EndlessScene"),
        .screen = QStringLiteral("Endless/EndlessScene"),
        .adKey = QStringLiteral("endless"),
        .mode = GameMode::Endless,
        .hintCategory = int(Category::EndlessHints),
        .start = openClassicScene<EndlessController>,
        .button = {QStringLiteral("mode_endless"), QStringLiteral("Games/endless"), QStringLiteral("Endless")},
        .played = {.games = [] { return SaveDataManager::Instance()->EndlessDataHandler->TotalFinishedGames(); },
                   .wordsWithin = wordsWithin<&SaveDataManager::EndlessDataHandler>}};
    return record;
}

} // namespace Pelmora
