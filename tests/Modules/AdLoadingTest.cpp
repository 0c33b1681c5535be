/*
 * Checks how ad loading depends on consent and on bids, and what is reported about each load. Both
 * fixtures start the mediation with ad units from remote values, give consent, and then read what
 * reached the local ad service or the recorded events. Consent comes after start-up because it is
 * what sets the loading off. The first fixture varies the bidding, the second the setting for
 * reports.
 */
#include "Modules/Analytics/VGFireBase.h"
#include "Modules/MediationFixture.h"
#include "Modules/Monetization/VGAmazonWithMax.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Platform/Local/LocalAnalytics.h"

using namespace Vantigo;
using Pelmora::Platform::AdEvent;
using Pelmora::Platform::Local::network;
using Pelmora::Platform::Local::recordedEvents;

namespace {

class BidsTest : public MediationTest
{
protected:
    // Starts with banners, interstitials and rewarded ads, each with an ad slot.
    void begin(const OrderedMap<QString, QVariant> &remote = {}, const VGAmazonIds &ids = AllSlots)
    {
        // Each value names a format, a platform and the ad unit whose id appears in the calls.
        MediationTest::begin({{"max_ad_unit_0", "BN:0:ANDROID:banner"},
                              {"max_ad_unit_1", "INT:0:ANDROID:inter"},
                              {"max_ad_unit_2", "RV:0:ANDROID:reward"}});
        // Slots and remote values are in place before any time passes and well before consent,
        // when they are put to use.
        VGAmazonWithMax::Instance().Settings()->android = ids;
        for (const auto &[key, value] : remote)
            VGRemoteConfig::OverrideDefaultValue(key, value);
        wait(1);
    }
    QStringList callsAfterConsent()
    {
        VGUserConsent::TriggerCompleteCallback();
        wait(1);
        QStringList calls = ads->takeCalls();
        // Sorted, because the formats load independently and their order among each other is not
        // part of the check.
        calls.sort();
        return calls;
    }

    // The expected calls show that spaces around an id are cut off and that interstitials bid with
    // slot v although i is given, too.
    static inline const VGAmazonIds AllSlots{" app ", " b ", "", "i", "v", "r", "m"};
};

TEST_F(BidsTest, TheFirstLoadOfAFormatIncludesTheBid)
{
    begin();
    EXPECT_EQ(callsAfterConsent(),
              QStringList({"banner amazon_ad_response: bid for b", "inter amazon_ad_response: bid for v", "load banner",
                           "load inter", "load reward", "reward amazon_ad_response: bid for r"}))
        << "and no rectangle, for which there is no unit, keeps the others from loading";
    EXPECT_EQ(VGMediationManager::Instance().Status(), InitializationStatus::COMPLETED);

    // Every first load fails, so that each format has a reason to load again. Interstitial and
    // rewarded ad then load without a new bid, while the banner gets one.
    for (const QString unit : {"banner", "inter", "reward"})
        ads->tell(AdEvent::LoadFailed, unit);
    VGMediation::ForceInitializeAds();
    wait(1);
    QStringList again = ads->takeCalls();
    again.sort();
    EXPECT_EQ(again, QStringList({"banner amazon_ad_response: bid for b", "load banner", "load inter", "load reward",
                                  "refresh banner", "rest banner"}));
}

TEST_F(BidsTest, AdsLoadWithoutBids)
{
    const QStringList loads{"load banner", "load inter", "load reward"};
    begin({{"VGAmazonWithMax", 0}});
    EXPECT_EQ(callsAfterConsent(), loads) << "switched off";
    begin({}, {.AppID = "app"});
    EXPECT_EQ(callsAfterConsent(), loads) << "no slots";
    begin({}, {.BannerSlotId = "b"});
    EXPECT_EQ(callsAfterConsent(), loads) << "no app";

    begin();
    // Set after the start, so that just the bids fail. The flag is global and has to be reset for
    // the parts below.
    network().offline = true;
    const QStringList calls = callsAfterConsent();
    EXPECT_EQ(calls.filter("load"), loads) << "no answer";
    EXPECT_EQ(calls.filter("amazon_ad_error").size(), 3);
    network().offline = false;

    begin();
    // One silent answer for each of the three formats that ask for a bid.
    for (int format = 0; format < 3; ++format)
        network().beRude("Bidding.request", Pelmora::Platform::Local::Manners::Silent);
    EXPECT_EQ(callsAfterConsent(), QStringList());
    // Nothing has loaded one second after consent, but within five more the wait is given up and
    // each format loads without its bid.
    wait(5);
    EXPECT_EQ(ads->takeCalls().size(), 3) << "a bid that never comes holds up no ad";

    begin({{"VGApplovinMax", 0}});
    EXPECT_EQ(callsAfterConsent(), QStringList());
    EXPECT_EQ(VGMediationManager::Instance().Status(), InitializationStatus::COMPLETED) << "nobody waits for bids";
}

class LoadReportsTest : public MediationTest
{
protected:
    // The names of the events that are sent for one load, without their unique ids.
    QStringList reports(const AdEvent &load, int wanted)
    {
        MediationTest::begin({{"max_ad_unit_0", "RV:0:ANDROID:a"}, {"SendMaxLoadingEvents", wanted}});
        // The service must exist and have consent before the load, or its events would not be sent
        // at once.
        VGFireBase::Instance();
        wait(1);
        VGUserConsent::TriggerCompleteCallback();
        wait(1);
        // Events from the start are dropped, so what remains belongs to this load. The list is
        // kept afterwards, and the test reads parameters from it.
        recordedEvents().clear();
        log.clear();
        ads->onEvent(load);
        QStringList names;
        for (const auto &event : recordedEvents()) {
            // The part after the last underscore is the unique id: "MaxLoad_Wf_123" becomes
            // "MaxLoad_Wf".
            if (event.service == "Firebase" && event.name.startsWith("MaxLoad"))
                names.append(event.name.section('_', 0, -2));
        }
        return names;
    }

    // Two networks, one with credentials, to see that their values stay out of the log.
    const Pelmora::Platform::AdWaterfall waterfall{
        "main", {}, 40, {{.network = "first", .credentials = {{"key", "secret"}}}, {.network = "second"}}};
};

TEST_F(LoadReportsTest, EachNetworksAnswerIsReportedIfEnabled)
{
    const AdEvent failed{AdEvent::LoadFailed, {.unit = "a"}, {.code = 204, .message = "no fill"}, waterfall};
    // Just the value 1 switches the reports on. A failure with two networks then gives 2 + 2 * 3 =
    // 8 events.
    EXPECT_EQ(reports(failed, 0), QStringList());
    EXPECT_EQ(reports(failed, 2), QStringList());
    EXPECT_EQ(reports(failed, 1),
              QStringList({"MaxLoadError", "MaxLoadError_Wf", "MaxLoadError_Wf_Nw0", "MaxLoadError_Wf_Nw0_Cr",
                           "MaxLoadError_Wf_Nw0_Er", "MaxLoadError_Wf_Nw1", "MaxLoadError_Wf_Nw1_Cr",
                           "MaxLoadError_Wf_Nw1_Er"}));
    EXPECT_EQ(recordedEvents().at(0).parameters.value("code"), "204");
    // Checked first, since an empty log would also contain no credentials.
    EXPECT_FALSE(log.filter("[VG Firebase]").isEmpty());
    EXPECT_TRUE(log.filter("[VG Firebase]").filter("secret").isEmpty());
    EXPECT_EQ(reports({AdEvent::Loaded, {.unit = "a"}, {}, {}}, 1), QStringList({"MaxLoad", "MaxLoad_Wf"}));
}

} // namespace
