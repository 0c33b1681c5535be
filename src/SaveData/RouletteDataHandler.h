#pragma once

#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

namespace Saved { // the wheel's settings are also called RouletteData

struct RouletteData
{
    DateTime nextReset; // end of the current period, in server time
    int configId = 0;
    bool openedAfterReset = false;
    int spinsFreeUsed = 0;
    int spinsRVAdUsed = 0; // paid for with a rewarded ad
    int spinsPaidUsed = 0; // paid for with gems
    FIELDS(nextReset, configId, openedAfterReset, spinsFreeUsed, spinsRVAdUsed, spinsPaidUsed)
};

} // namespace Saved

// The current period of the prize wheel, and the spins used in it.
class RouletteDataHandler : public SingleRecordHandler<Saved::RouletteData>
{
public:
    struct Period
    {
        DateTime dateTime;
        int configId = 0;
    };

    explicit RouletteDataHandler(const DataSource &source)
        : SingleRecordHandler(QStringLiteral("roulette_data"), source)
    {}

    Period GetNextReset() const { return {read()->nextReset, read()->configId}; }
    void UpdateNextReset(const DateTime &nextReset, int configId); // keeps the spins
    void ResetData(const DateTime &nextReset, int configId);       // starts a new period

    bool WasRouletteOpenAfterReset() const { return read()->openedAfterReset; }
    void RegisterAfterResetRouletteOpen(); // does nothing in the player's first session

    int GetSpinsFreeUsedToday() const { return read()->spinsFreeUsed; }
    int GetSpinsRVAdUsedToday() const { return read()->spinsRVAdUsed; }
    int GetSpinsPaidUsedToday() const { return read()->spinsPaidUsed; }
    void AddSpinFreeUsedToday() { addTo(edit()->spinsFreeUsed); }
    void AddSpinRVAdUsedToday() { addTo(edit()->spinsRVAdUsed); }
    void AddSpinPaidUsedToday() { addTo(edit()->spinsPaidUsed); }
};

} // namespace Pelmora
