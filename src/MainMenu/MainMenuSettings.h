#pragma once

#include "Shell/RemoteSetting.h"

// Remote settings.
namespace Pelmora::MainMenuSettings {

inline constexpr IntSetting UpdateGems{"update_gems", 20}; // for players who updated when the game asked them to

} // namespace Pelmora::MainMenuSettings
