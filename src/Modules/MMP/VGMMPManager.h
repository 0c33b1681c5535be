#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/MMP/VGMMP.h"

namespace Vantigo::inline MMP {

struct VGMMPSettings : VGModuleSettingsAbstract<VGMMPSettings>
{};

// The parent of the attribution services. Starts when the player's consent is known.
class VGMMPManager : public VGModuleAbstract<VGMMPManager, VGMMPCallbacks, VGMMPSettings>
{
public:
    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("MMP"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGMMP"); }

protected:
    void InitializeCallbacks() override;
    void InitializeModule() override { InitializationComplete(true); }
};

} // namespace Vantigo::inline MMP
