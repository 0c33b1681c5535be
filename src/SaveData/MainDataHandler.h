#pragma once

#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

// When anything was last saved, and when the last upload to the cloud began. Both by the local clock.
class MainDataHandler : public BaseDataHandler
{
public:
    explicit MainDataHandler(const DataSource &source);

    DateTime GetLastDataSaveDateTime() const;
    void SetLastDataSaveDateTime(const DateTime &dateTime);
    DateTime GetLastCloudSaveSyncDateTime() const;
    void SetLastCloudSaveSyncDateTime(const DateTime &dateTime);

    // Nothing was saved yet on this device. Every conversion decides it anew, that of a merge included.
    bool IsFirstLaunch = false;

protected:
    SavedRecords ConvertData(const SaveTexts &dataToConvert) override;
};

} // namespace Pelmora
