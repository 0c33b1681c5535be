/*
 * Declares the tracker that ties revenue thresholds to the tokens of attribution events, with a
 * settings list that both its start and its check of each ad read.
 */
#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/MMP/LtvTracker.h"

namespace Vantigo::inline MMP {

struct VGAdjustLtvEvent
{
    float LtvThreshold = 0; // US dollars
    QString AdjustToken;
    // Takes the place of AdjustToken on iOS, unless it is empty.
    QString AdjustTokenIOS;
    FIELDS(LtvThreshold, AdjustToken, AdjustTokenIOS)

    QString PlatformSpecificEventToken() const;
};

struct VGAdjustLtvTrackerSettings : VGModuleSettingsAbstract<VGAdjustLtvTrackerSettings>
{
    // The first entry with threshold 0 is the one that InitializeModule sends. An entry without a
    // usable token makes the module's start fail.
    QList<VGAdjustLtvEvent> LtvThresholds;
    MODULE_SETTINGS(LtvThresholds)
};

// Reports to the attribution service, if the remote value "Adjust_LTV_Threshold" is on.
class VGAdjustLtvTracker
    : public VGModuleAbstract<VGAdjustLtvTracker, VGModuleCallbacks, VGAdjustLtvTrackerSettings, LtvTracker>
{
public:
    QString EventName() const override { return QStringLiteral("AdjustLtvTracker"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGAdjustLtvTracker"); }

protected:
    void InitializeCallbacks() override;
    void InitializeModule() override;
    void CheckAndTrackThreashold(const VGAdInfo &ad) override;
};

} // namespace Vantigo::inline MMP
