#pragma once

#include "Modules/Monetization/VGAdType.h"

#include <optional>

namespace Vantigo::inline Monetization {

enum class VGPlatform { IOS, Android, Amazon };

VGPlatform currentStore(); // that the build is for

// One place for ads, as the network knows it.
struct VGAdUnit
{
    QString unitId;
    VGAdType adType = VGAdType::Interstitial;
    VGPlatform platform = VGPlatform::IOS;
    int prio = 0;     // the lowest loads first
    int timeout = -1; // seconds to load; none when not above 0

    // "RV:1:ANDROID:unit7:15" as it comes from afar: type, prio, platform, id and perhaps a timeout. Blanks are
    // ignored.
    static std::optional<VGAdUnit> fromRemote(QString text);
};

} // namespace Vantigo::inline Monetization
