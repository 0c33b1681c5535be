/*
 * Holds the remote switch for challenges with words of seven letters.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Remote settings.
namespace Pelmora::ChallengeSettings {

inline constexpr BoolSetting ChallengeEnable7Letters{"challenge_enable_7_letters"};

} // namespace Pelmora::ChallengeSettings
