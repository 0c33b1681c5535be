/*
 * Creates the service for the bottom panel and hooks the tab bar into the code for rewards and
 * banners.
 */
#include "Economy/Panels/RewardFlight.h"
#include "Engine/Services.h"
#include "Shell/ShellSources.h"
#include "Tabs/BottomPanelController.h"
#include "Tabs/BottomPanelManager.h"

namespace Pelmora {

void startTabs(Services &services)
{
    services.make<BottomPanelManager>();
    RewardsHome::Find = BottomPanelController::GetHomeButtonTransform;
    shellSources().tabBarSuppressesBanners = [] {
        // Asked anew on each call; without a bar, banners aren't suppressed.
        return BottomPanelController::Instance() && BottomPanelController::Instance()->isActiveInHierarchy();
    };
}

} // namespace Pelmora
