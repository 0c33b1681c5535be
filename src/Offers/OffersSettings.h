/*
 * Names the offers' remote settings, each as a typed compile-time constant that holds the
 * setting's key. The quoted key identifies the setting, not the constant's name: a constant can be
 * renamed freely, but another string means another setting.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Remote settings.
namespace Pelmora::OffersSettings {

inline constexpr BoolSetting FreeCarouselEnabled{"FreeCarouselEnabled"};
inline constexpr IntSetting FreeCarouselCohort{"FreeCarouselCohort", 0};
inline constexpr TextSetting FreeCarouselConfig{"free_carousel_config"};
inline constexpr TextSetting FreeCarouselConfigAlt1{"free_carousel_config_alt_1"};
inline constexpr TextSetting FreeCarouselConfigAlt2{"free_carousel_config_alt_2"};
inline constexpr BoolSetting starterPackEnabled{"StarterPackEnabled", true, RemoteSource::Publisher};
inline constexpr IntSetting StarterPackBundle{"StarterPackBundle", 2};     // starts at 1
inline constexpr IntSetting StarterPackDuration{"StarterPackDuration", 3}; // days
// This switch and the seasonal ones below pass only a key, so publisherSwitch() must stay usable
// at compile time.
inline constexpr BoolSetting MilestoneBundleEnabled = publisherSwitch("MilestoneBundleEnabled");
inline constexpr BoolSetting ValentineDaysBundleEnabled = publisherSwitch("ValentineDaysBundleEnabled");
inline constexpr BoolSetting StPatrickBundleEnabled = publisherSwitch("StPatrickBundleEnabled");
inline constexpr BoolSetting EasterBundleEnabled = publisherSwitch("EasterBundleEnabled");
inline constexpr BoolSetting DragonBoatBundleEnabled = publisherSwitch("DragonBoatBundleEnabled");
// The key has "day" where the switch above has "Days", so neither can be derived from the other.
inline constexpr TextSetting ValentineDayBundleConfig{"valentine_day_bundle_config"};
inline constexpr TextSetting StPatrickBundleConfig{"st_patrick_bundle_config"};
inline constexpr TextSetting EasterBundleConfig{"easter_bundle_config"};
inline constexpr TextSetting DragonBoatBundleConfig{"dragon_boat_bundle_config"};

} // namespace Pelmora::OffersSettings
