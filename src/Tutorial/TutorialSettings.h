/*
 * Names the tutorial's remote settings: a switch for ads and the document with its setups.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Remote settings.
namespace Pelmora::TutorialSettings {

inline constexpr BoolSetting FTUETutorialAllowAds{"ftue_tutorial_allow_ads"};
// readOnboardingSetup builds the name of the built-in file from this key, so rename both together.
inline constexpr DocumentSetting FTUETutorialConfigs{"ftue_base_game_tutorial_configs"};

} // namespace Pelmora::TutorialSettings
