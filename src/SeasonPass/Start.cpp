/*
 * Creates the manager first, because the screens and the results take a reference to it, and has
 * changed settings clear an ended season.
 */
#include "Engine/Services.h"
#include "SeasonPass/BattlePassManager.h"
#include "SeasonPass/BattlePassScreens.h"
#include "SeasonPass/SeasonResults.h"
#include "Shell/WorldWatch.h"

namespace Pelmora {

void startSeasonPass(Services &services)
{
    auto &pass = services.make<BattlePassManager>();
    services.make<BattlePassScreens>(pass);
    keepUpToDate(&pass, Change::Settings, [&pass] { pass.ForgetEndedSeason(); });
    services.make<SeasonResults>(pass);
}

} // namespace Pelmora
