#include "Modules/ModuleTree.h"

#include "Modules/Analytics/VGAnalyticsManager.h"
#include "Modules/Core/VGCore.h"
#include "Modules/MMP/VGMMPManager.h"
#include "Modules/RemoteConfig/VGOVRemoteConfig.h"
#include "Modules/RemoteConfig/VGOVRemoteConfigNetworkAttribution.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Modules/Tools/VGUpdatePopup.h"

namespace Vantigo {

namespace {

template<typename... Modules>
void create()
{
    (Modules::Instance(), ...);
}

} // namespace

void createModules() // each parent before its children
{
    create<VGCore, VGRemoteConfigManager, VGOVRemoteConfig, VGOVRemoteConfigNetworkAttribution, VGAnalyticsManager,
           VGMMPManager>();
    VGUpdatePopup::Instance();
}

} // namespace Vantigo
