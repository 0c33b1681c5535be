#pragma once

#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

// Which state of the cloud this device knows: what it stored there itself, or took over. It travels with the data, so
// that every device can tell whether another one has stored something since.
struct CloudSync
{
    QString account;
    DateTime version;                     // always later than the one before, whatever the clocks say
    QString progress;                     // a mark of all that was saved then
    QString device;                       // that stored it
    OrderedMap<QString, qint64> balances; // in the wallet at that moment, by currency
    DateTime begun;                       // version of an upload that the cloud may have by now, all saved here before
    FIELDS(account, version, progress, device, balances, begun)
};

// The last game that ended, on whatever phone.
struct LastPlayed
{
    DateTime time; // UTC; the minimum date: not known
    QString phone; // as its owner calls it
    FIELDS(time, phone)
};

// When anything was last saved, and when the last upload to the cloud began. Both by the local clock.
class MainDataHandler : public BaseDataHandler
{
public:
    explicit MainDataHandler(const DataSource &source);

    DateTime GetLastDataSaveDateTime() const;
    void SetLastDataSaveDateTime(const DateTime &dateTime);
    DateTime GetLastCloudSaveSyncDateTime() const;
    void SetLastCloudSaveSyncDateTime(const DateTime &dateTime);

    static constexpr QLatin1String CloudSyncKey{"cloud_sync"};
    CloudSync GetCloudSync() const; // an empty one before the first
    void SetCloudSync(const CloudSync &sync);
    static CloudSync ReadCloudSync(const SaveTexts &remoteData);

    LastPlayed GetLastPlayed() const;
    void GameEnded(); // here and now

    // Nothing was saved yet on this device. Every conversion decides it anew, that of a merge included.
    bool IsFirstLaunch = false;

protected:
    void CompleteData(SavedRecords &records) override;
};

} // namespace Pelmora
