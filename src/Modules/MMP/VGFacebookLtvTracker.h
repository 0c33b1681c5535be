/*
 * Declares the tracker that turns crossed revenue thresholds into named events of the social
 * network, with the list of thresholds as its only setting.
 */
#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/MMP/LtvTracker.h"

namespace Vantigo::inline MMP {

struct VGFacebookLtvTrackerSettings : VGModuleSettingsAbstract<VGFacebookLtvTrackerSettings>
{
    // The event's name is derived from the amount, so a changed threshold is reported under a
    // different name.
    QList<float> LtvThresholds; // US dollars
    MODULE_SETTINGS(LtvThresholds)
};

// Reports to the social network.
class VGFacebookLtvTracker
    : public VGModuleAbstract<VGFacebookLtvTracker, VGModuleCallbacks, VGFacebookLtvTrackerSettings, LtvTracker>
{
public:
    QString EventName() const override { return QStringLiteral("FacebookLtvTracker"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGFacebookLtvTracker"); }

    static QString GetFBEventId(float threshold); // for example "ad_revenue_0_01_usd"

protected:
    void InitializeCallbacks() override;
    void InitializeModule() override;
    // Sends nothing while VGFacebook is switched off or statistics are refused.
    void CheckAndTrackThreashold(const VGAdInfo &ad) override;
};

} // namespace Vantigo::inline MMP
