/*
 * Declares the remote settings that switch the prize wheel on, configure it and hold its locked
 * count.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Remote settings.
namespace Pelmora::PrizeWheelSettings {

inline constexpr BoolSetting RouletteEnabled{"roulette_enabled"};
inline constexpr TextSetting RouletteConfig{"roulette_config"};
inline constexpr IntSetting RouletteLockedCount{"roulette_locked_count", 60};

} // namespace Pelmora::PrizeWheelSettings
