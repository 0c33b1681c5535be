/*
 * Places the analytics manager under VGCore and ties its start to the completion of the user
 * consent step.
 */
#include "Modules/Analytics/VGAnalyticsManager.h"

#include "Modules/Core/VGCore.h"
#include "Modules/UserConsent/VGUserConsent.h"

namespace Vantigo::inline Analytics {

VGModule *VGAnalyticsManager::Parent() const
{
    return &VGCore::Instance();
}

void VGAnalyticsManager::InitializeCallbacks()
{
    startOn(VGUserConsent::OnComplete());
}

} // namespace Vantigo::inline Analytics
