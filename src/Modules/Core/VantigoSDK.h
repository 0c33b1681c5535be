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
    Event<const QUrl &> VGDeeplinkActivated; // the game was opened with a link like vgsdk://...

    void Clear() override;
};

// Access to the root module for the rest of the game.
class VantigoSDK
{
public:
    static VGCoreCallbacks &Callbacks();
    static bool IsInitialized(); // all modules have started

    // Hides ads for this player. Without types, hides all of them.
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
