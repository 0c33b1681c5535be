/*
 * Keeps the dates of the last save and sync, the known state of the cloud save and the last game
 * played. Each setter replaces its whole record and saves to the local file at once.
 * CompleteData() works out whether this is the first launch, and the constructor overrules it if
 * the file was damaged.
 */
#include "SaveData/MainDataHandler.h"

#include "Engine/Device.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

namespace Pelmora {

namespace {
const QString LastDataSaveDateTimeKey = QStringLiteral("last_data_save_datetime");
const QString LastPlayedKey = QStringLiteral("last_played");
} // namespace

MainDataHandler::MainDataHandler(const DataSource &source)
{
    Initialize(source, {alwaysKept<DateTime>(LastDataSaveDateTimeKey), keptWhenSet<DateTime>(LastRemoteSyncDateTimeKey),
                        keptWhenSet<CloudSync>(CloudSyncKey), keptWhenSet<LastPlayed>(LastPlayedKey)});
    // Must come after Initialize(), which sets up the records. The minimum date puts the last sync
    // before the local save.
    if (FoundDamage) { // the progress in the other files may be newer than the cloud's
        IsFirstLaunch = false;
        *ensure<DateTime>(LastDataSaveDateTimeKey) = localNow();
        *ensure<DateTime>(LastRemoteSyncDateTimeKey) = DateTime::minimum();
    }
}

void MainDataHandler::CompleteData(SavedRecords &records)
{
    // Must be checked before the insertion below, which makes the date present for later
    // conversions.
    IsFirstLaunch = !records.contains(LastRemoteSyncDateTimeKey);
    if (IsFirstLaunch)
        records.insert(LastRemoteSyncDateTimeKey, {&savedType<DateTime>, std::make_shared<DateTime>(localNow())});
}

DateTime MainDataHandler::GetLastDataSaveDateTime() const
{
    return *read<DateTime>(LastDataSaveDateTimeKey);
}

void MainDataHandler::SetLastDataSaveDateTime(const DateTime &dateTime)
{
    *ensure<DateTime>(LastDataSaveDateTimeKey) = dateTime;
    SaveDataToLocalFile();
}

DateTime MainDataHandler::GetLastCloudSaveSyncDateTime() const
{
    // Without a date, the current time is returned, so callers can't tell this from a sync that
    // has just happened.
    const auto date = find<DateTime>(LastRemoteSyncDateTimeKey);
    return date ? *date : localNow();
}

void MainDataHandler::SetLastCloudSaveSyncDateTime(const DateTime &dateTime)
{
    *ensure<DateTime>(LastRemoteSyncDateTimeKey) = dateTime;
    SaveDataToLocalFile();
}

CloudSync MainDataHandler::GetCloudSync() const
{
    return *read<CloudSync>(CloudSyncKey);
}

void MainDataHandler::SetCloudSync(const CloudSync &sync)
{
    *ensure<CloudSync>(CloudSyncKey) = sync;
    SaveDataToLocalFile();
}

// Data without this key and data that can't be parsed both give an empty CloudSync.
CloudSync MainDataHandler::ReadCloudSync(const SaveTexts &remoteData)
{
    const auto sync = remoteData.find(CloudSyncKey);
    return sync == remoteData.end() ? CloudSync() : parseJson<CloudSync>(sync->second).value_or(CloudSync());
}

LastPlayed MainDataHandler::GetLastPlayed() const
{
    return *read<LastPlayed>(LastPlayedKey);
}

void MainDataHandler::GameEnded()
{
    // The model stands in for a phone without a name.
    const Platform::DeviceFacts phone = Platform::services().phone->device();
    *ensure<LastPlayed>(LastPlayedKey) = {utcNow(), phone.name.isEmpty() ? phone.model : phone.name};
    SaveDataToLocalFile();
}

} // namespace Pelmora
