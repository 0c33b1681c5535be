/*
 * Follows ad revenue and consent from the game to the attribution, social and Firebase services,
 * and checks what reaches them. A test usually sets its preconditions, calls begin() to restart
 * the game and end the consent questions, pays for ads with see(), and reads the result with
 * sent() or names(). The values in remote have to be filled in before begin(), which applies them.
 * The record of events and the stored preferences outlive a restart within a test, so several
 * calls of begin() can stand for several runs of one player.
 */
#include "Modules/Analytics/VGFireBase.h"
#include "Modules/MMP/VGAdjust.h"
#include "Modules/MMP/VGAdjustLtvTracker.h"
#include "Modules/MMP/VGFacebook.h"
#include "Modules/MMP/VGFacebookLtvTracker.h"
#include "Modules/MMP/VGFacebookUnitTest.h"
#include "Modules/ModulesFixture.h"
#include "Modules/Monetization/VGMax.h"
#include "Modules/Monetization/VGMediationMeasurement.h"
#include "Modules/UserConsent/VGGDPRManager.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Ads.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/Makers.h"

using namespace Vantigo;
using Pelmora::Platform::services;
using Pelmora::Platform::Local::attributionFacts;
using Pelmora::Platform::Local::recordedEvents;

namespace {

class AttributionTest : public ModulesFixture
{
protected:
    // These facts are shared by the whole process, so a changed source or a missing social network
    // would otherwise leak into the next test.
    ~AttributionTest() override { attributionFacts() = {}; }

    // Restarts the game and finishes the consent questions.
    void begin()
    {
        restart();
        services().socialEvents = Pelmora::Platform::Local::makeSocialEvents();
        VGMax::Instance();
        VGAdjust::Instance();
        VGFacebook::Instance();
        VGAdjustLtvTracker::Instance();
        VGFacebookLtvTracker::Instance();
        VGFireBase::Instance();
        // The overrides go in before the consent callback below, because the partners hold back
        // until the player has been asked and would otherwise start with other values.
        for (const auto &[key, value] : remote)
            VGRemoteConfig::OverrideDefaultValue(key, value);
        wait(1);
        VGUserConsent::TriggerCompleteCallback();
        wait(1);
    }

    // Writes to *id only when the answer arrives, so the string must outlive the task and keeps
    // its old content until then.
    static Task<> ask(QString *id) { *id = co_await VGAdjust::GetAdjustId(); }

    static void see(VGAdType type, double dollars)
    {
        // Feeds the payment in where the ad service would report it. The unit is looked up by
        // format and dereferenced at once, so VGMax must already have a unit for that format.
        services().ads->onEvent(
            {Pelmora::Platform::AdEvent::Paid,
             {.unit = VGMax::Instance().GetDefaultAdUnit(type)->AdUnitId(), .network = "network", .dollars = dollars},
             {}});
    }

    // All reports of one event, as "dollars placement".
    static QStringList sent(const QString &service, const QString &event, const QString &place)
    {
        // The key of the placement differs by service, "placement" for Attribution and
        // "adRevenuePlacement" for Social, hence the parameter. An event that lacks both values
        // would read as "0 " and not be skipped.
        QStringList found;
        for (const auto &each : recordedEvents()) {
            if (each.service == service && each.name == event)
                found.append(QStringLiteral("%1 %2")
                                 .arg(each.parameters.value("dollars").toDouble())
                                 .arg(each.parameters.value(place).toString()));
        }
        return found;
    }
    static QStringList names(const QString &service)
    {
        QStringList found;
        for (const auto &each : recordedEvents()) {
            if (each.service == service)
                found.append(each.name);
        }
        return found;
    }

    OrderedMap<QString, QVariant> remote;
};

TEST_F(AttributionTest, PartnersAreToldWhenThePlayerChangesTheirMind)
{
    begin();
    // Finishing the consent questions in begin() can leave events too, and they must not mix with
    // those of the change.
    recordedEvents().clear();
    VGGDPRManager::Instance().UpdateConsent({false, false, true});
    wait(1);
    const QStringList events = names("Attribution");
    // This has to be an ASSERT, as the next lines index the record. They index all services
    // together, so they also rely on these two events being the first ones recorded.
    ASSERT_EQ(events, QStringList({"MeasurementConsent", "Sharing"}));
    EXPECT_EQ(recordedEvents()[0].parameters.value("given"), false);
    EXPECT_EQ(recordedEvents()[1].parameters.value("allowed"), false);
}

TEST_F(AttributionTest, ListenersGetTheSourceOfTheInstall)
{
    attributionFacts().source = {.network = "Billboards", .campaign = "winter"};
    QStringList heard;
    // begin() won't do here: the listener has to be in place before the module starts, and the
    // time before the consent is checked on its own.
    restart();
    VGMMP::Callbacks().OnAttributionChanged.add(
        this, [&](const VGAttributionInfo &from) { heard.append(from.network + '/' + from.campaign); });
    VGAdjust::Instance();
    wait(1);
    EXPECT_TRUE(heard.isEmpty()) << "nothing starts before the player has been asked";
    VGUserConsent::TriggerCompleteCallback();
    wait(1);
    EXPECT_EQ(heard, QStringList{"Billboards/winter"});

    QString id;
    startTask(this, ask(&id));
    wait(1);
    EXPECT_FALSE(id.isEmpty());
    attributionFacts().answersIds = false;
    startTask(this, ask(&id));
    // After 4 seconds the string still holds the first answer, which shows that the task is
    // waiting. By 6 seconds it has given up and written an empty id.
    wait(4);
    EXPECT_FALSE(id.isEmpty());
    wait(2);
    EXPECT_TRUE(id.isEmpty()) << "nobody waits for ever";
}

TEST_F(AttributionTest, RevenueIsReportedForEachAdAndForSeveral)
{
    struct Case
    {
        const char *name;
        OrderedMap<QString, QVariant> remote;
        QStringList several;
    };
    // The last column is what remains once the plain report of each ad is taken out. Three in one
    // gives 0.01 + 0.02 + 0.03 = 0.06 at the third ad. An incrementer of 500 adds 0.005, so 0.01
    // becomes 0.015, and a multiplier of 1.5 also turns 0.01 into 0.015 but leaves the placement
    // at "default".
    const Case cases[] = {
        {"each stands for itself", {}, {"0.01 default", "0.02 default", "0.03 default"}},
        {"three in one", {{"RevenueEventFrequency", 3}}, {"0.06 aggregated"}},
        {"with something on top",
         {{"RevenueAmountIncrementer", 500}},
         {"0.015 aggregated", "0.025 aggregated", "0.035 aggregated"}},
        {"half as much again", {{"RevenueAmountMultiplier", 1.5}}, {"0.015 default", "0.03 default", "0.045 default"}},
    };
    for (const Case &c : cases) {
        SCOPED_TRACE(c.name);
        remote = c.remote;
        begin();
        recordedEvents().clear();
        for (const double dollars : {0.01, 0.02, 0.03})
            see(VGAdType::Banner, dollars);
        // An ad is reported by itself and again through the aggregation. In the first case both
        // reports look the same, so removeOne() must take out a single copy and leave the other
        // for the comparison.
        QStringList all = sent("Attribution", "AdRevenue", "placement");
        for (const char *single : {"0.01 default", "0.02 default", "0.03 default"})
            EXPECT_TRUE(all.removeOne(single));
        EXPECT_EQ(all, c.several);
    }
}

TEST_F(AttributionTest, NothingIsReportedWhileItIsSwitchedOff)
{
    for (const char *key : {"VGAdjust", "VGMMP"}) {
        for (const bool isLate : {false, true}) { // the publisher may answer after the start
            SCOPED_TRACE(testing::Message() << key << ", late: " << isLate);
            remote = {{key, isLate ? 1 : 0}};
            begin();
            // In the late case the modules have started with 1 and must notice the 0 when the
            // payment arrives. In the other case this repeats the value they started with.
            VGRemoteConfig::OverrideDefaultValue(key, 0);
            recordedEvents().clear();
            see(VGAdType::Rewarded, 0.05);
            EXPECT_EQ(names("Attribution"), QStringList());
        }
    }
}

TEST_F(AttributionTest, MilestonesAreReportedOnceOverAllRuns)
{
    remote = {{"Adjust_LTV_Threshold", 1}};
    // Cleared once and not in the loop, so that the counts below cover all three runs.
    recordedEvents().clear();
    for (int run = 0; run < 3; ++run) {
        begin();
        for (int ad = 0; ad < 4; ++ad)
            see(VGAdType::Rewarded, 0.05);
    }
    const QStringList reported = names("Attribution");
    // 3 runs of 4 ads make 12 ads and 12 * 0.05 = 0.6 dollars. The fifth ad falls in the second
    // run and the tenth in the third, so these milestones need totals that survive a restart.
    // ltv_1 stays out of reach.
    EXPECT_EQ(reported.count("rewarded_seen"), 12);
    for (const char *once : {"rewarded_5", "rewarded_10", "ltv_0", "ltv_0_1", "ltv_0_2", "ltv_0_5"})
        EXPECT_EQ(reported.count(once), 1) << once;
    EXPECT_EQ(reported.count("ltv_1"), 0);
    const QStringList social = names("Social");
    for (const char *once : {"ad_revenue_0_0_usd", "ad_revenue_0_01_usd", "ad_revenue_0_1_usd", "ad_revenue_0_5_usd"})
        EXPECT_EQ(social.count(once), 1) << once;
    EXPECT_EQ(VGMediationImpressionCounter::GetTotalCount(VGAdType::Rewarded), 12);
    EXPECT_NEAR(VGMediationLtvTracker::GetImpressionLtvValue(), 0.6, 1e-9);
    EXPECT_EQ(names("Firebase").count("ad_impression"), 12);
}

TEST_F(AttributionTest, AdsOfEveryFormatCount)
{
    begin();
    recordedEvents().clear();
    int seen = 0;
    // The total grows by 0.22 to 0.22, 0.44, 0.66, 0.88 and 1.10, passing one more milestone with
    // each format. A format left out of the total would miss its own.
    for (const auto &[type, milestone] :
         {std::pair(VGAdType::Interstitial, "ad_revenue_0_2_usd"), std::pair(VGAdType::Rewarded, "ad_revenue_0_4_usd"),
          std::pair(VGAdType::Banner, "ad_revenue_0_6_usd"), std::pair(VGAdType::MREC, "ad_revenue_0_8_usd"),
          std::pair(VGAdType::AppOpen, "ad_revenue_1_0_usd")}) {
        see(type, 0.22);
        EXPECT_EQ(names("Social").count(milestone), 1) << milestone;
        EXPECT_EQ(names("Attribution").count("AdRevenue"), 2 * ++seen); // one for the ad, and one aggregated
    }
}

TEST_F(AttributionTest, SmallRevenueAddsUpToAPurchase)
{
    begin();
    recordedEvents().clear();
    see(VGAdType::Interstitial, 0.004);
    EXPECT_EQ(sent("Social", "Purchase", "adRevenuePlacement"), QStringList());
    // The 0.004 has to survive this restart. With 0.007 it makes 0.011, of which a whole cent is
    // reported as a purchase and 0.001 is kept.
    begin();
    see(VGAdType::Interstitial, 0.007);
    EXPECT_EQ(sent("Social", "Purchase", "adRevenuePlacement"), QStringList{"0.01 default"});
    EXPECT_NEAR(Engine::Preferences::instance().getText("FBStoredRevenue").toDouble(), 0.001, 1e-9);

    attributionFacts().hasSocialNetwork = false;
    begin();
    see(VGAdType::Interstitial, 0.02); // can't be reported, so it is kept for later
    EXPECT_NEAR(Engine::Preferences::instance().getText("FBStoredRevenue").toDouble(), 0.021, 1e-9);
}

TEST_F(AttributionTest, TheUnitTestLogsUnexpectedValues)
{
    restart();
    VGMax::Instance();
    // Creates the shared instance as the checking subclass. begin() can't be used, since it asks
    // for the plain VGFacebook itself.
    const auto &checks = VGFacebook::InstanceAs<VGFacebookUnitTest>();
    EXPECT_EQ(&VGFacebook::Instance(), &checks);
    wait(1);
    VGUserConsent::TriggerCompleteCallback();
    wait(1);
    see(VGAdType::Interstitial, 0);
    checks.CheckConditions();
    EXPECT_EQ(linesWith("[UnitTest]"), 1) << "only that it has started";
    see(VGAdType::AppOpen, 0.004); // this format isn't counted
    see(VGAdType::MREC, 0.004);
    checks.CheckConditions();
    EXPECT_EQ(linesWith("Impression counter is not as expected"), 1);
    EXPECT_EQ(linesWith("Aggregated revenue is not as expected"), 1);
    // The line about the start and the two complaints above.
    EXPECT_EQ(linesWith("[UnitTest]"), 3);
}

TEST_F(AttributionTest, ADamagedTotalDoesNotStopOtherReports)
{
    // Stored before begin(), so that the trackers meet a total that isn't a number. It must be
    // left as it is, and the count of ads must still be reported.
    Engine::Preferences::instance().setText("vg_ltv_ad_impression", "much");
    begin();
    recordedEvents().clear();
    see(VGAdType::Interstitial, 0.01);
    EXPECT_TRUE(names("Attribution").contains("interstitial_seen"));
    EXPECT_EQ(Engine::Preferences::instance().getText("vg_ltv_ad_impression"), "much");
}

} // namespace
