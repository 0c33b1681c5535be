/*
 * Names the season pass's remote settings: an on/off switch and a configuration text.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Remote settings.
namespace Pelmora::SeasonPassSettings {

inline constexpr BoolSetting BattlePassEnabled{"BattlePassEnabled"};
inline constexpr TextSetting BattlePassConfig{"battle_pass_config"};

} // namespace Pelmora::SeasonPassSettings
