#include "SeasonPass/Start.h"

#include "Core/GameEvents/GameResults.h"
#include "SeasonPass/BattlePassManager.h"
#include "SeasonPass/BattlePassScreens.h"
#include "Shell/GlobalTimerManager.h"

namespace Pelmora {

void startSeasonPass(Services &services)
{
    auto &pass = services.make<BattlePassManager>();
    services.make<BattlePassScreens>(pass);
    GlobalTimerManager::Instance()->Subscribe(60, &pass, &BattlePassManager::ForgetEndedSeason, true);
    GameResults::instance().listen(ResultListener::SeasonPass, &pass, [&](const GameResult &result) {
        if (result.didWin)
            pass.OnLevelComplete(GameModes::BaseGameModes, result.attempts - 1);
    });
}

} // namespace Pelmora
