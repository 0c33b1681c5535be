#pragma once

#include "Platform/Ads.h"

namespace Vantigo::inline Monetization {

using VGAdPosition = Pelmora::Platform::AdPosition;

} // namespace Vantigo::inline Monetization
