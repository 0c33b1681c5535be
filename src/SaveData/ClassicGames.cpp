#include "SaveData/ClassicGames.h"

#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"

namespace Pelmora {

int finishedClassicGames()
{
    const SaveDataManager &saves = *SaveDataManager::Instance();
    return saves.DailyDataHandler->TotalFinishedGames() + saves.WordRunDataHandler->GetTotalWordsCompleted() +
           saves.EndlessDataHandler->TotalFinishedGames();
}

} // namespace Pelmora
