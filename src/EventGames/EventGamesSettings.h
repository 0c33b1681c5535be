#pragma once

#include "Shell/RemoteSetting.h"

// What can be changed from afar.
namespace Pelmora::EventGamesSettings {

inline constexpr IntSetting EventsPipCooldown{"events_pip_cooldown_seconds", 21600};

} // namespace Pelmora::EventGamesSettings
