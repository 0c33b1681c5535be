#pragma once

#include "Modules/Monetization/VGAdInfo.h"

namespace Vantigo::inline Monetization {

// How many ads of a format were seen since the game was installed.
class VGMediationImpressionCounter
{
public:
    static QString GetPlayerPrefKey(VGAdType type); // empty for a format that is not counted
    static int GetTotalCount(VGAdType type);
    static void IncrementCount(VGAdType type);
};

// What they have brought in.
class VGMediationLtvTracker
{
public:
    static QString GetImpressionLtv();     // as it is stored
    static double GetImpressionLtvValue(); // throws std::invalid_argument when what is stored is no number
    static void SaveImpressionRevenue(const VGAdInfo &ad);
};

} // namespace Vantigo::inline Monetization
