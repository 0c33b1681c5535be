#include "SaveData/Cloud/CloudSaveController.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Platform/Services.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/RemoteConfigManager.h"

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
    co_return logged(answer, QStringLiteral("Elements loaded!"));
}

Task<Answer<>> CloudSaveController::ForceSaveData(SavedRecords saveData)
{
    SaveTexts items;
    for (const auto &[key, record] : saveData)
        items.insert(key, record.toJson());
    const Answer<> answer = co_await Platform::services().cloudSave->forceSave(items);
    co_return logged(answer, QStringLiteral("Successfully sent save data to Cloud Save."));
}

Task<Answer<>> CloudSaveController::ForceSaveData(QString key, SavedRecord value)
{
    SaveTexts items;
    items.insert(key, value.toJson());
    const Answer<> answer = co_await Platform::services().cloudSave->forceSave(items);
    co_return logged(answer, QStringLiteral("Successfully saved %1").arg(key));
}

Task<bool> CloudSaveController::ForceSaveDataToCloudSave()
{
    const Answer<bool> allStored = co_await upload();
    co_return allStored &&allStored.value;
}

// Fails only for what nobody expects; that ends it.
Task<Answer<bool>> CloudSaveController::upload()
{
    // Set first, so that the time travels with the data.
    m_manager.MainDataHandler->SetLastCloudSaveSyncDateTime(localNow());
    bool allStored = true;
    for (const SavedRecords &chunk : m_manager.GetAllDataFromHandlers()) {
        const Answer<> answer = co_await ForceSaveData(chunk);
        if (isUnexpected(answer.failure))
            co_return answer.failure;
        allStored = allStored && answer;
    }
    Log(QStringLiteral("Data has been saved to Cloud Save"));
    co_return allStored;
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
