#include "SaveData/Cloud/CloudSaveController.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Json.h"
#include "Platform/Accounts.h"
#include "Platform/Services.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/RemoteConfigManager.h"

#include <algorithm>

namespace Pelmora {

using DebugUtils::Log;
using Platform::Answer;
using Platform::Failure;

namespace {

template<typename T>
const Answer<T> &logged(const Answer<T> &answer, const QString &success)
{
    if (answer)
        Log(success);
    else
        DebugUtils::LogError(QStringLiteral("Cloud save: %1").arg(answer.failure.message));
    return answer;
}

bool isUnexpected(const Failure &failure)
{
    return failure.kind == Failure::Kind::Unexpected;
}

} // namespace

Task<bool> CloudSaveController::CacheRemoteData()
{
    const Answer<SaveTexts> answer = co_await LoadRemoteData();
    if (isUnexpected(answer.failure))
        co_return false;
    Log(QStringLiteral("Caching remote save data."));
    StoredRemoteData = answer ? std::optional(answer.value) : std::nullopt;
    co_return true;
}

Task<Answer<SaveTexts>> CloudSaveController::LoadRemoteData()
{
    const Answer<SaveTexts> answer = co_await Platform::services().cloudSave->loadAll();
    co_return logged(answer,
                     QStringLiteral("Remote data successfully loaded at %1s").arg(FrameLoop::instance().realTime()));
}

Task<Answer<SaveTexts>> CloudSaveController::LoadRemoteData(QStringList keys)
{
    const Answer<SaveTexts> answer = co_await Platform::services().cloudSave->load(keys);
    co_await nextFrame(); // it is compared with what is here: with years of play, that takes a while
    co_return logged(answer, QStringLiteral("Elements loaded!"));
}

static SaveTexts textsOf(const SavedRecords &records)
{
    SaveTexts texts;
    for (const auto &[key, record] : records)
        texts.insert(key, record.toJson());
    return texts;
}

Task<Answer<>> CloudSaveController::ForceSaveData(SavedRecords saveData)
{
    return send(textsOf(saveData));
}

Task<Answer<>> CloudSaveController::ForceSaveData(QString key, SavedRecord value)
{
    return send({{key, value.toJson()}});
}

Task<Answer<>> CloudSaveController::send(SaveTexts items)
{
    const Answer<> answer = co_await Platform::services().cloudSave->forceSave(items);
    co_return logged(answer, QStringLiteral("Successfully sent save data to Cloud Save."));
}

Task<bool> CloudSaveController::ForceSaveDataToCloudSave()
{
    const Answer<bool> allStored = co_await upload();
    co_return allStored &&allStored.value;
}

Task<bool> CloudSaveController::ReplaceCloudData()
{
    const Answer<bool> allStored = co_await upload(Unknown::Replace);
    co_return allStored &&allStored.value;
}

Task<bool> CloudSaveController::AgreeWithCloud()
{
    const Answer<SaveTexts> answer = co_await LoadRemoteData(QStringList(MainDataHandler::CloudSyncKey));
    if (!answer)
        co_return false;
    const CloudSync there = MainDataHandler::ReadCloudSync(answer.value);
    const CloudSync here = m_manager.MainDataHandler->GetCloudSync();
    if (here.progress == m_manager.GetProgressMark() && here.balances == Context.GetBalances())
        co_return IsKnown(there); // or the next start takes over what is there
    const bool isDownloadMissing = there.account.isEmpty() && m_manager.MainDataHandler->IsFirstLaunch &&
                                   StoredRemoteData && !StoredRemoteData->isEmpty();
    if (isDownloadMissing) // progress from before there was a version
        co_return false;
    const bool isStored = co_await ForceSaveDataToCloudSave();
    co_return isStored;
}

// All as it is now: the player goes on, or the data is deleted, while it is sent. What says that it is new goes last,
// so that nobody takes over a part of it.
QList<SaveTexts> CloudSaveController::textsToStore(CloudSync &sync) const
{
    QList<SaveTexts> pieces;
    for (const SavedRecords &chunk : m_manager.GetAllDataFromHandlers())
        pieces.append(textsOf(chunk));
    sync.progress = m_manager.GetProgressMark();
    pieces.first().remove(MainDataHandler::CloudSyncKey);
    if (pieces.last().size() == Platform::CloudSave::MaxItems)
        pieces.append(SaveTexts());
    pieces.last().insert(MainDataHandler::CloudSyncKey, toJson(sync));
    return pieces;
}

// Fails for what nobody expects, which ends it, and when the progress in the cloud must not be replaced.
Task<Answer<bool>> CloudSaveController::upload(Unknown unknown)
{
    const QStringList syncKey(MainDataHandler::CloudSyncKey);
    const Answer<SaveTexts> there = co_await LoadRemoteData(syncKey);
    if (!there)
        co_return there.failure;
    const CloudSync before = MainDataHandler::ReadCloudSync(there.value);
    if (unknown == Unknown::Refuse && !before.account.isEmpty() && !IsKnown(before)) {
        m_manager.HasOtherProgressInCloud = true;
        const Failure refused{Failure::Kind::Validation, QStringLiteral("Another device has stored its progress")};
        co_return logged(Answer<bool>(refused), {});
    }
    MainDataHandler &main = *m_manager.MainDataHandler;
    CloudSync sync{.account = Platform::services().accounts->playerId(),
                   .version = std::max(utcNow(), before.version + TimeSpan(1)),
                   .device = Context.GetAuthUsername(),
                   .balances = Context.GetBalances()};
    main.SetLastCloudSaveSyncDateTime(localNow());
    QList<SaveTexts> pieces = textsToStore(sync);
    if (unknown == Unknown::Refuse) // until the cloud has it all
        main.SetCloudSync({.account = sync.account, .version = main.GetCloudSync().version});
    m_latestUpload = sync.version;
    co_await nextFrame();

    bool allStored = true;
    for (SaveTexts &piece : pieces) {
        if (!allStored)
            piece.remove(MainDataHandler::CloudSyncKey);
        const Answer<> answer = co_await send(piece);
        if (isUnexpected(answer.failure))
            co_return answer.failure;
        allStored = allStored && answer;
    }
    if (allStored && m_latestUpload == sync.version && main.GetCloudSync().account == sync.account)
        main.SetCloudSync(sync);
    Log(QStringLiteral("Data has been saved to Cloud Save"));
    co_return allStored;
}

bool CloudSaveController::IsKnown(const CloudSync &there) const
{
    const CloudSync here = m_manager.MainDataHandler->GetCloudSync();
    if (here.account != there.account)
        return false;
    if (there.device.isEmpty()) // stored before devices were told apart
        return there.version <= here.version;
    return there.device == Context.GetAuthUsername() || there.version == here.version;
}

bool CloudSaveController::AvailableToSync() const
{
    const auto secondsSinceLast = [this] {
        const qint64 last = m_manager.MainDataHandler->GetLastCloudSaveSyncDateTime().instant();
        return TimeSpan(utcNow().ticks() - last).totalSeconds();
    };
    return Context.IsLinkedWithAnyProvider() &&
           secondsSinceLast() >= RemoteConfigManager::CloudSaveWriteCooldownSeconds() && Context.GameLoaded();
}

Task<bool> CloudSaveController::SaveDataToCloudSave()
{
    if (!AvailableToSync())
        co_return false;
    const Answer<bool> allStored = co_await upload();
    if (allStored)
        Context.RequestServerDataOverride();
    co_return allStored &&allStored.value;
}

} // namespace Pelmora
