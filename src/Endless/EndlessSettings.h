/*
 * Pairs each remote key for the ads of endless mode with an integer.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Remote settings.
namespace Pelmora::EndlessSettings {

inline constexpr IntSetting EndlessAdInterval{"endless_ad_interval", 1};
inline constexpr IntSetting EndlessLevelsWithNoAds{"endless_no_ads_levels", 3};

} // namespace Pelmora::EndlessSettings
