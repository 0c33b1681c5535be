#include "Daily/Start.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Daily/DailyWordMode.h"
#include "Daily/ResetLevel/ResetLevelManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

void startDaily(Services &services)
{
    services.make<ResetLevelManager>();
    GameManager &game = *GameManager::Instance();
    game.registerMode(dailyMode());
    game.WordRepairs.append({QStringLiteral("Daily"), [](const QString &language) {
                                 return SaveDataManager::Instance()->DailyDataHandler->HandleChangedWords(language);
                             }});
    GameEventsManager::Instance()->ReadDailyGame = describeDailyGame;
}

} // namespace Pelmora
