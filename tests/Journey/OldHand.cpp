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
    SaveDataManager &saves = *SaveDataManager::Instance();
    saves.PlayerDataHandler->SetFtueDailyStatus(DailyStatus::Finished);
    saves.PlayerStatsDataHandler->SavePlayerLevel(level);
    for (int day = 1; day <= 3; ++day)
        saves.DailyDataHandler->SaveAttemptData(today().addDays(-day), "English", 5, "CRANE", "CRANE", true, true);
    saves.SeltraneDataHandler->RegisterGameplayTutorialAsCompleted();
    saves.SeltraneDataHandler->RegisterLandingTutorialAsCompleted();
    saves.TrelluneDataHandler->SetTutorialAsCompleted();
    saves.TrelluneDataHandler->SetHelpPopupOpened();
    saves.EndlessDataHandler->SetCurrentLevel("English", 60); // unlocks the prize wheel
    saves.BattlePassDataHandler->SetCurrentLevel(8);
    DailyRewardPerMonth::Instance()->AddPoints(100);
    for (int mission = 0; mission < 5; ++mission)
        MissionClaims::complete(mission);
    for (const QLatin1String currency : CurrencyIds::All)
        EconomyManager::Instance()->Give({currency, currency == CurrencyIds::GemsKey ? 1'000 : 10}, Category::Cheat);
}
