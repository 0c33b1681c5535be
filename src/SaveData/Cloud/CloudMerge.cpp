#include "Core/Text/DebugUtils.h"
#include "Engine/Json.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/Cloud/TakenOver.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SocialChallengeDataHandler.h"
#include "Shell/GameManager.h"

#include <QCryptographicHash>

#include <algorithm>

// How what the cloud holds comes together with what this device holds.
namespace Pelmora {

using DebugUtils::Log;

namespace {

// The account was last used on another device: then the cloud knows better, as on a first launch.
bool wasLinkedElsewhere(const SaveTexts &remoteData, const QString &thisDevice)
{
    const auto stats = remoteData.find(PlayerStatsDataHandler::PlayerStatsDataKey);
    if (stats == remoteData.end())
        return false;
    Log(QStringLiteral("Loading stats data"));
    const auto record = parseJson<PlayerStats>(stats->second);
    if (!record || record->allLinkedDeviceIDs.isEmpty() || record->allLinkedDeviceIDs.last() == thisDevice)
        return false;
    Log(QStringLiteral("Simulating Like it's first launch!"));
    return true;
}

bool hasReachedAnything(const SaveDataManager &saves)
{
    const PlayerStatsDataHandler &profile = *saves.PlayerStatsDataHandler;
    const SocialChallengeDataHandler &challenges = *saves.SocialChallengeDataHandler;
    const int reached[] = {profile.GetPlayerXP(), profile.GetPlayerLevel(), profile.GetTotalPurchasedIAPCount(),
                           challenges.GetChallengesSent(), challenges.GetCompletedChallenges()};
    return std::ranges::any_of(reached, [](int count) { return count > 0; });
}

} // namespace

void SaveDataManager::ConsolidateLocalAndRemoteData()
{
    const std::optional<SaveTexts> &remoteData = CloudSaveController->StoredRemoteData;
    if (!remoteData)
        return;
    // Asked before the loop, in which the main handler itself is replaced first.
    const DateTime localTime = MainDataHandler->GetLastDataSaveDateTime();
    const DateTime remoteTime = MainDataHandler->GetLastCloudSaveSyncDateTime();
    bool isFirstLaunch = MainDataHandler->IsFirstLaunch;
    if (const CloudSync there = Pelmora::MainDataHandler::ReadCloudSync(*remoteData); !there.account.isEmpty()) {
        const CloudSync here = MainDataHandler->GetCloudSync();
        if (CloudSaveController->IsKnown(there)) {
            Log(QStringLiteral("The cloud holds nothing new."));
            return;
        }
        // Who started without a line may have opened the game, and no more.
        isFirstLaunch |= here.account.isEmpty() && !hasReachedAnything(*this) &&
                         std::ranges::none_of(_dataHandlers, &BaseDataHandler::HasFinishedGames);
        HasOtherProgressInCloud =
            !isFirstLaunch && (here.account != there.account || here.progress != GetProgressMark());
        if (HasOtherProgressInCloud) {
            Log(QStringLiteral("Another device has gone on, and so has this one."));
            return;
        }
        isFirstLaunch = true;
    } else {
        isFirstLaunch |= wasLinkedElsewhere(*remoteData, CloudSaveController->Context.GetAuthUsername());
    }
    const SaveAsOne together;
    for (BaseDataHandler *handler : _dataHandlers)
        handler->ConsolidateData(*remoteData, localTime, remoteTime, isFirstLaunch);
    agreeWithCloud();
    if (isFirstLaunch && !remoteData->isEmpty())
        takeOverBalances();
}

// What was taken over is what this device is compared with the next time.
void SaveDataManager::agreeWithCloud()
{
    CloudSync sync = Pelmora::MainDataHandler::ReadCloudSync(*CloudSaveController->StoredRemoteData);
    sync.progress = GetProgressMark();
    if (!sync.account.isEmpty())
        MainDataHandler->SetCloudSync(sync);
}

// They must come with it: it says what was claimed and bought.
void SaveDataManager::takeOverBalances()
{
    const CloudSync there = Pelmora::MainDataHandler::ReadCloudSync(*CloudSaveController->StoredRemoteData);
    Preferences::instance().setText(TakenOverKey, QString::fromUtf8(toJson(there.balances)));
    CloudSaveController->Context.TakeOverBalances();
}

void SaveDataManager::OverwriteLocalDataWithRemoteData()
{
    const std::optional<SaveTexts> &remoteData = CloudSaveController->StoredRemoteData;
    if (!remoteData || remoteData->isEmpty()) // there is nothing to go on with
        return;
    const SaveAsOne together;
    for (BaseDataHandler *handler : _dataHandlers)
        handler->ReplaceByRemoteData(*remoteData);
    agreeWithCloud();
    takeOverBalances();
    HasOtherProgressInCloud = false;
}

void SaveDataManager::KeepLocalData()
{
    if (const std::optional<SaveTexts> &remoteData = CloudSaveController->StoredRemoteData)
        MainDataHandler->SetCloudSync(Pelmora::MainDataHandler::ReadCloudSync(*remoteData));
    HasOtherProgressInCloud = false;
}

QString SaveDataManager::GetProgressMark() const
{
    QCryptographicHash mark(QCryptographicHash::Sha1);
    // These change whenever the menu opens; what counts of the profile follows below.
    const BaseDataHandler *const restless[] = {MainDataHandler.get(), PlayerDataHandler.get(),
                                               PlayerStatsDataHandler.get()};
    for (const BaseDataHandler *handler : _dataHandlers) {
        if (std::ranges::find(restless, handler) != std::end(restless))
            continue;
        for (const auto &[key, record] : handler->GetLoadedData()) {
            mark.addData(key.toUtf8());
            mark.addData(record.toJson());
        }
    }
    const Pelmora::PlayerStatsDataHandler &stats = *PlayerStatsDataHandler;
    for (const int reached : {stats.GetPlayerLevel(), stats.GetPlayerXP(), stats.GetPlayerAvatarID(),
                              stats.GetPlayerNameChangeCount(), stats.GetTotalPurchasedIAPCount()})
        mark.addData(QByteArray::number(reached) + ' ');
    return QString::fromLatin1(mark.result().toHex());
}

Task<bool> SaveDataManager::PushLocalDataToCloudSave()
{
    return CloudSaveController->ForceSaveDataToCloudSave();
}

void SaveDataManager::StartPush()
{
    startTask(this, push());
}

Task<> SaveDataManager::push()
{
    const bool isStored = co_await PushLocalDataToCloudSave();
    if (isStored)
        CloudSaveController->Context.RequestServerDataOverride();
}

void SaveDataManager::HandleUserLogin(bool didSignIn)
{
    if (std::exchange(m_handledLogin, true))
        return;
    const bool linked = CloudSaveController->Context.IsLinkedWithAnyProvider();
    Log(QStringLiteral("Player is%1 signed in and is%2 linked to auth provider.")
            .arg(didSignIn ? QString() : QStringLiteral(" not"), linked ? QString() : QStringLiteral(" not")));
    if (!didSignIn || !linked) {
        Log(QStringLiteral("Skipping remote data load."));
        return;
    }
    Log(QStringLiteral("Launching remote data load task."));
    RemoteDataLoadTask = startTask(this, loadRemoteData());
}

// A game that was installed anew would begin beside the old one: start-up asks for that as long as it can wait.
Task<> SaveDataManager::loadRemoteData()
{
    m_remoteDataLoaded = co_await CloudSaveController->CacheRemoteData();
    while (!CloudSaveController->StoredRemoteData && MainDataHandler->IsFirstLaunch &&
           !GameManager::Instance()->IsInitialized) {
        co_await realSeconds(0.5);
        m_remoteDataLoaded = co_await CloudSaveController->CacheRemoteData();
    }
}

Task<> SaveDataManager::ConsolidateWhenLoaded()
{
    if (!RemoteDataLoadTask)
        co_return;
    co_await finished(*RemoteDataLoadTask);
    Log(QStringLiteral("Data load task finished running!"));
    const std::optional<SaveTexts> &remoteData = CloudSaveController->StoredRemoteData;
    if (!m_remoteDataLoaded || !remoteData || remoteData->isEmpty())
        co_return;
    Log(QStringLiteral("Data load task completed successfully!"));
    ConsolidateLocalAndRemoteData();
    Log(QStringLiteral("Local and remote data consolidated."));
}

} // namespace Pelmora
