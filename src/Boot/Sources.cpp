#include "Boot/Sources.h"

#include "BattlePass/BattlePassManager.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Hints/HintsSources.h"
#include "Core/Lookups/WorldIQ.h"
#include "Core/Text/Utils.h"
#include "DailyMissions/DailyMissionsManager.h"
#include "Economy/EconomyManager.h"
#include "Economy/RewardManager.h"
#include "Economy/ShareReward.h"
#include "Engine/Device.h"
#include "Engine/Scenes.h"
#include "GameModes/Daily/DailyWordMode.h"
#include "MainMenu/MainMenuController.h"
#include "MainMenu/MainMenuEvents.h"
#include "MainMenu/UniversalPopupManager.h"
#include "PlayerStats/AchievementsManager.h"
#include "PlayerStats/PlayerLevelController.h"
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
#include "Shell/GlobalTimerManager.h"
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
    shell.repairDailyWords = [&](const QString &language) { return daily.HandleChangedWords(language); };
    shell.repairEndlessWords = [&](const QString &language) {
        return saves.EndlessDataHandler->HandleChangedWords(language);
    };
    shell.rewardShare = rewardShare;
    saves.CloudSaveController->Context.GameLoaded = [] { return MainMenuController::GameLoaded; };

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

static void connectProfile()
{
    PlayerStatsManager &stats = *PlayerStatsManager::Instance();
    economySources().avatarPicture = [&](int id) -> std::optional<QString> {
        const auto avatar = stats.playerAvatarData.GetAvatarByID(id);
        return avatar ? std::optional(avatar->ProfilePicture) : std::nullopt;
    };
    economySources().titleName = [&](int place) -> std::optional<QString> {
        const QList<PlayerTitle> &titles = stats.playerTitleData.playerTitles;
        return place >= 0 && place < titles.size() ? std::optional(titles[place].TitleName) : std::nullopt;
    };
    QObject::connect(RewardManager::Instance(), &RewardManager::OnAvatarSelected, &stats, [&] {
        if (stats.ActiveLevelController)
            stats.ActiveLevelController->RefreshProfilePicture();
    });
    // The badges lie on the profile's page.
    AchievementsManager *achievements = AchievementsManager::Instance();
    QObject::connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, achievements, [achievements] {
        if (GameManager::Instance()->isModeRegistered(QStringLiteral("PlayerProfile")))
            achievements->TryToEnableTutorial();
    });
}

void connectEconomy()
{
    SaveDataManager &saves = *SaveDataManager::Instance();
    EconomyManager &economy = *EconomyManager::Instance();
    saves.CloudSaveController->Context.RequestServerDataOverride = [&] { economy.RequestServerDataOverride(); };

    DailyMissionsManager &missions = *DailyMissionsManager::Instance();
    economySources().reportMissionProgress = [&](AchievementType type, int amount) {
        missions.OnDailyMissionCompleted(type, amount);
    };
    HintsSources::instance().HintUsed = [&](HintType hint) {
        if (hint == HintType::RevealRandomLetter)
            missions.OnDailyMissionCompleted(AchievementType::UseXHintBoosters, 1);
        else if (hint == HintType::RevealKeyboardIncorrectLetters)
            missions.OnDailyMissionCompleted(AchievementType::UseXBombBoosters, 1);
    };
    QObject::connect(PlayerStatsManager::Instance(), &PlayerStatsManager::OnMissionProgress, &missions,
                     &DailyMissionsManager::OnDailyMissionCompleted);

    BattlePassManager *pass = BattlePassManager::Instance();
    GlobalTimerManager::Instance()->Subscribe(60, pass, &BattlePassManager::ForgetEndedSeason, true);
    connectProfile();
}

} // namespace Pelmora
