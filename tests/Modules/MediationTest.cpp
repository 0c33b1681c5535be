/*
 * Drives the mediation through loading, showing, failing and paying, with the fake service of the
 * fixture playing the other side. A test names its units as remote values in begin(), lets the
 * player answer the consent, and then takes turns: it reads what the game asked for with
 * takeCalls() and reports the outcome with tell(). Time moves only by wait(), so pauses and
 * timeouts are checked by waiting a little less and a little more than they last. The final test
 * mixes all of this at random over several runs and compares the totals.
 */
#include "Modules/Core/VantigoSDK.h"
#include "Modules/MMP/VGAdjust.h"
#include "Modules/MMP/VGFacebookLtvTracker.h"
#include "Modules/MediationFixture.h"
#include "Modules/Monetization/VGMediationAd.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Modules/Monetization/VGMediationMeasurement.h"
#include "Modules/UserConsent/VGGDPRManager.h"
#include "Platform/Local/LocalAnalytics.h"

#include <random>

using namespace Vantigo;
using Pelmora::Platform::AdEvent;
using Pelmora::Platform::Local::recordedEvents;

namespace {

TEST_F(MediationTest, UnitsAreTriedInOrderWithGrowingPauses)
{
    // A value reads format, rank, platform, unit and, if wanted, seconds to wait. The rank decides
    // the order and not the number in the key, so a comes first, then b, then c. Spaces and small
    // letters are accepted, while the unit for another platform and the one without a rank are
    // left out.
    begin({{"max_ad_unit_0", "RV:2:ANDROID:c"},
           {"max_ad_unit_1", "rv : 1 : android : b : 3"},
           {"max_ad_unit_2", "RV:0:IOS:other"},
           {"max_ad_unit_3", "RV::ANDROID:broken"},
           {"max_ad_unit_4", "RV:0:ANDROID:a"}});
    EXPECT_EQ(ads->takeCalls(), QStringList()) << "nothing starts before the player has been asked";
    VGUserConsent::TriggerCompleteCallback();
    wait(0.1);
    EXPECT_EQ(ads->takeCalls(), QStringList{"load a"});
    ads->tell(AdEvent::LoadFailed, "a");
    EXPECT_EQ(ads->takeCalls(), QStringList{"load b"});
    // Unit b has a limit of 3 seconds in its last part.
    wait(3.5); // the service doesn't answer, and the unit times out
    EXPECT_EQ(ads->takeCalls(), QStringList{"load c"});
    ads->tell(AdEvent::LoadFailed, "c");
    // All three have failed, so the round starts again after a pause. It lies between 1.5 and 2.5
    // seconds the first time.
    wait(1.5);
    EXPECT_EQ(ads->takeCalls(), QStringList());
    wait(1);
    EXPECT_EQ(ads->takeCalls(), QStringList{"load a"});
    ads->tell(AdEvent::Loaded, "b"); // late, but the ad can still be shown
    EXPECT_TRUE(VGMediation::IsAdReady(VGAdType::Rewarded));

    VGMediation::Show(VGAdType::Rewarded, "Shop", answer());
    EXPECT_EQ(ads->takeCalls(), QStringList{"show b Shop"});
    ads->tell(AdEvent::Displayed, "b");
    ads->tell(AdEvent::Rewarded, "b");
    EXPECT_EQ(answers, QList<bool>());
    // The answer waits until the ad is closed, although the reward came earlier. The second Hidden
    // must not answer again.
    ads->tell(AdEvent::Hidden, "b");
    ads->tell(AdEvent::Hidden, "b");
    EXPECT_EQ(answers, QList<bool>{true});
}

TEST_F(MediationTest, AdsReturnSoonAfterTheConnection)
{
    // One unit is silent and runs into its limit of 3 seconds, the other fails at once, so both
    // ways to fail take part in every round.
    begin({{"max_ad_unit_0", "RV:0:ANDROID:silent:3"}, {"max_ad_unit_1", "RV:1:ANDROID:a"}});
    ads->onLoad = [this](const QString &unit) {
        if (unit == "a")
            ads->tell(AdEvent::LoadFailed, unit);
    };
    VGUserConsent::TriggerCompleteCallback();
    // After hours of failures the pauses have grown as far as they can. An ad within the next
    // minute shows that their growth has a limit.
    wait(5 * 3600);
    ads->onLoad = [this](const QString &unit) { ads->tell(AdEvent::Loaded, unit); };
    wait(60);
    EXPECT_TRUE(VGMediation::IsAdReady(VGAdType::Rewarded));
}

TEST_F(MediationTest, AnAdThatNeverLoadsIsRequestedAgain)
{
    begin({{"max_ad_unit_0", "RV:0:ANDROID:a"}});
    VGUserConsent::TriggerCompleteCallback();
    // The unit has no limit of its own, and a second request within the first minute would be too
    // early. By 150 seconds a new one must have been made, or the hook set below would have
    // nothing to answer.
    wait(60);
    EXPECT_EQ(ads->takeCalls(), QStringList("load a")) << "it may only be late";
    ads->onLoad = [this](const QString &unit) { ads->tell(AdEvent::Loaded, unit); };
    wait(90);
    EXPECT_TRUE(VGMediation::IsAdReady(VGAdType::Rewarded));
}

TEST_F(MediationTest, AFailingFormatDoesNotStopOthers)
{
    begin({{"max_ad_unit_0", "BN:0:ANDROID:banner"},
           {"max_ad_unit_1", "INT:0:ANDROID:inter"},
           {"max_ad_unit_2", "INT:1:ANDROID:second"},
           {"max_ad_unit_3", "RV:0:ANDROID:reward"}});
    // Throws from within the request. The interstitials must then move on to their next unit, and
    // the rewarded ad must be requested as if nothing had happened.
    ads->onLoad = [](const QString &unit) {
        if (unit == "banner" || unit == "inter")
            throw std::runtime_error("broken");
    };
    VGUserConsent::TriggerCompleteCallback();
    wait(0.1);
    EXPECT_EQ(ads->takeCalls(), QStringList({"load banner", "load inter", "load second", "load reward"}));
    EXPECT_EQ(linesWith("Failed Load Ad : Please Check Ad Unit"), 2);

    ads->tell(AdEvent::Loaded, "reward");
    // No event will follow a show that throws, so the answer has to come from the handling of the
    // exception.
    ads->onShow = [](const QString &) { throw std::runtime_error("broken"); };
    VGMediation::Show(VGAdType::Rewarded, "Shop", answer());
    EXPECT_EQ(answers, QList<bool>{false}) << "nobody waits for it";
    EXPECT_EQ(linesWith("An exception was raised while Showing Rewarded Ad :broken"), 1);
}

TEST_F(MediationTest, AHiddenBannerStaysAway)
{
    begin({{"max_ad_unit_0", "BN:0:ANDROID:banner"}});
    // The wish to show is remembered until an ad arrives, and Hide() must cancel that wish too.
    // Otherwise the banner would pop up on Loaded.
    VGMediation::Show(VGAdType::Banner, "Game"); // before any ads are loaded
    VGMediation::Hide(VGAdType::Banner);
    VGUserConsent::TriggerCompleteCallback();
    wait(0.1);
    ads->tell(AdEvent::Loaded, "banner");
    EXPECT_FALSE(VGMediationManager::Instance().IsAdShowing(VGAdType::Banner));
    VGMediation::Show(VGAdType::Banner, "Game");
    EXPECT_TRUE(VGMediationManager::Instance().IsAdShowing(VGAdType::Banner));
}

TEST_F(MediationTest, ABannerAskedForTwiceIsShownOnce)
{
    begin({{"max_ad_unit_0", "BN:0:ANDROID:banner"}});
    // A value from outside the enumeration must not reach the service. The bottom centre takes its
    // place.
    VGMediationManager::Instance().Settings()->BannerPosition = VGAdPosition(9); // no such place
    VGUserConsent::TriggerCompleteCallback();
    wait(0.1);
    EXPECT_EQ(ads->position, VGAdPosition::BottomCenter);
    VGMediation::Show(VGAdType::Banner, "Game");
    EXPECT_EQ(linesWith("Banner is already asked !"), 0);
    // The first Show() is still waiting for an ad, so this one is turned down. When the ad arrives
    // it is displayed once, and the third call finds it showing.
    VGMediation::Show(VGAdType::Banner, "Game");
    EXPECT_EQ(linesWith("Banner is already asked !"), 1);
    ads->tell(AdEvent::Loaded, "banner");
    VGMediation::Show(VGAdType::Banner, "Game");
    EXPECT_EQ(linesWith("Banner is already showing !"), 1);
    EXPECT_EQ(linesWith("Ad Displayed: "), 1);
}

TEST_F(MediationTest, AFailingProviderDoesNotStopTheGame)
{
    begin({});
    // The exception comes from a listener and not from the ad service. Were it to leave Show(), it
    // would end the test.
    VGMediation::Callbacks().ShowAd.add(
        [](VGAdType, const QString &, const AdCallback &) { throw std::runtime_error("broken"); });
    VGMediation::Show(VGAdType::Rewarded, "Shop", answer());
    EXPECT_EQ(linesWith("An exception was raised while Showing Rewarded Ad :broken"), 1);
}

TEST_F(MediationTest, AViewDoesNotRefreshWhileItLoads)
{
    for (const char *unit : {"BN:0:ANDROID:view", "MREC:0:ANDROID:view"}) {
        begin({{"max_ad_unit_0", unit}});
        VGUserConsent::TriggerCompleteCallback();
        wait(0.1);
        EXPECT_EQ(ads->takeCalls(), QStringList{"load view"}) << unit;
        ads->tell(AdEvent::LoadFailed, "view");
        // Longer than the first pause, so the retry has begun. The automatic refresh is stopped
        // before the new request and turned on after it, so the two don't load at the same time.
        wait(3);
        EXPECT_EQ(ads->takeCalls(), QStringList({"rest view", "load view", "refresh view"})) << unit;
    }
}

TEST_F(MediationTest, AUnitReportsItsLoadingTimeAndAd)
{
    begin({{"max_ad_unit_0", "RV:0:ANDROID:a"}});
    VGUserConsent::TriggerCompleteCallback();
    // The time between the request and the answer. The 10 seconds after it must not be added, so
    // the event reports about 2.5.
    wait(2.5);
    ads->tell(AdEvent::Loaded, "a", 0.25);
    wait(10);
    CustomFields told;
    VGAnalytics::Callbacks().OnSendDesignEventDictio.add(this,
                                                         [&](const QString &id, const CustomFields &fields, float) {
                                                             // Other design events may pass through the same
                                                             // callback.
                                                             if (id == "AdLoadingTime")
                                                                 told = fields;
                                                         });
    const VGMediationAd &unit = *VGMax::Instance().GetDefaultAdUnit(VGAdType::Rewarded);
    unit.SendLoadingTimeEvent();
    EXPECT_NEAR(told.value("time").toDouble(), 2.5, 0.1);
    EXPECT_EQ(told.value("unitId"), "a");
    EXPECT_EQ(told.value("loadIteration"), 1);
    // The empty fields are those that tell() leaves out, and "default" is the placement as long as
    // nobody has named another.
    EXPECT_EQ(unit.LoadedAdInfo().ToString(),
              "[AdInfo adUnitIdentifier: a, adFormat: , networkName: network, networkPlacement: , "
              "creativeIdentifier: , placement: default, revenue: 0.25, revenuePrecision: ]");
}

TEST_F(MediationTest, AnAppOpenAdComesWhenThePlayerReturns)
{
    begin({{"max_ad_unit_0", "APPOPEN:0:ANDROID:open"}, {"AppOpenFrequency", 2}});
    VGUserConsent::TriggerCompleteCallback();
    wait(0.1);
    ads->tell(AdEvent::Loaded, "open");
    ads->takeCalls();
    QList<bool> shown;
    // With a frequency of 2 an ad comes on every second return, so on visits 0 and 2. The unit has
    // to be loaded again after each ad, or a missing ad could also mean that none was ready.
    for (int visit = 0; visit < 4; ++visit) { // the first session never shows an ad at the start
        emit Engine::FrameLoop::instance().paused();
        emit Engine::FrameLoop::instance().resumed();
        shown.append(!ads->takeCalls().filter("show").isEmpty());
        if (!shown.last())
            continue;
        ads->tell(AdEvent::Displayed, "open");
        ads->tell(AdEvent::Hidden, "open");
        ads->tell(AdEvent::Loaded, "open");
        wait(20);
    }
    EXPECT_EQ(shown, QList<bool>({true, false, true, false}));
}

TEST_F(MediationTest, AnAppOpenAdLeavesAPauseAfterAnInterstitial)
{
    begin({{"max_ad_unit_0", "APPOPEN:0:ANDROID:open"},
           {"max_ad_unit_1", "INT:0:ANDROID:inter"},
           {"AppOpenFrequency", 1}});
    VGUserConsent::TriggerCompleteCallback();
    wait(0.1);
    ads->tell(AdEvent::Loaded, "open");
    ads->tell(AdEvent::Loaded, "inter");
    VGMediation::Show(VGAdType::Interstitial, "Menu");
    ads->tell(AdEvent::Displayed, "inter");
    ads->tell(AdEvent::Hidden, "inter");
    // Tells whether a return after that many seconds brings up the ad. With 0 there is no paused
    // signal, so the game resumes without having been left.
    const auto isShownAfter = [this](double secondsAway) {
        ads->takeCalls();
        if (secondsAway > 0)
            emit Engine::FrameLoop::instance().paused();
        wait(secondsAway);
        emit Engine::FrameLoop::instance().resumed();
        return !ads->takeCalls().filter("show open").isEmpty();
    };
    // 6 seconds after the interstitial is too soon. The next call adds 11, which makes 17 and is
    // enough.
    EXPECT_FALSE(isShownAfter(6));
    EXPECT_TRUE(isShownAfter(11));
    ads->tell(AdEvent::Displayed, "open");
    ads->tell(AdEvent::Hidden, "open");
    ads->tell(AdEvent::Loaded, "open");
    // Puts the last ad far enough back, so that the missing pause is the one reason left for not
    // showing another.
    wait(20);
    EXPECT_FALSE(isShownAfter(0)) << "the player was there all the time";
}

// Phones put the game in the background while an ad covers it, and report both in any order.
TEST_F(MediationTest, NoAppOpenAdFollowsAnotherAd)
{
    begin({{"max_ad_unit_0", "APPOPEN:0:ANDROID:open"},
           {"max_ad_unit_1", "INT:0:ANDROID:inter"},
           {"max_ad_unit_2", "RV:0:ANDROID:reward"},
           {"AppOpenFrequency", 1}});
    VGUserConsent::TriggerCompleteCallback();
    wait(0.1);
    ads->tell(AdEvent::Loaded, "open");
    // Runs both functions, the second one first if swapped.
    const auto inAnyOrder = [](bool isSwapped, const std::function<void()> &one, const std::function<void()> &other) {
        isSwapped ? other() : one();
        isSwapped ? one() : other();
    };
    const auto pause = [] { emit Engine::FrameLoop::instance().paused(); };
    const auto resume = [] { emit Engine::FrameLoop::instance().resumed(); };
    for (const auto &[type, unit] :
         {std::pair(VGAdType::Rewarded, "reward"), std::pair(VGAdType::Interstitial, "inter")}) {
        // The two bits of order are the two swaps. Bit 0 puts Displayed before the pause, and bit
        // 1 puts Hidden before the return. Order 2, for example, is pause, Displayed, Hidden,
        // resume.
        for (int order = 0; order < 4; ++order) {
            SCOPED_TRACE(testing::Message() << unit << order);
            ads->tell(AdEvent::Loaded, unit);
            VGMediation::Show(type, "Shop");
            ads->takeCalls();
            inAnyOrder(order & 1, pause, [&, unit = unit] { ads->tell(AdEvent::Displayed, unit); });
            // Longer than the pause kept after an ad, so that rule alone can't explain why no app
            // open ad appears.
            wait(30);
            inAnyOrder(order & 2, resume, [&, unit = unit] { ads->tell(AdEvent::Hidden, unit); });
            EXPECT_EQ(ads->takeCalls().filter("show"), QStringList());
        }
    }
    // The app open ad has been ready all along. An ordinary absence brings it up, which shows that
    // the checks above didn't pass for lack of an ad.
    pause();
    wait(30);
    resume();
    EXPECT_EQ(ads->takeCalls().filter("show"), QStringList("show open default"));
}

TEST_F(MediationTest, ABetterPaidInterstitialGivesTheRewardInstead)
{
    begin({{"max_ad_unit_0", "RV:0:ANDROID:reward"},
           {"max_ad_unit_1", "INT:0:ANDROID:inter"},
           {"vg_enable_int_backfill_for_rv", true}});
    int rewards = 0;
    VGMediation::Callbacks().OnRewardReceived.add(this, [&](const VGAdInfo &) { ++rewards; });
    VGUserConsent::TriggerCompleteCallback();
    wait(0.1);
    // The interstitial pays 0.02 against 0.01, so it is shown when a rewarded ad is asked for.
    ads->tell(AdEvent::Loaded, "reward", 0.01);
    ads->tell(AdEvent::Loaded, "inter", 0.02);
    ads->takeCalls();
    VGMediation::Show(VGAdType::Rewarded, "Shop", answer());
    EXPECT_EQ(ads->takeCalls(), QStringList{"show inter Shop"});
    ads->tell(AdEvent::DisplayFailed, "inter");
    EXPECT_EQ(answers, QList<bool>{false});
    ads->tell(AdEvent::Loaded, "inter", 0.02);
    // An interstitial shown for its own sake. The reward still due from the failed attempt must
    // have been dropped, or closing this ad would pay it out.
    VGMediation::Show(VGAdType::Interstitial, "Menu");
    ads->tell(AdEvent::Displayed, "inter");
    ads->tell(AdEvent::Hidden, "inter");
    EXPECT_EQ(rewards, 0) << "the one that failed gives nothing later";

    ads->tell(AdEvent::Loaded, "inter", 0.02);
    VGMediation::Show(VGAdType::Rewarded, "Shop", answer());
    ads->tell(AdEvent::Displayed, "inter");
    ads->tell(AdEvent::Hidden, "inter");
    EXPECT_EQ(rewards, 1);
    EXPECT_EQ(answers, QList<bool>({false, true}));

    ads->tell(AdEvent::Loaded, "inter", 0.02);
    // The interstitial is loaded and pays better, but it may no longer step in once its format is
    // removed. The rewarded ad loaded at the beginning hasn't been used yet, so it is shown now.
    VantigoSDK::RemoveAds({VGAdType::Interstitial});
    ads->takeCalls();
    VGMediation::Show(VGAdType::Rewarded, "Shop", answer());
    EXPECT_EQ(ads->takeCalls(), QStringList{"show reward Shop"});
}

TEST_F(MediationTest, ADayOfAdsIsCountedToTheCent)
{
    // The fixed seed gives the same sequence each time, so a failure can be repeated. Adding or
    // moving a call of chance() changes everything that follows.
    std::mt19937 random(7);
    const auto chance = [&](int percent) { return int(random() % 100) < percent; };
    recordedEvents().clear();
    // What the totals must come to. This and the counts below run on over all four starts, as the
    // stored totals of the game should.
    double paid = 0;
    QMap<VGAdType, int> seen;
    // Also counts ads that fail to display, which seen leaves out.
    int shows = 0;
    double reported = 0;
    QMap<QString, int> milestones;
    // Takes the events out as it reads them, so none is added twice. The check of the source keeps
    // other reports of the same revenue out of the sum.
    const auto readReports = [&] {
        for (const auto &event : std::exchange(recordedEvents(), {})) {
            if (event.parameters.value("source") == "applovin_max_sdk")
                reported += event.parameters.value("dollars").toDouble();
            if (event.name.startsWith("ad_revenue_"))
                ++milestones[event.name];
        }
    };
    for (int run = 0; run < 4; ++run) {
        begin({{"max_ad_unit_0", "RV:0:ANDROID:a:5"},
               {"max_ad_unit_1", "RV:1:ANDROID:b:5"},
               {"max_ad_unit_2", "INT:0:ANDROID:c"}});
        VGAdjust::Instance();
        VGFacebookLtvTracker::Instance();
        QStringList loading;
        QString showing;
        // The hooks only take notes. The answers come from the loop below, as from a service that
        // needs time.
        ads->onLoad = [&](const QString &unit) { loading.append(unit); };
        ads->onShow = [&](const QString &unit) { showing = unit; };
        wait(1);
        VGUserConsent::TriggerCompleteCallback();
        for (int minute = 0; minute < 200; ++minute) {
            // The long wait passes the limit of 5 seconds of the rewarded units, so some of their
            // answers arrive after a timeout.
            wait(chance(20) ? 30 : 1);
            // The list is emptied before it is walked, because a failed load can request the next
            // unit at once and add to it meanwhile.
            for (const QString &unit : std::exchange(loading, {})) {
                if (chance(15))
                    loading.append(unit); // no answer yet
                else
                    ads->tell(chance(70) ? AdEvent::Loaded : AdEvent::LoadFailed, unit);
            }
            const VGAdType type = chance(60) ? VGAdType::Rewarded : VGAdType::Interstitial;
            if (!VGMediation::IsAdReady(type))
                continue;
            ++shows;
            answers.clear();
            VGMediation::Show(type, "Shop", answer());
            // An ad reported as ready must reach the service within Show() itself.
            ASSERT_FALSE(showing.isEmpty());
            const QString unit = std::exchange(showing, {});
            // A failed display ends with the answer false. Nothing is paid, so neither paid nor
            // seen may change.
            if (chance(10)) {
                ads->tell(AdEvent::DisplayFailed, unit);
                EXPECT_EQ(answers, QList<bool>{false});
                continue;
            }
            // From 0 to 0.029 dollars in steps of a tenth of a cent, so ads that pay nothing are
            // included.
            const double dollars = int(random() % 30) / 1000.0;
            const bool isWatched = chance(80);
            ads->tell(AdEvent::Displayed, unit);
            ads->tell(AdEvent::Paid, unit, dollars);
            paid += dollars;
            ++seen[type];
            readReports();
            // Leaves the ad without Rewarded or Hidden. Its payment has been made already and must
            // still be in the totals after the restart.
            if (minute > 190)
                break; // the game is closed during the ad
            if (isWatched && type == VGAdType::Rewarded)
                ads->tell(AdEvent::Rewarded, unit);
            ads->tell(AdEvent::Hidden, unit);
            // A rewarded ad succeeds if it was watched to the end, an interstitial whenever it is
            // closed.
            EXPECT_EQ(answers, QList<bool>{isWatched || type == VGAdType::Interstitial});
        }
    }
    // Makes sure that the random run has shown enough ads for the totals below to mean something.
    EXPECT_GT(shows, 200);
    for (const VGAdType type : {VGAdType::Rewarded, VGAdType::Interstitial})
        EXPECT_EQ(VGMediationImpressionCounter::GetTotalCount(type), seen[type]);
    // Many small amounts are added, and written and read again between the runs, so rounding has
    // to be allowed for.
    EXPECT_NEAR(VGMediationLtvTracker::GetImpressionLtvValue(), paid, 1e-6);
    EXPECT_NEAR(reported, paid, 1e-6);
    EXPECT_GE(milestones.size(), 10);
    // A milestone passed in one run must not be reported again in a later one.
    for (const int times : milestones)
        EXPECT_EQ(times, 1);
}

} // namespace
