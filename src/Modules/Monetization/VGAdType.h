#pragma once

#include "Modules/Base/Event.h"

#include <QString>

#include <array>

namespace Vantigo::inline Monetization {

enum class VGAdType {
    Interstitial,
    Rewarded,
    Banner,
    MREC, // a rectangle
    AppOpen,
    CROSSPROMO, // this and the following types have no ads here; their names are used to save removed ads
    AUDIOADS,
    INGAMEADS,
    OFFLINE,
    SPONSORED,
};

inline constexpr std::array<const char *, 10> AdTypeNames{"Interstitial", "Rewarded",   "Banner",   "MREC",
                                                          "AppOpen",      "CROSSPROMO", "AUDIOADS", "INGAMEADS",
                                                          "OFFLINE",      "SPONSORED"};

inline QString nameOf(VGAdType type)
{
    return QString::fromLatin1(AdTypeNames.at(size_t(type)));
}

} // namespace Vantigo::inline Monetization
