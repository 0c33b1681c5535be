#pragma once

#include "Modules/Monetization/VGAdType.h"

#include <optional>

namespace Vantigo::inline Monetization {

enum class VGPlatform { IOS, Android, Amazon };

VGPlatform currentStore(); // the store that this build is for

// An ad unit, as configured at the ad network.
struct VGAdUnit
{
    QString unitId;
    VGAdType adType = VGAdType::Interstitial;
    VGPlatform platform = VGPlatform::IOS;
    int prio = 0;     // the lowest is loaded first
    int timeout = -1; // loading time limit in seconds; no limit if 0 or less

    // Parses a remote value such as "RV:1:ANDROID:unit7:15": type, priority, platform, id and an optional timeout.
    // Spaces are ignored.
    static std::optional<VGAdUnit> fromRemote(QString text);
};

} // namespace Vantigo::inline Monetization
