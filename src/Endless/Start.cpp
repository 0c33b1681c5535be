/*
 * Makes endless mode known to the GameManager: a record with its scene, button and play counts,
 * and a function that handles changed words in its save data. The functions passed here look up
 * the save data and the language when they are called, not when they are registered.
 */
#include "Endless/EndlessController.h"
#include "Engine/Services.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

void startEndless(Services &)
{
    GameManager &game = *GameManager::Instance();
    game.registerMode({.name = QStringLiteral("Endless"),
                       .scene = QStringLiteral("EndlessScene"),
                       .screen = QStringLiteral("Endless/EndlessScene"),
                       .adKey = QStringLiteral("endless"),
                       .mode = GameMode::Endless,
                       .hintCategory = int(Category::EndlessHints),
                       .start = openClassicScene<EndlessController>,
                       .button = {.text = QStringLiteral("mode_endless"),
                                  .icon = QStringLiteral("Games/endless"),
                                  .lock = QStringLiteral("Endless"),
                                  .note =
                                      [] {
                                          // The level is kept per language and counted from 0, so
                                          // a stored 4 is passed on as 5.
                                          const QString language = GameManager::Instance()->SelectedLanguageName();
                                          return levelTitle(saved<EndlessDataHandler>().GetCurrentLevel(language) + 1);
                                      }},
                       .played = {.games = [] { return saved<EndlessDataHandler>().TotalFinishedGames(); },
                                  .wordsWithin = wordsWithin<EndlessDataHandler>}});
    game.WordRepairs.append({QStringLiteral("Endless"), [](const QString &language) {
                                 return saved<EndlessDataHandler>().HandleChangedWords(language);
                             }});
}

} // namespace Pelmora
