#pragma once

#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Base/VGModuleAbstract.h"

namespace Vantigo::inline Analytics {

struct VGAnalyticsSettings : VGModuleSettingsAbstract<VGAnalyticsSettings>
{};

// The parent of the analytics services. Starts when the player's consent is known.
class VGAnalyticsManager : public VGModuleAbstract<VGAnalyticsManager, VGAnalyticsCallbacks, VGAnalyticsSettings>
{
public:
    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("Analytics"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGAnalytics"); }

protected:
    void InitializeCallbacks() override;
    void InitializeModule() override { InitializationComplete(true); }
};

} // namespace Vantigo::inline Analytics
