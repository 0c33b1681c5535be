/*
 * Checks how the manager of ad quality turns remote values into the settings of the checking
 * service, and when it starts, stops or asks for a new ad. A fake service records each start and
 * lets the tests play its answers by calling its callbacks. open() must come first in each test,
 * because it restarts the game and puts the fake in place before the manager is created.
 */
#include "Modules/Core/VantigoSDK.h"
#include "Modules/ModulesFixture.h"
#include "Modules/Monetization/VGAppharbrManager.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"

using namespace Vantigo;
using Pelmora::Platform::AdIncident;
using Pelmora::Platform::AdQuality;
using Pelmora::Platform::AdQualityConfig;
using Pelmora::Platform::services;

namespace {

// Answers nothing by itself: start() just keeps the settings, and the test calls onStarted when
// the service is meant to be ready.
class FakeAdQuality : public AdQuality
{
public:
    void start(const QString &, const AdQualityConfig &config) override { configs.append(config); }

    void stopWatching() override { isWatching = false; }

    bool isWatching = true;
    QList<AdQualityConfig> configs; // one per start
};

class AdQualityTest : public ModulesFixture
{
protected:
    // Restarts the game until the remote values are known and the service has started.
    void open(const OrderedMap<QString, QVariant> &remote, const QString &error = {})
    {
        restart();
        auto made = std::make_unique<FakeAdQuality>();
        // The services own the fake, and this pointer is good until the next open() replaces it.
        service = made.get();
        services().adQuality = std::move(made);
        VGAppharbrManager::Instance();
        for (const auto &[key, value] : remote)
            VGRemoteConfig::OverrideDefaultValue(key, value);
        wait(1);
        // There may be no listener, as when the module is switched off and never starts the
        // service.
        if (service->onStarted)
            service->onStarted(error);
    }

    FakeAdQuality *service = nullptr;
};

TEST_F(AdQualityTest, RemoteValuesDecideWhatIsChecked)
{
    open({{"vg_ah_watch_int", "a::b"},
          {"vg_ah_watch_bn", "banner"},
          {"vg_ah_int_time_limit", 30},
          {"vg_ah_limit_fullscreen_ads_in_seconds", 60}});
    ASSERT_EQ(service->configs.size(), 1);
    const AdQualityConfig config = service->configs.first();
    // The list is split at each colon, and the empty part between two of them is kept and logged
    // like the others.
    EXPECT_EQ(config.interstitials, (QStringList{"a", "", "b"}));
    EXPECT_EQ(linesWith("vg_ah_watch_int set to watch Ad Unit Id: "), 3);
    EXPECT_FALSE(config.rewarded || config.rectangles || config.blockedDomains);
    ASSERT_TRUE(config.banners);
    EXPECT_EQ(config.banners->first().unit + ' ' + config.banners->first().position, "banner BottomCenter");
    // The 30 seconds given above are ignored until manual limits are enabled, as below. The limit
    // for full-screen ads needs no such switch.
    EXPECT_EQ(config.interstitialLimit, 0) << "the service's own limits hold";
    EXPECT_EQ(config.fullScreenLimit, 60);
    EXPECT_TRUE(VGAppharbrManager::Instance().IsInitialized());
    EXPECT_EQ(linesWith("local-android"), 0);

    VGRemoteConfig::Callbacks().OnInitialized.raise(true); // a late answer from the publisher
    // Raising the callback again must not start the service a second time.
    EXPECT_EQ(service->configs.size(), 1);

    open({{"vg_ah_manual_time_limit_enabled", true}, {"vg_ah_int_time_limit", 30}}, "no licence");
    EXPECT_EQ(service->configs.first().interstitialLimit, 30);
    EXPECT_FALSE(VGAppharbrManager::Instance().IsInitialized());
    EXPECT_EQ(linesWith("AppHarbr SDK initialization failed with error : no licence"), 1);

    // Either switch is enough to turn the checks off. Off before the start means that the service
    // is never started; off afterwards means that it is told to stop.
    for (const char *key : {"VGAppharbr", "VGMediation"}) {
        SCOPED_TRACE(key);
        open({{key, 0}});
        EXPECT_TRUE(service->configs.isEmpty());

        open({});
        // The new value has to be there before the callback, which makes the manager look at it
        // again.
        VGRemoteConfig::OverrideDefaultValue(key, 0);
        VGRemoteConfig::Callbacks().OnInitialized.raise(true);
        EXPECT_FALSE(service->isWatching) << "the publisher has only now switched it off";
    }
}

TEST_F(AdQualityTest, ItStopsWhenInterstitialsAreRemoved)
{
    open({});
    VantigoSDK::RemoveAds({VGAdType::Interstitial});
    EXPECT_FALSE(service->isWatching);
    // The removal outlasts the restart, so the new service isn't started. The manager still counts
    // as initialized.
    open({});
    EXPECT_TRUE(service->configs.isEmpty());
    EXPECT_TRUE(VGAppharbrManager::Instance().IsInitialized());
}

TEST_F(AdQualityTest, ABlockedAdIsReplaced)
{
    open({});
    int loads = 0;
    // Counts the requests for new ads; no real ad is loaded here.
    VGMediation::Callbacks().ManualInitializeAds.add(this, [&] { ++loads; });
    AdIncident incident{.result = "Bad", .unit = "a", .blockReasons = {"loud", "long"}};
    service->onBlocked(incident);
    EXPECT_EQ(loads, 0);
    incident.needsNewAd = true;
    service->onBlocked(incident);
    EXPECT_EQ(loads, 1);
    // These two answers are just logged, even though the incident still asks for a new ad.
    service->onAnalysed(incident);
    service->onIncident(incident);
    EXPECT_EQ(loads, 1);
    // Three of the four answers carry the flag; the first onBlocked() came before it was set.
    EXPECT_EQ(linesWith("Should load new ad : True\nBlock Reasons : loud\nlong\n"), 3);
}

} // namespace
