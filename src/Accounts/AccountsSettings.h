/*
 * Holds the keys and values of the settings for signing in; the one for Facebook is a plain
 * function, so no remote value changes it.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Settings that can be changed remotely.
namespace Pelmora::AccountsSettings {

inline constexpr BoolSetting ProviderGPGSEnabled{"provider_gpgs_enabled", true};
inline constexpr BoolSetting ProviderAppleEnabled{"provider_apple_enabled", true};
inline bool ProviderFacebookEnabled()
{
    return true;
}
// 10,800 seconds are three hours.
inline constexpr IntSetting InactivityTimeLimit{"inactivity_time_limit_seconds", 10800};

} // namespace Pelmora::AccountsSettings
