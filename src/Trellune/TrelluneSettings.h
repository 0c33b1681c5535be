/*
 * Ties each setting of the crossword event to its remote key, as a text or a whole number.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Settings that can be changed remotely.
namespace Pelmora::TrelluneSettings {

inline constexpr TextSetting TrelluneConfig{"trellune_config"};
inline constexpr TextSetting TrelluneTutorialConfig{"trellune_tutorial_config"};
inline constexpr TextSetting TrelluneHintsConfig{"trellune_hints_config"};
inline constexpr TextSetting TrelluneEGPConfig{"trellune_egp_config"};
inline constexpr IntSetting TrelluneLockedCount{"trellune_locked_count", 0};
// Compared with level numbers that start at 1, so a value of 0 puts the interstitial before every
// level.
inline constexpr IntSetting TrelluneInterstitialAdsMinimumLevel{"trellune_interstitials_minimum_level", 0};

} // namespace Pelmora::TrelluneSettings
