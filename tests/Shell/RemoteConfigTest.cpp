#include "Calendar/CalendarSettings.h"
#include "Classic/ClassicSettings.h"
#include "Core/Words/Languages.h"
#include "Daily/DailySettings.h"
#include "Engine/Json.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "Levels/LevelsSettings.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Modules/Tools/SimpleJsonHelpers.h"
#include "PrizeWheel/PrizeWheelSettings.h"
#include "Shell/RemoteConfigManager.h"
#include "ShellFixture.h"
#include "Store/StoreSettings.h"
#include "Trellune/TrelluneSettings.h"
#include "Tutorial/TutorialSettings.h"

using namespace Pelmora;
using Config = RemoteConfigManager;

TEST_F(ShellFixture, EachSettingKnowsWhoMaySetIt)
{
    EXPECT_FALSE(Config::EnableEconomy()); // also works without an instance

    RemoteConfigManager manager;
    QHash<QString, QString> firebase, publisher;
    const auto lookUp = [](const QHash<QString, QString> &values) {
        return [&values](const QString &key) {
            return values.contains(key) ? std::optional(values.value(key)) : std::nullopt;
        };
    };
    manager.firebaseValue = lookUp(firebase);
    manager.publisherValue = lookUp(publisher);

    EXPECT_EQ(PrizeWheelSettings::RouletteLockedCount(), 60);
    firebase["roulette_locked_count"] = "7";
    EXPECT_EQ(PrizeWheelSettings::RouletteLockedCount(), 7);
    publisher["roulette_locked_count"] = "9"; // has priority
    EXPECT_EQ(PrizeWheelSettings::RouletteLockedCount(), 9);

    firebase["WorldIQPerGuess"] = "50"; // only the publisher may set this
    EXPECT_EQ(Config::WorldIQPerGuess(), 5);
    publisher["WorldIQPerGuess"] = "6";
    EXPECT_EQ(Config::WorldIQPerGuess(), 6);

    EXPECT_TRUE(LeaderboardSettings::DailyLeaderboardEventsConfig().isNull());
    publisher["leaderboard_events_dailyword"] = "[1]"; // only Firebase may set this
    EXPECT_TRUE(LeaderboardSettings::DailyLeaderboardEventsConfig().isNull());
    firebase["leaderboard_events_dailyword"] = "[2]";
    EXPECT_EQ(LeaderboardSettings::DailyLeaderboardEventsConfig(), "[2]");

    firebase["egp_enable"] = "FALSE";
    EXPECT_FALSE(ClassicSettings::EndGamePurchaseEnabled());
    for (const char *broken : {"maybe", "{}"}) {
        firebase["egp_enable"] = firebase["free_reset_per_day"] = broken;
        EXPECT_TRUE(ClassicSettings::EndGamePurchaseEnabled()) << broken;
        EXPECT_EQ(DailySettings::FreeResetPerDay(), 3) << broken;
    }
}

// With the game's own defaults, and values as they come from the publisher's server.
TEST_F(ShellFixture, ThePublisherWritesAValueInAnyForm)
{
    RemoteConfigManager manager;
    Vantigo::VGRemoteConfigManager::Instance();
    const auto publish = [](const char *key, const char *json) {
        Vantigo::VGRemoteConfig::OverrideDefaultValue(key, Vantigo::SimpleJsonHelpers::GetObjectFromJsonNode({json}));
    };
    for (const char *on : {"true", "1", "\"True\"", "\"1\""}) {
        publish("PlayerStatsEnabled", "false");
        EXPECT_FALSE(Config::PlayerStatsEnabled());
        publish("PlayerStatsEnabled", on);
        EXPECT_TRUE(Config::PlayerStatsEnabled()) << on;
    }
    EXPECT_EQ(LevelsSettings::EnergydailyRVAdsPurchases(), 5);
    for (const char *json : {"-1", "\"-1\""}) {
        publish("WorldIQPerGuess", "7");
        EXPECT_EQ(Config::WorldIQPerGuess(), 7);
        publish("WorldIQPerGuess", json);
        EXPECT_EQ(Config::WorldIQPerGuess(), 5) << "not set";
        publish("EnergydailyRVAdsPurchases", "3");
        EXPECT_EQ(LevelsSettings::EnergydailyRVAdsPurchases(), 3);
        publish("EnergydailyRVAdsPurchases", json);
        EXPECT_EQ(LevelsSettings::EnergydailyRVAdsPurchases(), -1) << "no limit";
    }
    const QString own = StoreSettings::ShopConfig();
    publish("shop_config", "null");
    EXPECT_EQ(StoreSettings::ShopConfig(), own) << "not set";
    Vantigo::endInstances();
}

TEST_F(ShellFixture, BuiltInDocumentsAreWhole)
{
    EXPECT_TRUE(TrelluneSettings::TrelluneConfig().isEmpty());
    for (const DocumentSetting &document :
         {StoreSettings::ShopConfig, CalendarSettings::DailyRewardConfig, TutorialSettings::FTUETutorialConfigs}) {
        using Object = OrderedMap<QString, RawJson>;
        const auto read = parseJson<Object>(document().toUtf8());
        EXPECT_TRUE(read && !read->isEmpty()) << document.key;
    }
}
