#include "Boot/Sources.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Hints/HintsSources.h"
#include "Core/Lookups/WorldIQ.h"
#include "Core/Text/Utils.h"
#include "DailyMissions/DailyMissionsManager.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Scenes.h"
#include "GameModes/Daily/DailyWordMode.h"
#include "MainMenu/MainMenuController.h"
#include "MainMenu/UniversalPopupManager.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShellSources.h"

namespace Pelmora {

void registerScenes()
{
    Scenes &scenes = Scenes::instance();
    scenes.registerScene(QStringLiteral("Boot"), QStringLiteral("Boot/BootScene"));
    scenes.registerScene(QStringLiteral("MainMenuScene"), QStringLiteral("MainMenu/MainMenuScene"));
    scenes.registerScene(QStringLiteral("DailyWordScene"), QStringLiteral("GameModes/DailyWordScene"));

    GameManager &game = *GameManager::Instance();
    game.registerMode(QStringLiteral("Daily"), QStringLiteral("DailyWordScene"), QStringLiteral("daily"),
                      startSelectedDailyWord);
}

void connectPopups()
{
    GameManager &game = *GameManager::Instance();
    QObject::connect(&game, &GameManager::ShowNoConnectionPopup, &game, UniversalPopupManager::ShowNoConnectionPopup);
    QObject::connect(&game, &GameManager::ShowErrorPopup, &game, UniversalPopupManager::ShowErrorPopup);
    QObject::connect(&game, &GameManager::OpenLeaveApplicationPopup, &game,
                     UniversalPopupManager::OpenLeaveApplicationPopup);
    economySources().showMissingGems = UniversalPopupManager::EnableMissingDiamondInfoPopup;
}

void connectSaves()
{
    SaveDataManager &saves = *SaveDataManager::Instance();
    PlayerDataHandler &player = *saves.PlayerDataHandler;
    DailyDataHandler &daily = *saves.DailyDataHandler;

    ShellSources &shell = shellSources();
    shell.saveLanguage = [&](const QString &language) { player.SetLanguage(language); };
    shell.hapticsEnabled = [&] { return player.GetHapticsEnabled(); };
    shell.saveHapticsEnabled = [&](bool on) { player.SetHapticsEnabled(on); };
    shell.mayAttribute = [&] { return !player.GetConsentRequestStatus() || player.GetConsentStatus(); };
    shell.isFirstDay = [&] { return player.GetFirstSessionDateTime().date() == today(); };
    shell.openMainMenu = [](const MainMenuVisit &visit) { MainMenuController::Instance()->OpenMainMenu(visit); };
    shell.repairDailyWords = [&](const QString &language) { daily.HandleChangedWords(language); };
    shell.repairEndlessWords = [&](const QString &language) { saves.EndlessDataHandler->HandleChangedWords(language); };

    GameEventsManager::Instance()->ReadDailyGame = describeDailyGame;
    BaseGameController::CountFirstDayWord = [&] {
        if (shellSources().isFirstDay())
            player.IncrementDayZeroWordsCompleted();
    };

    HintsSources &hints = HintsSources::instance();
    hints.KeepUsageIn(*saves.HintsDataHandler);
    hints.FreeHintsPerDay = [] { return RemoteConfigManager::FreeHintsPerDay(); };
    hints.KeyboardCorrectLettersHintEnabled = [] { return RemoteConfigManager::KeyboardCorrectLettersHintEnabled(); };
    hints.IsRewardedReady = [] { return AdManager::Instance()->IsRewardedReady(); };
    hints.RewardedSuggested = [] { AdManager::Instance()->SendRvSuggestedEvent(QStringLiteral("Hint")); };
    hints.ShowRewarded = [](std::function<void(bool)> answer) {
        AdManager::Instance()->ShowRewarded(std::move(answer), QStringLiteral("Hint"));
    };

    PlayerStatsDataHandler &stats = *saves.PlayerStatsDataHandler;
    WorldIQ::SetSource({.Saved = [&] { return stats.GetWorldIQ(); },
                        .Save = [&](int value) { stats.SaveWorldIQ(value); },
                        .BaseValue = [] { return RemoteConfigManager::WorldIQBaseValue(); },
                        .PerGuess = [] { return RemoteConfigManager::WorldIQPerGuess(); }});
}

void connectEconomy()
{
    SaveDataManager &saves = *SaveDataManager::Instance();
    EconomyManager &economy = *EconomyManager::Instance();
    DailyMissionsManager &missions = *DailyMissionsManager::Instance();

    saves.CloudSaveController->Context.RequestServerDataOverride = [&] { economy.RequestServerDataOverride(); };
    economySources().reportMissionProgress = [&](AchievementType type, int amount) {
        missions.OnDailyMissionCompleted(type, amount);
    };
    QObject::connect(PlayerStatsManager::Instance(), &PlayerStatsManager::OnMissionProgress, &missions,
                     &DailyMissionsManager::OnDailyMissionCompleted);
}

} // namespace Pelmora
