/*
 * Writes the progress of an experienced player straight into the saved data and managers, without
 * playing. The game must be running, since the calls go to its live objects. Pages that were
 * already built may need a new start to show the result, which the callers in the tests do.
 */
#include "Journey/OldHand.h"

#include "Calendar/DailyRewardPerMonth.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Missions/MissionClaims.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"

using namespace Pelmora;

void becomeOldHand(int level)
{
    saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::Finished);
    saved<PlayerStatsDataHandler>().SavePlayerLevel(level);
    // Solves the three days before today and leaves today open, so that there is still a word to
    // play.
    for (int day = 1; day <= 3; ++day)
        saved<DailyDataHandler>().SaveAttemptData(today().addDays(-day), "English", 5, "CRANE", "CRANE", true, true);
    saved<SeltraneDataHandler>().RegisterGameplayTutorialAsCompleted();
    saved<SeltraneDataHandler>().RegisterLandingTutorialAsCompleted();
    saved<TrelluneDataHandler>().SetTutorialAsCompleted();
    saved<TrelluneDataHandler>().SetHelpPopupOpened();
    saved<EndlessDataHandler>().SetCurrentLevel("English", 60); // unlocks the prize wheel
    saved<BattlePassDataHandler>().SetCurrentLevel(8);
    DailyRewardPerMonth::Instance()->AddPoints(100);
    // Completes the missions without claiming them, which leaves rewards to collect.
    for (int mission = 0; mission < 5; ++mission)
        MissionClaims::complete(mission);
    // Gives 1,000 gems and 10 of each other currency on top of the present balance, so a second
    // call would add them again.
    for (const QLatin1String currency : CurrencyIds::All)
        EconomyManager::Instance()->Give({currency, currency == CurrencyIds::GemsKey ? 1'000 : 10}, Category::Cheat);
}
