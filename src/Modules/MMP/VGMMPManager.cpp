/*
 * Places the attribution services' common parent below VGCore, and gives VGMMP access to that
 * parent's callbacks.
 */
#include "Modules/MMP/VGMMPManager.h"

#include "Modules/Core/VGCore.h"
#include "Modules/UserConsent/VGUserConsent.h"

namespace Vantigo::inline MMP {

// An event added to VGMMPCallbacks must be cleared here too, or its subscribers remain.
void VGMMPCallbacks::Clear()
{
    VGModuleCallbacks::Clear();
    OnDeferredDeepLink.clear();
    OnAttributionChanged.clear();
}

VGMMPCallbacks &VGMMP::Callbacks()
{
    return VGMMPManager::Instance().Callbacks();
}

VGModule *VGMMPManager::Parent() const
{
    return &VGCore::Instance();
}

void VGMMPManager::InitializeCallbacks()
{
    startOn(VGUserConsent::OnComplete());
}

} // namespace Vantigo::inline MMP
