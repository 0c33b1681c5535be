/*
 * Declares the keys and defaults of the settings for the boards as constants that are called like
 * functions to read the current value. The first three are plain functions with a fixed result,
 * but callers use them in the same way.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Settings that can be changed remotely.
namespace Pelmora::LeaderboardSettings {

inline bool LeaderboardDailyEnabled()
{
    return true;
}
inline bool LeaderboardEndlessEnabled()
{
    return true;
}
inline bool LeaderboardWordRunEnabled()
{
    return true;
}
// How many of the best players GetScores() asks for. Players below that aren't among the loaded
// entries.
inline constexpr IntSetting LeaderboardBucketSize{"leaderboard_bucket_size", 15};
inline constexpr IntSetting LeaderboardScoreX{"leaderboard_score_x", 20};
inline constexpr IntSetting LeaderboardScoreY{"leaderboard_score_y", -2};
inline constexpr IntSetting LeaderboardScoreHintReduction{"leaderboard_score_hint_reduction", 1};
inline constexpr IntSetting LeaderboardScoreResetReduction{"leaderboard_score_reset_reduction", 10};
inline constexpr TextSetting LeaderboardDailyRewards{"leaderboard_daily_rewards"};
inline constexpr TextSetting LeaderboardEndlessRewards{"leaderboard_endless_rewards"};
inline constexpr TextSetting LeaderboardWordRunRewards{"leaderboard_wordrun_rewards"};
// If on, the menu's bar has a tab for the boards, so they need no button.
inline constexpr IntSetting BottomPanelEnabled{"BottomPanelEnabled", -1, RemoteSource::Publisher};
inline constexpr IntSetting LeaderboardLockedCount{"leaderboard_locked_count", 5};
// In seconds: 86400 is 24 hours.
inline constexpr IntSetting LeaderboardMainButtonOutOfTime{"leaderboard_main_button_out_of_time_seconds", 86400};
// Also in seconds. LeaderboardPanel compares it with the time until the first of its boards ends,
// so by default its isOutOfTime turns true for the last day.
inline constexpr IntSetting LeaderboardTournamentOutOfTime{"leaderboard_tournament_out_of_time_seconds", 86400};
inline constexpr BoolSetting LeaderboardEventsEnabled = publisherSwitch("LeaderboardEventsEnabled");
// The nullptr stands in the place of the default, which has to be filled to name the source after
// it. The same goes for the four settings below, one for each further mode.
inline constexpr TextSetting DailyLeaderboardEventsConfig{"leaderboard_events_dailyword", nullptr,
                                                          RemoteSource::Firebase};
inline constexpr TextSetting EndlessLeaderboardEventsConfig{"leaderboard_events_endless", nullptr,
                                                            RemoteSource::Firebase};
inline constexpr TextSetting WordrunLeaderboardEventsConfig{"leaderboard_events_wordrun", nullptr,
                                                            RemoteSource::Firebase};
inline constexpr TextSetting TrelluneLeaderboardEventsConfig{"leaderboard_events_trellune", nullptr,
                                                             RemoteSource::Firebase};
inline constexpr TextSetting SeltraneLeaderboardEventsConfig{"leaderboard_events_seltrane", nullptr,
                                                             RemoteSource::Firebase};

} // namespace Pelmora::LeaderboardSettings
