/*
 * Launches the game repeatedly and checks what carries over: sessions, days, removed ads,
 * playtime, revenue, and the remote switches that turn modules off. In open(), restart() drops the
 * running modules and their callbacks, Instance() creates VGCore, and the wait runs the first
 * frame, in which the modules start. Whatever has to influence the start must be set before that
 * frame. Stored preferences survive a restart, and the tests with several launches rely on it.
 */
#include "Engine/Device.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Core/VGCore.h"
#include "Modules/ModuleTree.h"
#include "Modules/ModulesFixture.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Modules/Tools/VGLTVMeasurement.h"
#include "Modules/Tools/VGPlaytimeMeasurement.h"
#include "Platform/Local/LocalScreen.h"

using namespace Vantigo;
using Pelmora::Platform::Local::Screen;

namespace {

class VGCoreTest : public ModulesFixture
{
protected:
    // Starts the game. The modules start in its first frame.
    void open()
    {
        restart();
        VGCore::Instance();
        // Added before the first frame, because HardwareInfo is sent during the start. A repeated
        // id replaces the earlier entry.
        VGAnalytics::Callbacks().OnSendDesignEventDictio.add(
            this, [this](const QString &id, const CustomFields &fields, float) { events[id] = fields; });
        wait(0.1);
    }

    QHash<QString, CustomFields> events;
};

TEST_F(VGCoreTest, CountsSessionsAndDays)
{
    open();
    EXPECT_TRUE(VantigoSDK::IsFirstConnection());
    EXPECT_EQ(VantigoSDK::CurrentSessionNumber(), 1);
    EXPECT_EQ(Preferences::instance().getText("dateFirstCo"), Preferences::instance().getText("dateLastCo"));
    EXPECT_TRUE(events.contains("HardwareInfo"));

    events.clear();
    // 36 hours count as one day. With the 24 further down it is 60 hours and two days since the
    // first launch, but one day since the last.
    wait(36 * 3600);
    open();
    EXPECT_FALSE(VantigoSDK::IsFirstConnection());
    EXPECT_EQ(VantigoSDK::CurrentSessionNumber(), 2);
    EXPECT_EQ(VantigoSDK::DaysSinceFirstCo(), 1);
    EXPECT_EQ(VantigoSDK::DaysSinceLastCo(), 1);
    EXPECT_FALSE(events.contains("HardwareInfo"));

    wait(24 * 3600);
    open();
    EXPECT_EQ(VantigoSDK::DaysSinceFirstCo(), 2);
    EXPECT_EQ(VantigoSDK::DaysSinceLastCo(), 1);
}

TEST_F(VGCoreTest, RemembersThatAdsWereRemoved)
{
    int removed = 0;
    open();
    VantigoSDK::Callbacks().OnAdsRemoved.add(this, [&] { ++removed; });
    VantigoSDK::RemoveAds({VGAdType::Interstitial});
    open();
    EXPECT_TRUE(VantigoSDK::IsNoAd(VGAdType::Interstitial));
    EXPECT_FALSE(VantigoSDK::IsNoAd(VGAdType::Banner));

    // The restart in open() dropped the first handler, so the two calls of RemoveAds() add up to 2
    // and not 3.
    VantigoSDK::Callbacks().OnAdsRemoved.add(this, [&] { ++removed; });
    VantigoSDK::RemoveAds();
    EXPECT_EQ(removed, 2);
    // Called without a list, RemoveAds() also stores types that were never named.
    EXPECT_TRUE(Preferences::instance().has("no_adsSPONSORED"));
    VantigoSDK::RestoreAds();
    EXPECT_FALSE(VantigoSDK::IsNoAd(VGAdType::Interstitial));
}

TEST_F(VGCoreTest, TheRemoteSwitchHidesAdsForOneSession)
{
    // open() can't be used here, since the override has to fall between the creation of VGCore and
    // its first frame. It isn't stored, so the next launch has ads again.
    restart();
    VGCore::Instance();
    VGRemoteConfig::OverrideDefaultValue("VGNoAds", 1);
    wait(0.1);
    EXPECT_TRUE(VantigoSDK::IsNoAd(VGAdType::Rewarded));
    open();
    EXPECT_FALSE(VantigoSDK::IsNoAd(VGAdType::Rewarded));
}

TEST_F(VGCoreTest, TakesOnlyItsOwnLinks)
{
    QStringList followed;
    Screen::instance().openLink("http://[broken");
    open();
    EXPECT_EQ(VGCore::Instance().Status(), InitializationStatus::IN_PROGRESS) << "it waits for the analytics' consent";
    VantigoSDK::Callbacks().VGDeeplinkActivated.add(this, [&](const QUrl &url) { followed << url.toString(); });

    // A foreign link stays in place until someone takes it, while a vgsdk link raises the callback
    // and is removed.
    Screen::instance().openLink("https://play.example/word");
    EXPECT_EQ(Screen::instance().takeLink(), "https://play.example/word");
    Screen::instance().openLink("vgsdk://test/menu");
    EXPECT_EQ(followed, QStringList{"vgsdk://test/menu"});
    EXPECT_TRUE(Screen::instance().link().isEmpty());
}

TEST_F(VGCoreTest, CountsTheTimeInTheForeground)
{
    VGPlaytimeMeasurement &playtime = VGPlaytimeMeasurement::Instance();
    wait(25);
    emit FrameLoop::instance().paused();
    wait(600);
    emit FrameLoop::instance().resumed();
    wait(12.5);
    // 25 + 12.5 = 37.5 seconds, rounded to 38. The 600 seconds in the background don't count.
    EXPECT_EQ(playtime.GetTotalPlaytime(), 38);
    wait(4);
    emit FrameLoop::instance().resumed(); // without a pause before it
    wait(4);
    restart();
    Preferences::instance().load();
    // 37.5 + 4 + 4 = 45.5, rounded to 46: the resume without a pause neither loses time nor counts
    // it twice.
    EXPECT_EQ(VGPlaytimeMeasurement::Instance().GetTotalPlaytime(), 46) << "also what passed since the last save";

    restart();
    Preferences::instance().setText("vg_total_playtime", "what?");
    EXPECT_EQ(VGPlaytimeMeasurement::Instance().GetTotalPlaytime(), 0);
}

TEST_F(VGCoreTest, AddsUpAdRevenue)
{
    std::vector<double> tracked;
    VGLTVMeasurement::OnNewRevenueTracked().add(this, [&](double revenue) { tracked.push_back(revenue); });
    EXPECT_EQ(VGLTVMeasurement::GetLtv(), "0");
    VGLTVMeasurement::AddRevenue(0.002);
    VGLTVMeasurement::AddRevenue(0.002);
    EXPECT_EQ(VGLTVMeasurement::GetLtv(), "0.004");
    // Handlers get the single amount and not the sum.
    EXPECT_EQ(tracked, (std::vector{0.002, 0.002}));

    // A stored sum that can't be read counts as 0, so the total starts over with the new 0.5.
    Preferences::instance().setText(QLatin1String(VGLTVMeasurement::PP_LTV), "what?");
    VGLTVMeasurement::AddRevenue(0.5);
    EXPECT_EQ(VGLTVMeasurement::GetLtv(), "0.5");
}

TEST_F(VGCoreTest, ModulesSwitchedOffRemotelyCanBeSwitchedOnAgain)
{
    for (const char *key : {"VGCore", "VGRemoteConfig"}) {
        SCOPED_TRACE(key);
        const auto openWith = [&](int state) {
            Pelmora::Platform::Local::web().pages["/v1/abtests"].body =
                QStringLiteral(R"([{"type":"CONFIG","name":"c","params":{"%1":%2}}])").arg(key).arg(state).toUtf8();
            restart();
            createModules();
            wait(8);
        };
        // A state that is fetched in one launch takes effect in the next. The third launch
        // therefore still runs with the 0 from the second, while it fetches the 1 that the fourth
        // will use.
        openWith(1);
        openWith(0);
        openWith(1);
        EXPECT_EQ(linesWith("Module disabled !"), 1);
        if (key == QStringLiteral("VGCore")) {
            for (const VGModule *module : VGCore::Instance().SubModules()) {
                // Remote config may run even under a disabled VGCore: if it didn't fetch, nothing
                // could switch VGCore on again.
                const bool mayHaveStarted = module == &VGRemoteConfigManager::Instance();
                EXPECT_TRUE(mayHaveStarted || module->Status() == InitializationStatus::NOT_INITIALIZED)
                    << qPrintable(module->EventName());
            }
        }
        openWith(1);
        EXPECT_EQ(linesWith("Module disabled !"), 0);
        EXPECT_EQ(VGMediationManager::Instance().Status(), InitializationStatus::COMPLETED);
    }
}

// If a module is switched off, the others still start, and the root module still completes.
TEST_F(VGCoreTest, EveryModuleCanBeSwitchedOff)
{
    // A std::function, because the lambda calls itself. The root's own key is collected as well.
    const std::function<void(const VGModule &, QStringList &)> collect = [&](const VGModule &module,
                                                                             QStringList &keys) {
        keys.append(module.RemoteConfigKey());
        for (const VGModule *child : module.SubModules())
            collect(*child, keys);
    };
    restart();
    createModules();
    QStringList keys;
    collect(VGCore::Instance(), keys);
    EXPECT_GT(keys.size(), 20);
    for (const QString &key : std::as_const(keys)) {
        SCOPED_TRACE(key.toStdString());
        restart();
        createModules();
        // Set once the modules have registered their keys and before the first frame, in which
        // they look at their switches.
        VGRemoteConfig::OverrideDefaultValue(key, 0);
        wait(15);
        EXPECT_EQ(VGCore::Instance().Status(), InitializationStatus::COMPLETED);
    }
}

} // namespace
