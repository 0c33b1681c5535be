#include "Boot/Sources.h"

#include "Accounts/UserAccountManager.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Lookups/WorldIQ.h"
#include "Economy/EconomyManager.h"
#include "Economy/RewardManager.h"
#include "Economy/Savings.h"
#include "Economy/ShareReward.h"
#include "Economy/UniversalPopupManager.h"
#include "Engine/Device.h"
#include "PlayerStats/AchievementsManager.h"
#include "PlayerStats/PlayerLevelController.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShellSources.h"

namespace Pelmora {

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

    ShellSources &shell = shellSources();
    shell.saveLanguage = [&player](const QString &language) { player.SetLanguage(language); };
    shell.hapticsEnabled = [&player] { return player.GetHapticsEnabled(); };
    shell.saveHapticsEnabled = [&player](bool on) { player.SetHapticsEnabled(on); };
    shell.isFirstDay = [&] { return player.GetFirstSessionDateTime().date() == today(); };
    shell.uploadProgress = [&saves] { saves.StartPush(); };
    shell.rewardShare = rewardShare;

    BaseGameController::CountFirstDayWord = [&player] {
        if (shellSources().isFirstDay())
            player.IncrementDayZeroWordsCompleted();
    };

    CloudSaveContext &cloud = saves.CloudSaveController->Context;
    cloud.IsLinkedWithAnyProvider = [] { return UserAccountManager::Instance()->IsLinkedWithAnyProvider(); };
    cloud.GetAuthUsername = UserAccountManager::GetAuthUsername;
    cloud.GetBalances = balancesByCurrency;
    cloud.CompleteWallet = []() -> Task<bool> {
        const EconomyManager &economy = *EconomyManager::Instance();
        co_await until([&economy] { return economy.currencies != nullptr; }); // the start may upload before
        const bool isComplete = co_await economy.currencies->Data.Complete();
        co_return isComplete;
    };
    cloud.NoteFormerBalances = [](const Balances &former) {
        if (const auto &wallet = EconomyManager::Instance()->currencies)
            wallet->Data.NoteFormer(former);
    };
    cloud.KeepBalances = [] {
        if (const auto &wallet = EconomyManager::Instance()->currencies)
            wallet->Data.KeepAll();
    };
    cloud.GetSavings = savings;
    cloud.GetLastingSavings = lastingSavings;
    cloud.IsVisiting = [] { return UserAccountManager::Instance()->IsVisiting(); };
    cloud.TakesPaymentsAlong = [] { return UserAccountManager::Instance()->TakesPaymentsAlong(); };
    cloud.TakeOverBalances = [] {
        if (const auto &wallet = EconomyManager::Instance()->currencies)
            wallet->Data.TakeOver();
    };
    economySources().agreeOnProgress = [] {
        return SaveDataManager::Instance()->CloudSaveController->AgreeWithCloud();
    };

    PlayerStatsDataHandler &stats = *saves.PlayerStatsDataHandler;
    WorldIQ::SetSource({.Saved = [&stats] { return stats.GetWorldIQ(); },
                        .Save = [&stats](int value) { stats.SaveWorldIQ(value); },
                        .BaseValue = [] { return RemoteConfigManager::WorldIQBaseValue(); },
                        .PerGuess = [] { return RemoteConfigManager::WorldIQPerGuess(); }});
}

static void connectProfile()
{
    PlayerStatsManager &stats = *PlayerStatsManager::Instance();
    economySources().avatarPicture = [&stats](int id) -> std::optional<QString> {
        const auto avatar = stats.playerAvatarData.GetAvatarByID(id);
        return avatar ? std::optional(avatar->ProfilePicture) : std::nullopt;
    };
    economySources().titleName = [&stats](int id) -> std::optional<QString> {
        const auto title = stats.playerTitleData.GetTitleByID(id);
        return title ? std::optional(title->TitleName) : std::nullopt;
    };
    QObject::connect(RewardManager::Instance(), &RewardManager::OnAvatarSelected, &stats, [&stats] {
        if (stats.ActiveLevelController)
            stats.ActiveLevelController->RefreshProfilePicture();
    });
    // The badges are on the profile page.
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
    saves.CloudSaveController->Context.SyncWallet = [&economy] {
        // A full sync, because overriding the balances would lose gems that were just spent.
        startTask(&economy, economy.FullDataSync());
    };

    shellSources().balance = [&economy](const QString &currencyId) { return economy.GetBalance(currencyId); };
    connectProfile();
}

void disconnectSources()
{
    shellSources() = {};
    economySources() = {};
    BaseGameController::CountFirstDayWord = {};
    WorldIQ::SetSource({});
}

} // namespace Pelmora
