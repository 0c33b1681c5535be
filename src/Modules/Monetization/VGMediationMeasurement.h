#pragma once

#include "Modules/Monetization/VGAdInfo.h"

namespace Vantigo::inline Monetization {

// Counts the ads of each format that were seen since the installation.
class VGMediationImpressionCounter
{
public:
    static QString GetPlayerPrefKey(VGAdType type); // empty if the format isn't counted
    static int GetTotalCount(VGAdType type);
    static void IncrementCount(VGAdType type);
};

// The total revenue of these ads.
class VGMediationLtvTracker
{
public:
    static QString GetImpressionLtv();     // as saved
    static double GetImpressionLtvValue(); // throws std::invalid_argument if the saved text isn't a number
    static void SaveImpressionRevenue(const VGAdInfo &ad);
};

} // namespace Vantigo::inline Monetization
