#pragma once

#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Shell/RemoteSetting.h"
#include "Shell/WorldWatch.h"

#include <QObject>

#include <functional>
#include <optional>

namespace Pelmora {

// Settings that can be changed remotely. Those used by several folders are here, the others in
// <Feature>/<Feature>Settings.h. Call a setting to read it; no instance is needed:
//
//     if (RemoteConfigManager::EnableEconomy()) ...
//
// The values here apply only if no value was published: see assets/Settings/README.md. Tests create their own instance
// and set firebaseValue or publisherValue.
class RemoteConfigManager : public QObject, public Service<RemoteConfigManager>
{
    Q_OBJECT

public:
    using Lookup = std::function<std::optional<QString>(const QString &key)>; // empty: the key isn't set there
    Lookup firebaseValue;
    Lookup publisherValue;

    RemoteConfigManager();
    ~RemoteConfigManager() override;

    // Called during start-up. On a slow connection they return false after `longestWait`, so that the player doesn't
    // have to wait, and continue in the background.
    static constexpr double LongestWait = 4; // in real seconds
    Task<bool> FetchFirebase(double longestWait = LongestWait);
    Task<bool> FetchPublisher(double longestWait = LongestWait);  // the service modules fetch them when they start
    Task<bool> FetchServerTime(double longestWait = LongestWait); // repeated until the server's clock is running
    void BeginFetchingTime();

public:
    static constexpr RemoteSource Publisher = RemoteSource::Publisher;
    static constexpr RemoteSource Firebase = RemoteSource::Firebase;

    // --- Saves, accounts, start-up ---
    static constexpr IntSetting CloudSaveWriteCooldownSeconds{"cloud_save_write_cooldown_seconds", 86400};
    static constexpr IntSetting FirstSessionGameMode{"first_session_game_mode_trigger", 0};
    static constexpr BoolSetting HapticsEnabled{"haptics_enabled"};
    static constexpr TextSetting ShareLink{"share_link", "https://play.pelmora.example/word?source=share"};

    // --- Ads ---
    static constexpr TextSetting LevelInterstitialLocation{
        "level_interstitial_location",
        R"({"daily":1,"endless":1,"wordrun":1,"seltrane":1,"trellune":1,"challenge":1})"};
    static constexpr BoolSetting RemoveAdsPromptEnabled{"remove_ads_prompt_enabled"};
    static constexpr IntSetting RemoveAdsPromptCooldown{"remove_ads_prompt_cooldown", 0};
    static constexpr IntSetting RemoveAdsPromptMinimumGames{"remove_ads_prompt_minimum_games", 0};

    // --- Wallet and store ---
    static constexpr BoolSetting EnableEconomy{"enable_economy"};
    static constexpr IntSetting EconomySyncCooldownSeconds{"economy_sync_cooldown_seconds", 43200};

    // --- Used by several features ---
    static constexpr BoolSetting ThemeShardingEnabled = publisherSwitch("ThemeShardingEnabled");
    static constexpr IntSetting OnBoardingSetupID{"OnboardingSetupID", 1, Publisher};
    static constexpr BoolSetting KeyboardCorrectLettersHintEnabled{"KeyboardCorrectLettersHintEnabled", true,
                                                                   Publisher};
    static int FreeHintsPerDay() { return 1; } // -1 would mean no limit
    // Part of the game's assets.
    static QString GetNormalModeJSONConfig(const QString &language, bool firebaseOnly = false);
    static constexpr BoolSetting TrelluneEnabled{"trellune_enabled"};
    static constexpr BoolSetting SeltraneIsEnabled{"seltrane_enabled"};
    static bool BottomPanelEnabled() { return true; }
    static constexpr BoolSetting PlayerStatsEnabled = publisherSwitch("PlayerStatsEnabled");
    static constexpr IntSetting WorldIQBaseValue{"WorldIQBaseValue", 25, Publisher};
    static constexpr IntSetting WorldIQPerGuess{"WorldIQPerGuess", 5, Publisher};

private:
    void beginFetchingFirebase();
    Task<> fetchFirebase();
    Task<> fetchServerTime();
    void fetchAgain(Changes changes);

    Reply<bool> m_firebaseTried; // whether the first answer brought the settings
    TaskHandle m_firebaseFetch;
    TaskHandle m_timeFetch;
};

} // namespace Pelmora
