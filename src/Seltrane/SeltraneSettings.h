/*
 * Ties each remote key to a constant that is called like a function to read the setting.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Settings that can be changed remotely.
namespace Pelmora::SeltraneSettings {

inline constexpr TextSetting SeltraneConfig{"seltrane_config"};
inline constexpr TextSetting SeltraneDifficultyConfig{"seltrane_difficulty_config"};
// A JSON list, from which openTutorial() picks the entry for the selected language.
inline constexpr TextSetting SeltraneTutorialConfig{"seltrane_tutorial_config"};
inline constexpr TextSetting SeltraneHintsConfig{"seltrane_hints_config"};
inline constexpr IntSetting SeltraneLockedCount{"seltrane_locked_count", 0};
// In seconds, counted from the end of the level-start ad.
inline constexpr IntSetting SeltraneLevelStartAdCooldown{"seltrane_level_start_interstitial_cooldown", 30};

} // namespace Pelmora::SeltraneSettings
