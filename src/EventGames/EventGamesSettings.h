#pragma once

#include "Shell/RemoteSetting.h"

// Settings that can be changed remotely.
namespace Pelmora::EventGamesSettings {

inline constexpr IntSetting EventsPipCooldown{"events_pip_cooldown_seconds", 21600};

} // namespace Pelmora::EventGamesSettings
