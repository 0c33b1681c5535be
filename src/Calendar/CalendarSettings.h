/*
 * Lists the calendar's remote settings as constants, which other code calls like functions to get
 * the value.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Remote settings.
namespace Pelmora::CalendarSettings {

// calculateGemCost() picks one of these three prices by the age of the day.
inline constexpr IntSetting DailyLevelUnlockSevenDays{"daily_level_unlock_seven_days", 5};
inline constexpr IntSetting DailyLevelUnlockBeforeSevenDays{"daily_level_unlock_before_seven_days", 10};
inline constexpr IntSetting DailyLevelUnlockOtherMonth{"daily_level_unlock_other_month", 15};
inline constexpr IntSetting DailyRvUnlockCount{"daily_rv_unlock_count", -1, RemoteSource::Publisher}; // -1: not limited
inline constexpr BoolSetting DailyProgressEnabled{"daily_progress_enable"};
inline constexpr TextSetting DailyProgressReward{"daily_progress_reward", R"({"id":"GEM","amount":10})"};
// Has no value here: readDailyRewardConfig() turns to a built-in file if the text is unusable.
inline constexpr DocumentSetting DailyRewardConfig{"daily_reward_config"};

} // namespace Pelmora::CalendarSettings
