/*
 * Declares the remote settings of the classic modes with their keys and, for some, built-in
 * values.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Remote settings.
namespace Pelmora::ClassicSettings {

inline constexpr BoolSetting DecorationsEnable{"decorations_enable"};
inline constexpr BoolSetting EndGamePurchaseEnabled{"egp_enable", true};
// readExtraTriesTiers() falls back on this text, so it must parse and contain at least one tier.
inline constexpr TextSetting EndGamePurchasePriceTable{"egp_tiers_table",
                                                       R"([{"rvad":{"reward":"1"},"hc":{"reward":"0","amount":"0"}}])"};
inline constexpr BoolSetting ResetEnabled{"reset_enabled"};

} // namespace Pelmora::ClassicSettings
