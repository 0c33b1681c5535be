/*
 * Names the remote settings of the daily game, each with its key and most with a default.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Remote settings.
namespace Pelmora::DailySettings {

inline constexpr IntSetting DailyNoAdsGames{"daily_no_ads_games_count", 0};
// With one entry, each win brings 5 points.
inline constexpr TextSetting DailyRewardPoints{
    "daily_reward_points", R"({"DailyPointsReward":{"DailyPointPerAttempts":[{"points":5,"attempts":1}]}})"};
inline constexpr BoolSetting NewEndGameScreenEnabled{"new_end_game_screen_enabled_key"};
inline constexpr TextSetting ResetPriceTable{"reset_price_table", R"(["10","15"])"};
inline constexpr IntSetting FreeResetPerDay{"free_reset_per_day", 3};

} // namespace Pelmora::DailySettings
