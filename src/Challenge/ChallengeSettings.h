#pragma once

#include "Shell/RemoteSetting.h"

// What can be changed from afar.
namespace Pelmora::ChallengeSettings {

inline constexpr BoolSetting ChallengeEnable7Letters{"challenge_enable_7_letters"};

} // namespace Pelmora::ChallengeSettings
