#include "Levels/Start.h"

#include "Levels/LevelsSettings.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "Levels/NormalMode.h"
#include "Shell/GameManager.h"

namespace Pelmora {

void startLevels(Services &services)
{
    if (!LevelsSettings::NormalModeEnabled())
        return;
    services.make<NormalModeEnergyManager>();
    GameManager::Instance()->registerMode(normalMode());
}

} // namespace Pelmora
