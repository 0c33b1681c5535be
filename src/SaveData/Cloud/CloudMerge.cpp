#include "Core/Text/DebugUtils.h"
#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/Cloud/EarlierVersions.h"
#include "SaveData/Cloud/TakenOver.h"
#include "SaveData/PaymentNotes.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

// Merges the progress in the cloud with that on this device.
namespace Pelmora {

using DebugUtils::Log;

void SaveDataManager::ConsolidateLocalAndRemoteData()
{
    const std::optional<SaveTexts> &remoteData = CloudSaveController->StoredRemoteData;
    if (!remoteData)
        return;
    const CloudSync there = markOf(*remoteData, *this);
    if (!there.account.isEmpty()) {
        CloudSaveController->NoteArrival(there);
        const CloudSync here = CloudSaveController->GetAgreed();
        if (CloudSaveController->IsKnown(there)) {
            Log(QStringLiteral("The cloud holds nothing new."));
            // Add payments from phones with older progress.
            notePayments(*PlayerDataHandler, CloudSaveController->GetPayments());
            const QString guid = PlayerDataHandler->GetDeviceGuid(); // empty if the file was damaged
            if (!guid.isEmpty() && Pelmora::PlayerDataHandler(*remoteData).GetDeviceGuid() != guid)
                StartPush(); // this device has taken over the progress since
            return;
        }
        // If this device uploaded the progress but doesn't know it, its disk was full.
        const bool isOwn =
            here.account == there.account && there.device == CloudSaveController->Context.GetAuthUsername();
        const bool wasDamaged = // see MainDataHandler: the sync state was lost
            MainDataHandler->GetLastCloudSaveSyncDateTime() == DateTime::minimum();
        if (wasDamaged && there.device == CloudSaveController->Context.GetAuthUsername()) {
            Log(QStringLiteral("The cloud holds an older upload of this device."));
            KeepLocalData();
            return;
        }
        HasOtherProgressInCloud =
            !MainDataHandler->IsFirstLaunch && !isOwn && (wasDamaged || CloudSaveController->HasMoreThan(there));
        if (HasOtherProgressInCloud) {
            Log(QStringLiteral("Another device has gone on, and so has this one."));
            return;
        }
        if (remoteData->contains(MainDataHandler::CloudSyncKey)) {
            OverwriteLocalDataWithRemoteData();
            return;
        }
    } else if (wasTakenOver(*remoteData)) {
        Log(QStringLiteral("The cloud holds nothing new."));
        return;
    }
    mergeUnmarkedData(!there.account.isEmpty());
}

// Merges progress that an earlier version of the game stored. Records that the cloud doesn't have are kept.
void SaveDataManager::mergeUnmarkedData(bool isFromElsewhere)
{
    const SaveTexts &remoteData = *CloudSaveController->StoredRemoteData;
    // Read before the loop, which replaces the main handler first.
    const DateTime localTime = MainDataHandler->GetLastDataSaveDateTime();
    const DateTime remoteTime = MainDataHandler->GetLastCloudSaveSyncDateTime();
    // If the clock was ahead at the last upload, everything saved since then would seem to be older.
    const bool wasClockAhead = remoteTime.instant() > utcNow().ticks();
    const Payments paid = CloudSaveController->GetPayments();
    const SaveAsOne together;
    for (BaseDataHandler *handler : _dataHandlers)
        handler->ConsolidateData(remoteData, localTime, wasClockAhead ? DateTime::minimum() : remoteTime,
                                 isFromElsewhere);
    if (!isFromElsewhere)
        return;
    notePayments(*PlayerDataHandler, paid);
    noteTakenOver(remoteData);
    takeOverBalances({});
}

// The next sync compares this device with the progress that it just took over.
void SaveDataManager::agreeWithCloud()
{
    CloudSync sync = Pelmora::MainDataHandler::ReadCloudSync(*CloudSaveController->StoredRemoteData);
    sync.progress = GetProgressMark();
    if (!sync.account.isEmpty())
        CloudSaveController->Agree(sync);
}

OrderedMap<QString, qint64> SaveDataManager::GetRemoteBalances() const
{
    const std::optional<SaveTexts> &remoteData = CloudSaveController->StoredRemoteData;
    return Pelmora::MainDataHandler::ReadCloudSync(remoteData.value_or(SaveTexts())).balances;
}

// The balances must match the progress, which records what was claimed and bought.
void SaveDataManager::takeOverBalances(const OrderedMap<QString, qint64> &balances)
{
    Preferences::instance().setText(TakenOverKey, QString::fromUtf8(toJson(balances)));
    CloudSaveController->Context.TakeOverBalances();
}

void SaveDataManager::OverwriteLocalDataWithRemoteData()
{
    const std::optional<SaveTexts> &remoteData = CloudSaveController->StoredRemoteData;
    if (!remoteData || remoteData->isEmpty()) // there is no progress to continue with
        return;
    const Payments paid = CloudSaveController->GetPayments();
    const OrderedMap<QString, qint64> balances = GetRemoteBalances();
    Preferences &preferences = Preferences::instance();
    const bool sharesWallet = isFromEarlierVersion(*this) && !CloudSaveController->Context.IsVisiting();
    const SaveAsOne together;
    if (sharesWallet || preferences.has(TakenOverTimeKey)) { // the wallet may not have adopted the last ones yet
        const DateTime uploaded = Pelmora::MainDataHandler::ReadCloudSync(*remoteData).version;
        preferences.setText(TakenOverTimeKey, QString::fromUtf8(toJson(uploaded)));
    }
    for (BaseDataHandler *handler : _dataHandlers)
        handler->ReplaceByRemoteData(*remoteData);
    notePayments(*PlayerDataHandler, paid);
    noteTakenOver(*remoteData);
    takeOverBalances(balances);
    agreeWithCloud();
    HasOtherProgressInCloud = false;
}

void SaveDataManager::KeepLocalData()
{
    if (const std::optional<SaveTexts> &remoteData = CloudSaveController->StoredRemoteData) {
        const SaveAsOne together;
        notePayments(*PlayerDataHandler, CloudSaveController->GetPayments());
        CloudSaveController->Agree(Pelmora::MainDataHandler::ReadCloudSync(*remoteData));
    }
    HasOtherProgressInCloud = false;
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
        CloudSaveController->Context.SyncWallet();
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

// A new installation would otherwise start separate progress next to that in the cloud, so it keeps trying as long as
// the game is still starting.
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
    CloudSaveController->IsCompared = m_remoteDataLoaded && remoteData;
    if (!m_remoteDataLoaded || !remoteData || remoteData->isEmpty())
        co_return;
    Log(QStringLiteral("Data load task completed successfully!"));
    ConsolidateLocalAndRemoteData();
    Log(QStringLiteral("Local and remote data consolidated."));
}

} // namespace Pelmora
