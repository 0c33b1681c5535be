#pragma once

#include "Modules/Base/VGModule.h"
#include "Modules/Monetization/VGAdType.h"

#include <QUrl>

#include <vector>

namespace Vantigo::inline Core {

class VGCoreCallbacks : public VGModuleCallbacks
{
public:
    Event<> OnAdsRemoved;
    Event<> OnAdsRestored;
    Event<const QUrl &> VGDeeplinkActivated; // a link to the modules: vgsdk://...

    void Clear() override;
};

// The root of the modules, for everybody else.
class VantigoSDK
{
public:
    static VGCoreCallbacks &Callbacks();
    static bool IsInitialized(); // every module is there

    // Ads that this player does not see any more. No types stand for all of them.
    static void RemoveAds(const std::vector<VGAdType> &types = {});
    static void RestoreAds();
    static bool IsNoAd(VGAdType type);

    static bool IsFirstConnection();
    static bool IsConnectedToInternet();
    static int DaysSinceFirstCo();
    static int DaysSinceLastCo();
    static int CurrentSessionNumber(); // 1 in the first run
};

} // namespace Vantigo::inline Core
