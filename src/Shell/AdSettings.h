#pragma once

#include "Shell/RemoteSetting.h"

// Remote settings for the pacing of AdManager::ShowInterstitial(). Modes have settings of their own.
namespace Pelmora::AdSettings {

inline constexpr IntSetting InterstitialAfterWords{"interstitial_after_words", 3}; // finished since the last one
inline constexpr IntSetting InterstitialPauseSeconds{"interstitial_pause_seconds", 180};

} // namespace Pelmora::AdSettings
