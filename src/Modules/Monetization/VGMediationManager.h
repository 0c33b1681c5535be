#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/Monetization/VGMediation.h"

namespace Vantigo::inline Monetization {

struct VGMediationSettings : VGModuleSettingsAbstract<VGMediationSettings>
{};

// Counts the ads that were seen and what they have brought in, and tells the other modules of them.
class VGMediationManager : public VGModuleAbstract<VGMediationManager, VGMediationCallbacks, VGMediationSettings>
{
public:
    ~VGMediationManager() override;

    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("Mediation"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGMediation"); }

protected:
    void InitializeCallbacks() override;
    void InitializeModule() override { InitializationComplete(true); }

private:
    void validateImpression(VGAdType type, const VGAdInfo &ad);
};

} // namespace Vantigo::inline Monetization
