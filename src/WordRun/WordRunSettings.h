#pragma once

#include "Shell/RemoteSetting.h"

// Remote settings.
namespace Pelmora::WordRunSettings {

inline constexpr BoolSetting WordRunIsEnabled{"word_run_enabled"};
inline constexpr TextSetting WordRunConfig{"wordrun_config"};

} // namespace Pelmora::WordRunSettings
