#pragma once

#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Shell/RemoteSetting.h"

#include <QObject>

#include <functional>
#include <optional>

namespace Pelmora {

// What the makers of the game can change from afar. Every setting is read by calling it, with or without an instance:
//
//     if (RemoteConfigManager::EnableEconomy()) ...
//
// A test sets values by filling firebaseValue or publisherValue of an instance of its own.
class RemoteConfigManager : public QObject, public Service<RemoteConfigManager>
{
    Q_OBJECT

public:
    using Lookup = std::function<std::optional<QString>(const QString &key)>; // empty: the key is not set there
    Lookup firebaseValue;
    Lookup publisherValue;

    RemoteConfigManager();
    ~RemoteConfigManager() override;

    // Start-up awaits both. They go on by themselves when the line is slow, so that it never keeps the player waiting;
    // false: the answer has not come yet.
    static constexpr double LongestWait = 4; // real seconds
    Task<bool> FetchFirebase(double longestWait = LongestWait);
    Task<bool> FetchServerTime(double longestWait = LongestWait); // tried again until the server's clock runs

signals:
    void OnFirebaseRemoveConfigInitialized(); // after each fetch that succeeded

public:
    static constexpr RemoteSource Publisher = RemoteSource::Publisher;
    static constexpr RemoteSource Firebase = RemoteSource::Firebase;

    // Saves, accounts, start-up
    static constexpr IntSetting CloudSaveWriteCooldownSeconds{"cloud_save_write_cooldown_seconds", 86400};
    static constexpr BoolSetting ProviderGPGSEnabled{"provider_gpgs_enabled", true};
    static constexpr BoolSetting ProviderAppleEnabled{"provider_apple_enabled", true};
    static bool ProviderFacebookEnabled() { return true; }
    static constexpr IntSetting InactivityTimeLimit{"inactivity_time_limit_seconds", 10800};
    static constexpr IntSetting FirstSessionGameMode{"first_session_game_mode_trigger", 0};
    static constexpr BoolSetting HapticsEnabled{"haptics_enabled"};
    static constexpr TextSetting ShareLink{"share_link", "https://play.pelmora.example/word?source=share"};

    // Ads
    static constexpr TextSetting LevelInterstitialLocation{
        "level_interstitial_location",
        R"({"daily":1,"endless":1,"wordrun":1,"seltrane":1,"trellune":1,"challenge":1})"};
    static constexpr IntSetting DailyNoAdsGames{"daily_no_ads_games_count", 0};
    static constexpr IntSetting EndlessAdInterval{"endless_ad_interval", 1};
    static constexpr IntSetting EndlessLevelsWithNoAds{"endless_no_ads_levels", 3};
    static constexpr BoolSetting EnableInterOnShopEnter{"enable_interstitial_on_shop_enter", true};
    static constexpr BoolSetting EnableInterOnShopExit{"enable_interstitial_on_shop_exit", true};
    static constexpr BoolSetting RemoveAdsPromptEnabled{"remove_ads_prompt_enabled"};
    static constexpr IntSetting RemoveAdsPromptCooldown{"remove_ads_prompt_cooldown", 0};
    static constexpr IntSetting RemoveAdsPromptMinimumGames{"remove_ads_prompt_minimum_games", 0};

    // Wallet and store
    static constexpr BoolSetting EnableEconomy{"enable_economy"};
    static constexpr IntSetting EconomySyncCooldownSeconds{"economy_sync_cooldown_seconds", 43200};
    static constexpr DocumentSetting ShopConfig{"shop_config"};
    static constexpr TextSetting ShopMainBanner{"shop_main_banner",
                                                R"({"mainBannerLocKey":"","mainBannerSpriteName":""})"};
    static constexpr BoolSetting FirstPurchaseRewardEnabled{"FirstPurchaseRewardEnabled", false, Publisher};
    static constexpr BoolSetting HardCurrencySaleEnabled{"HardCurrencySaleEnabled", false, Publisher};
    static constexpr TextSetting HardCurrencyConfig{"hard_currency_sale_config"};
    static constexpr TextSetting ExchangeStoreConfig{"exchange_store_config"};

    // Prize wheel and free offers
    static constexpr BoolSetting RouletteEnabled{"roulette_enabled"};
    static constexpr TextSetting RouletteConfig{"roulette_config"};
    static constexpr IntSetting RouletteLockedCount{"roulette_locked_count", 60};
    static constexpr BoolSetting FreeCarouselEnabled{"FreeCarouselEnabled"};
    static constexpr IntSetting FreeCarouselCohort{"FreeCarouselCohort", 0};
    static constexpr TextSetting FreeCarouselConfig{"free_carousel_config"};
    static constexpr TextSetting FreeCarouselConfigAlt1{"free_carousel_config_alt_1"};
    static constexpr TextSetting FreeCarouselConfigAlt2{"free_carousel_config_alt_2"};

    // Bundles
    static constexpr BoolSetting starterPackEnabled{"StarterPackEnabled", true, Publisher};
    static constexpr IntSetting StarterPackBundle{"StarterPackBundle", 2};     // counted from 1
    static constexpr IntSetting StarterPackDuration{"StarterPackDuration", 3}; // days
    static constexpr BoolSetting MilestoneBundleEnabled{"MilestoneBundleEnabled", false, Publisher};
    static constexpr BoolSetting ValentineDaysBundleEnabled{"ValentineDaysBundleEnabled", false, Publisher};
    static constexpr BoolSetting StPatrickBundleEnabled{"StPatrickBundleEnabled", false, Publisher};
    static constexpr BoolSetting EasterBundleEnabled{"EasterBundleEnabled", false, Publisher};
    static constexpr BoolSetting DragonBoatBundleEnabled{"DragonBoatBundleEnabled", false, Publisher};
    static constexpr TextSetting ValentineDayBundleConfig{"valentine_day_bundle_config"};
    static constexpr TextSetting StPatrickBundleConfig{"st_patrick_bundle_config"};
    static constexpr TextSetting EasterBundleConfig{"easter_bundle_config"};
    static constexpr TextSetting DragonBoatBundleConfig{"dragon_boat_bundle_config"};
    static constexpr BoolSetting ThemeShardingEnabled{"ThemeShardingEnabled", false, Publisher};
    static constexpr BoolSetting ChristmasThemePackEnabled{"ChristmasThemePackEnabled", false, Publisher};
    static constexpr IntSetting WinterPackStarttime{"WinterPackStarttime", 1733433268}; // Unix seconds, as the next
    static constexpr IntSetting WinterPackEndTime{"WinterPackEndTime", 1736067600};

    // Daily word and its calendar
    static constexpr IntSetting DailyLevelUnlockSevenDays{"daily_level_unlock_seven_days", 5};
    static constexpr IntSetting DailyLevelUnlockBeforeSevenDays{"daily_level_unlock_before_seven_days", 10};
    static constexpr IntSetting DailyLevelUnlockOtherMonth{"daily_level_unlock_other_month", 15};
    static constexpr IntSetting DailyRvUnlockCount{"daily_rv_unlock_count", -1, Publisher}; // -1: not limited
    static constexpr BoolSetting DailyProgressEnabled{"daily_progress_enable"};
    static constexpr TextSetting DailyProgressReward{"daily_progress_reward", R"({"id":"GEM","amount":10})"};
    static constexpr DocumentSetting DailyRewardConfig{"daily_reward_config"};
    static constexpr TextSetting DailyRewardPoints{
        "daily_reward_points", R"({"DailyPointsReward":{"DailyPointPerAttempts":[{"points":5,"attempts":1}]}})"};

    // Modes
    static constexpr BoolSetting WordRunIsEnabled{"word_run_enabled"};
    static constexpr TextSetting WordRunConfig{"wordrun_config"};
    static constexpr BoolSetting NormalModeEnabled{"NormalModeEnabled", true, Publisher};
    static constexpr TextSetting NormalModeEnergyConfig{"NormalModeEnergyConfig",
                                                        R"({"MaxEnergy":5,"RefillTime":1200})"};
    static constexpr IntSetting EnergydailyRVAdsPurchases{"EnergydailyRVAdsPurchases", 5, Publisher};
    static constexpr IntSetting EnergyFullPackCost{"EnergyFullPackCost", 100, Publisher};
    static constexpr BoolSetting ChallengeEnable7Letters{"challenge_enable_7_letters"};
    static constexpr BoolSetting FTUETutorialAllowAds{"ftue_tutorial_allow_ads"};
    static constexpr DocumentSetting FTUETutorialConfigs{"ftue_base_game_tutorial_configs"};
    static constexpr IntSetting OnBoardingSetupID{"OnboardingSetupID", 1, Publisher};
    static constexpr BoolSetting KeyboardCorrectLettersHintEnabled{"KeyboardCorrectLettersHintEnabled", true,
                                                                   Publisher};
    static constexpr BoolSetting NewEndGameScreenEnabled{"new_end_game_screen_enabled_key"};
    static constexpr BoolSetting DecorationsEnable{"decorations_enable"};
    static constexpr BoolSetting EndGamePurchaseEnabled{"egp_enable", true};
    static constexpr TextSetting EndGamePurchasePriceTable{
        "egp_tiers_table", R"([{"rvad":{"reward":"1"},"hc":{"reward":"0","amount":"0"}}])"};
    static constexpr BoolSetting ResetEnabled{"reset_enabled"};
    static constexpr TextSetting ResetPriceTable{"reset_price_table", R"(["10","15"])"};
    static constexpr IntSetting FreeResetPerDay{"free_reset_per_day", 3};
    static int FreeHintsPerDay() { return 1; } // -1 would mean no limit
    static QString GetNormalModeJSONConfig(const QString &language, bool firebaseOnly = false); // shipped with the game

    // Crossword and letter board
    static constexpr BoolSetting TrelluneEnabled{"trellune_enabled"};
    static constexpr TextSetting TrelluneConfig{"trellune_config"};
    static constexpr TextSetting TrelluneTutorialConfig{"trellune_tutorial_config"};
    static constexpr TextSetting TrelluneHintsConfig{"trellune_hints_config"};
    static constexpr TextSetting TrelluneEGPConfig{"trellune_egp_config"};
    static constexpr IntSetting TrelluneLockedCount{"trellune_locked_count", 0};
    static constexpr IntSetting TrelluneInterstitialAdsMinimumLevel{"trellune_interstitials_minimum_level", 0};
    static constexpr BoolSetting SeltraneIsEnabled{"seltrane_enabled"};
    static constexpr TextSetting SeltraneConfig{"seltrane_config"};
    static constexpr TextSetting SeltraneDifficultyConfig{"seltrane_difficulty_config"};
    static constexpr TextSetting SeltraneTutorialConfig{"seltrane_tutorial_config"};
    static constexpr TextSetting SeltraneHintsConfig{"seltrane_hints_config"};
    static constexpr IntSetting SeltraneLockedCount{"seltrane_locked_count", 0};
    static constexpr IntSetting SeltraneLevelStartAdCooldown{"seltrane_level_start_interstitial_cooldown", 30};
    static constexpr IntSetting EventsPipCooldown{"events_pip_cooldown_seconds", 21600};

    // Progress
    static bool BottomPanelEnabled() { return true; }
    static constexpr BoolSetting PlayerStatsEnabled{"PlayerStatsEnabled", false, Publisher};
    static constexpr BoolSetting BattlePassEnabled{"BattlePassEnabled"};
    static constexpr TextSetting BattlePassConfig{"battle_pass_config"};
    static constexpr IntSetting WorldIQBaseValue{"WorldIQBaseValue", 25, Publisher};
    static constexpr IntSetting WorldIQPerGuess{"WorldIQPerGuess", 5, Publisher};

    // Leaderboards
    static bool LeaderboardDailyEnabled() { return true; }
    static bool LeaderboardEndlessEnabled() { return true; }
    static bool LeaderboardWordRunEnabled() { return true; }
    static constexpr IntSetting LeaderboardBucketSize{"leaderboard_bucket_size", 15};
    static constexpr IntSetting LeaderboardScoreX{"leaderboard_score_x", 20};
    static constexpr IntSetting LeaderboardScoreY{"leaderboard_score_y", -2};
    static constexpr IntSetting LeaderboardScoreHintReduction{"leaderboard_score_hint_reduction", 1};
    static constexpr IntSetting LeaderboardScoreResetReduction{"leaderboard_score_reset_reduction", 10};
    static constexpr TextSetting LeaderboardDailyRewards{"leaderboard_daily_rewards"};
    static constexpr TextSetting LeaderboardEndlessRewards{"leaderboard_endless_rewards"};
    static constexpr TextSetting LeaderboardWordRunRewards{"leaderboard_wordrun_rewards"};
    static constexpr IntSetting LeaderboardLockedCount{"leaderboard_locked_count", 5};
    static constexpr IntSetting LeaderboardMainButtonOutOfTime{"leaderboard_main_button_out_of_time_seconds", 86400};
    static constexpr IntSetting LeaderboardTournamentOutOfTime{"leaderboard_tournament_out_of_time_seconds", 86400};
    static constexpr BoolSetting LeaderboardEventsEnabled{"LeaderboardEventsEnabled", false, Publisher};
    static constexpr TextSetting DailyLeaderboardEventsConfig{"leaderboard_events_dailyword", nullptr, Firebase};
    static constexpr TextSetting EndlessLeaderboardEventsConfig{"leaderboard_events_endless", nullptr, Firebase};
    static constexpr TextSetting WordrunLeaderboardEventsConfig{"leaderboard_events_wordrun", nullptr, Firebase};
    static constexpr TextSetting TrelluneLeaderboardEventsConfig{"leaderboard_events_trellune", nullptr, Firebase};
    static constexpr TextSetting SeltraneLeaderboardEventsConfig{"leaderboard_events_seltrane", nullptr, Firebase};

private:
    Task<> fetchFirebase(Reply<bool> ended);
    void beginFetchingTime();
    Task<> fetchServerTime();

    TaskHandle m_timeFetch;
};

} // namespace Pelmora
