/*
 * Connects the daily word to the shared managers at startup. It creates the reset manager,
 * registers the mode and its word repair, and supplies the function that describes a daily game.
 * GameManager and GameEventsManager have to exist by then. Later, each opening of an unfinished
 * day runs guideFirstGame, which decides from the saved status whether to guide the player.
 */
#include "Core/GameEvents/GameEventsManager.h"
#include "Daily/DailyFTUE.h"
#include "Daily/DailyWordController.h"
#include "Daily/DailyWordEvents.h"
#include "Daily/DailyWordMode.h"
#include "Daily/ResetLevel/ResetLevelManager.h"
#include "Engine/Services.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

static void guideFirstGame(DailyWordController *game)
{
    PlayerDataHandler &player = saved<PlayerDataHandler>();
    // Players who have already finished a daily game stay at StartCheck and get no guidance. Once
    // set, FirstGame is saved, so reopening the unfinished game brings the guidance back while
    // that status lasts.
    if (player.GetFtueDailyStatus() == DailyStatus::StartCheck && saved<DailyDataHandler>().TotalFinishedGames() == 0)
        player.SetFtueDailyStatus(DailyStatus::FirstGame);
    if (player.GetFtueDailyStatus() != DailyStatus::FirstGame)
        return;
    game->dailyFTUE = new DailyFTUE(game);
    game->dailyFTUE->InitialDip(game->Attempts);
}

void startDaily(Services &services)
{
    services.make<ResetLevelManager>();
    GameManager &game = *GameManager::Instance();
    game.registerMode( // no button of its own: each word length has one
        {.name = QStringLiteral("Daily"),
         .scene = QStringLiteral("DailyWordScene"),
         .screen = QStringLiteral("Daily/DailyWordScene"),
         .adKey = QStringLiteral("daily"),
         .mode = GameMode::Daily,
         .hintCategory = int(Category::DailyHints),
         .start = openClassicScene<DailyWordController>,
         .played = {.games = [] { return saved<DailyDataHandler>().TotalFinishedGames(); },
                    .wordsWithin = wordsWithin<DailyDataHandler>}});
    game.WordRepairs.append({QStringLiteral("Daily"), [](const QString &language) {
                                 return saved<DailyDataHandler>().HandleChangedWords(language);
                             }});
    GameEventsManager::Instance()->ReadDailyGame = describeDailyGame;
    // With the game manager as context, Qt drops the connection when that object is destroyed.
    QObject::connect(&DailyWordEvents::instance(), &DailyWordEvents::OnGamePlayable, &game, guideFirstGame);
}

} // namespace Pelmora
