/*
 * Brings the service modules into existence by asking for their instances in a fixed order. The
 * list in createModules is that order, and a new module belongs after its parent and after the
 * modules whose callbacks it uses.
 */
#include "Modules/ModuleTree.h"

#include "Modules/Analytics/VGFireBase.h"
#include "Modules/Analytics/VGFirebaseCustomAdImpression.h"
#include "Modules/Analytics/VGGameAnalytics.h"
#include "Modules/Analytics/VGAnalyticsManager.h"
#include "Modules/Core/VGCore.h"
#include "Modules/IAP/VGIAPManager.h"
#include "Modules/IAP/VGRevenuecat.h"
#include "Modules/MMP/VGAdjust.h"
#include "Modules/MMP/VGAdjustLtvTracker.h"
#include "Modules/MMP/VGFacebook.h"
#include "Modules/MMP/VGFacebookLtvTracker.h"
#include "Modules/MMP/VGMMPManager.h"
#include "Modules/Monetization/VGAmazonWithMax.h"
#include "Modules/Monetization/VGAppharbrManager.h"
#include "Modules/Monetization/VGMax.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Modules/RemoteConfig/VGOVRemoteConfig.h"
#include "Modules/RemoteConfig/VGOVRemoteConfigNetworkAttribution.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Modules/Tools/VGNoInternetPopup.h"
#include "Modules/Tools/VGUpdatePopup.h"
#include "Modules/UserConsent/VGATTManager.h"
#include "Modules/UserConsent/VGATTPrePopupManager.h"
#include "Modules/UserConsent/VGCustomGDPR.h"
#include "Modules/UserConsent/VGGoogleUMP.h"
#include "Modules/UserConsent/VGUserConsentManager.h"

namespace Vantigo {

namespace {

// The fold over the comma operator runs from left to right, so the order of the template arguments
// is the order of creation. The returned references aren't needed.
template<typename... Modules>
void create()
{
    (Modules::Instance(), ...);
}

} // namespace

void createModules() // parents before their children
{
    // VGAdjust and VGFacebook come before their LTV trackers, which start after them. VGMax comes
    // before VGAmazonWithMax, which subscribes to its callbacks and takes over its first load.
    create<VGCore, VGRemoteConfigManager, VGOVRemoteConfig, VGOVRemoteConfigNetworkAttribution, VGUserConsentManager,
           VGGDPRManager, VGCustomGDPR, VGGoogleUMP, VGATTPrePopupManager, VGATTManager, VGNativeATT,
           VGAnalyticsManager, VGFireBase, VGGameAnalytics, VGMediationManager, VGMax, VGAmazonWithMax,
           VGAppharbrManager, VGMMPManager, VGAdjust, VGFacebook, VGAdjustLtvTracker, VGFacebookLtvTracker,
           VGIAPManager, VGRevenuecat>();
    // Created last, when the modules above already exist.
    VGFirebaseCustomAdImpression::Instance();
    VGNoInternetPopup::Instance();
    VGUpdatePopup::Instance();
}

} // namespace Vantigo
