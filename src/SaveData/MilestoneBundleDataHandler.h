/*
 * Stores the state of the milestone offer in a single record, with one getter and one setter per
 * field. The setters are independent: changing the bundle resets neither the trigger time nor the
 * button state, so the caller has to set each of them.
 */
#pragma once

#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

struct MilestoneBundleData
{
    int currentBundleID = -1; // -1 = none, also for the next one
    // Kept apart from the current ID, so it still tells which bundle was triggered last after the
    // current one has been cleared.
    int lastTriggeredBundleID = -1;
    int normalLevelForcedPopup = 0; // the normal-mode level at which the popup last opened on its own
    DateTime currentMilestoneTriggerTime;
    bool currentBundleButtonPressed = false;
    FIELDS(currentBundleID, lastTriggeredBundleID, normalLevelForcedPopup, currentMilestoneTriggerTime,
           currentBundleButtonPressed)
};

// The offer that appears after a milestone of the normal mode.
class MilestoneBundleDataHandler : public SingleRecordHandler<MilestoneBundleData>
{
public:
    explicit MilestoneBundleDataHandler(const DataSource &source)
        : SingleRecordHandler(QStringLiteral("milestone_bundle_data"), source)
    {}

    int GetCurrentBundleID() const { return read()->currentBundleID; }
    void SetCurrentBundleID(int id) { edit()->currentBundleID = id; }
    // Clears only the ID. The last triggered bundle, the trigger time, the popup level and the
    // button state keep their values.
    void ClearCurrentBundleID() { SetCurrentBundleID(-1); }
    int GetLastTriggeredBundleID() const { return read()->lastTriggeredBundleID; }
    void SetLastTriggeredBundleID(int id) { edit()->lastTriggeredBundleID = id; }
    // The fallback here is -1, while the field itself starts at 0, so callers must be ready for
    // both.
    int GetLastNormalLevelForcedPopup() const { return valueOr(&MilestoneBundleData::normalLevelForcedPopup, -1); }
    void SetLastNormalLevelForcedPopup(int level) { edit()->normalLevelForcedPopup = level; }
    DateTime GetCurrentMilestoneTriggerTime() const { return read()->currentMilestoneTriggerTime; }
    void SetCurrentMilestoneTriggerTime(const DateTime &dateTime) { edit()->currentMilestoneTriggerTime = dateTime; }
    bool GetCurrentBundleButtonPressed() const { return read()->currentBundleButtonPressed; }
    void SetCurrentBundleButtonPressed(bool value) { edit()->currentBundleButtonPressed = value; }
};

} // namespace Pelmora
