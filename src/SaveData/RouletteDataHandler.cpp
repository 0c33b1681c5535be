#include "SaveData/RouletteDataHandler.h"

#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

void RouletteDataHandler::UpdateNextReset(const DateTime &nextReset, int configId)
{
    const auto data = edit();
    data->nextReset = nextReset;
    data->configId = configId;
}

void RouletteDataHandler::ResetData(const DateTime &nextReset, int configId)
{
    *edit() = {.nextReset = nextReset, .configId = configId};
}

void RouletteDataHandler::RegisterAfterResetRouletteOpen()
{
    const SaveDataManager *manager = SaveDataManager::Instance();
    const bool isFirstSession =
        manager && manager->PlayerDataHandler && manager->PlayerDataHandler->IsFirstGameSession();
    if (!isFirstSession && !WasRouletteOpenAfterReset())
        edit()->openedAfterReset = true;
}

} // namespace Pelmora
