#include "Core/Words/Languages.h"
#include "Engine/Json.h"
#include "Shell/RemoteConfigManager.h"
#include "ShellFixture.h"

using namespace Pelmora;
using Config = RemoteConfigManager;

TEST_F(ShellFixture, EachSettingKnowsWhoMaySetIt)
{
    EXPECT_FALSE(Config::EnableEconomy()); // without an instance as well

    RemoteConfigManager manager;
    QHash<QString, QString> firebase, publisher;
    const auto lookUp = [](const QHash<QString, QString> &values) {
        return [&values](const QString &key) {
            return values.contains(key) ? std::optional(values.value(key)) : std::nullopt;
        };
    };
    manager.firebaseValue = lookUp(firebase);
    manager.publisherValue = lookUp(publisher);

    EXPECT_EQ(Config::RouletteLockedCount(), 60);
    firebase["roulette_locked_count"] = "7";
    EXPECT_EQ(Config::RouletteLockedCount(), 7);
    publisher["roulette_locked_count"] = "9"; // goes first
    EXPECT_EQ(Config::RouletteLockedCount(), 9);

    firebase["WorldIQPerGuess"] = "50"; // the publisher's alone
    EXPECT_EQ(Config::WorldIQPerGuess(), 5);
    publisher["WorldIQPerGuess"] = "6";
    EXPECT_EQ(Config::WorldIQPerGuess(), 6);

    EXPECT_TRUE(Config::DailyLeaderboardEventsConfig().isNull());
    publisher["leaderboard_events_dailyword"] = "[1]"; // Firebase's alone
    EXPECT_TRUE(Config::DailyLeaderboardEventsConfig().isNull());
    firebase["leaderboard_events_dailyword"] = "[2]";
    EXPECT_EQ(Config::DailyLeaderboardEventsConfig(), "[2]");

    firebase["egp_enable"] = "FALSE";
    EXPECT_FALSE(Config::EndGamePurchaseEnabled());
    for (const char *broken : {"maybe", "{}"}) {
        firebase["egp_enable"] = firebase["free_reset_per_day"] = broken;
        EXPECT_TRUE(Config::EndGamePurchaseEnabled()) << broken;
        EXPECT_EQ(Config::FreeResetPerDay(), 3) << broken;
    }
}

TEST_F(ShellFixture, BuiltInDocumentsAreWhole)
{
    EXPECT_TRUE(RemoteConfigManager::TrelluneConfig().isEmpty());
    for (const DocumentSetting &document :
         {Config::ShopConfig, Config::DailyRewardConfig, Config::FTUETutorialConfigs}) {
        using Object = OrderedMap<QString, RawJson>;
        const auto read = parseJson<Object>(document().toUtf8());
        EXPECT_TRUE(read && !read->isEmpty()) << document.key;
    }
}
