#include "SeasonPass/Start.h"

#include "SeasonPass/BattlePassManager.h"
#include "SeasonPass/BattlePassScreens.h"
#include "SeasonPass/SeasonResults.h"
#include "Shell/GlobalTimerManager.h"

namespace Pelmora {

void startSeasonPass(Services &services)
{
    auto &pass = services.make<BattlePassManager>();
    services.make<BattlePassScreens>(pass);
    GlobalTimerManager::Instance()->Subscribe(60, &pass, &BattlePassManager::ForgetEndedSeason, true);
    services.make<SeasonResults>(pass);
}

} // namespace Pelmora
