#pragma once

#include "Engine/DateTime.h"
#include "Engine/Task.h"
#include "Modules/Base/VGSingleton.h"

namespace Vantigo::inline Tools {

// Measures the time that the game spends in the foreground, across all runs. Starts with the first call of Instance().
class VGPlaytimeMeasurement : public QObject, public VGSingleton<VGPlaytimeMeasurement>
{
public:
    static constexpr const char *PP_TOTAL_PLAYTIME = "vg_total_playtime";

    VGPlaytimeMeasurement();
    ~VGPlaytimeMeasurement() override;
    int GetTotalPlaytime(); // seconds

private:
    Task<> storeRegularly();
    double StoreTime();
    void setAway(bool isAway);

    DateTime m_lastStoredDate;
    bool m_isAway = false; // in the background or without focus
};

} // namespace Vantigo::inline Tools
