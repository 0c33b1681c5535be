#pragma once

#include "Shell/RemoteSetting.h"

// What can be changed from afar.
namespace Pelmora::SeasonPassSettings {

inline constexpr BoolSetting BattlePassEnabled{"BattlePassEnabled"};
inline constexpr TextSetting BattlePassConfig{"battle_pass_config"};

} // namespace Pelmora::SeasonPassSettings
