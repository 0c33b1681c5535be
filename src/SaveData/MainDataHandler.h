#pragma once

#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

// The state of the cloud save that this device knows: the last one that it uploaded or took over. It is uploaded with
// the data, so every device can tell whether another one has uploaded since.
struct CloudSync
{
    QString account;
    DateTime version;                     // always later than the previous one, whatever the clocks say
    QString progress;                     // see SaveDataManager::GetProgressMark()
    QString device;                       // the device that uploaded it
    OrderedMap<QString, qint64> balances; // of the wallet at that moment, by currency
    // Version and progress of an upload that may have reached the cloud; everything in it was saved here first.
    DateTime begun;
    QString begunProgress;
    // The latest version from each device that this progress includes.
    OrderedMap<QString, DateTime> included;
    FIELDS(account, version, progress, device, balances, begun, begunProgress, included)
};

// When and on which phone a game last ended.
struct LastPlayed
{
    DateTime time; // UTC; the minimum date if unknown
    QString phone; // the name that its owner gave it
    FIELDS(time, phone)
};

// When anything was last saved, and when the last upload to the cloud started. Both in local time.
class MainDataHandler : public BaseDataHandler
{
public:
    explicit MainDataHandler(const DataSource &source);

    DateTime GetLastDataSaveDateTime() const;
    void SetLastDataSaveDateTime(const DateTime &dateTime);
    static constexpr QLatin1String LastRemoteSyncDateTimeKey{"last_remote_sync_datetime"};
    DateTime GetLastCloudSaveSyncDateTime() const;
    void SetLastCloudSaveSyncDateTime(const DateTime &dateTime);

    static constexpr QLatin1String CloudSyncKey{"cloud_sync"};
    CloudSync GetCloudSync() const; // empty before the first sync
    void SetCloudSync(const CloudSync &sync);
    static CloudSync ReadCloudSync(const SaveTexts &remoteData);

    LastPlayed GetLastPlayed() const;
    void GameEnded(); // now, on this phone

    // Nothing has been saved on this device yet. Updated by every conversion, including that of a merge.
    bool IsFirstLaunch = false;

protected:
    void CompleteData(SavedRecords &records) override;
};

} // namespace Pelmora
