/*
 * Checks which events reach the two analytics services, under which names, and how consent, a
 * refusal or a failure changes that. Events are sent through the shared entry points or directly
 * to one service, wait until the consent callback is raised, and then appear in a global list of
 * recorded events. sent() empties that list, so each call shows what came since the last one. A
 * test therefore often calls it once just to drop what the start or the consent has sent.
 */
#include "Modules/Analytics/VGAnalyticsTrackingButton.h"
#include "Modules/Analytics/VGFirebaseCustomAdImpression.h"
#include "Modules/Analytics/VGGameAnalytics.h"
#include "Modules/ModulesFixture.h"
#include "Modules/Monetization/VGMediation.h"
#include "Modules/UserConsent/VGGoogleUMP.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Local/LocalAnalytics.h"

#include <QRegularExpression>

#include <stdexcept>

using namespace Vantigo;
using Pelmora::Platform::Failure;
using Pelmora::Platform::Local::network;
using Pelmora::Platform::Local::recordedEvents;

namespace {

class AnalyticsTest : public ModulesFixture
{
protected:
    // Gives each event as "service name key=value,key=value". Fields come in the order of their
    // keys, not in the order they were passed.
    static QStringList sent()
    {
        QStringList events;
        // Taking the list and leaving an empty one behind keeps an event from being seen by two
        // checks.
        for (const auto &event : std::exchange(recordedEvents(), {})) {
            QStringList fields;
            for (auto field = event.parameters.begin(); field != event.parameters.end(); ++field)
                fields.append(field.key() + '=' + field.value().toString());
            events.append((event.service + ' ' + event.name + ' ' + fields.join(',')).trimmed());
        }
        return events;
    }
    void SetUp() override
    {
        ModulesFixture::SetUp();
        VGGameAnalytics::Instance();
        VGFireBase::Instance();
        VGGoogleUMP::Instance(); // waits for an answer about consent, which never comes in this test
        VGRemoteConfig::OverrideDefaultValue("GdprType", 2);
        wait(1);
        // Drops what the start itself has recorded.
        sent();
    }
};

TEST_F(AnalyticsTest, EventsWaitForConsentAndAreSentInTheirOrder)
{
    VGAnalytics::NewDesignEvent("first step");
    VGAnalytics::NewDesignEvent("same", {{"a b", 1}, {"a-b", 2}}); // can't be sent: both fields get the same name
    VGAnalytics::NewProgressionEvent(LevelStatus::Complete, "Endless", "12", 0);
    VGFireBase::Instance().SendDesignEventDictio("end-game", {{"day", "2024-01-05"}, {"won", true}, {"tries", 3}});
    // Time alone must not release the events.
    wait(30);
    EXPECT_EQ(sent(), QStringList());

    VGUserConsent::TriggerCompleteCallback();
    wait(1);
    QStringList events = sent();
    // Exactly one event, in the form this service gets: dashes become underscores in names and
    // values, and true becomes "True".
    EXPECT_EQ(events.filter("Firebase"), QStringList{"Firebase end_game day=2024_01_05,tries=3,won=True"});
    EXPECT_EQ(events.filter("first_step").size(), 1);
    // indexOf() gives -1 for a missing event, which would pass as the earlier one; the line above
    // makes sure that the first step was sent.
    EXPECT_LT(events.indexOf("GameAnalytics first_step"), events.indexOf("GameAnalytics Complete:Endless:12 score=0"));
}

TEST_F(AnalyticsTest, EachServiceHasItsOwnNames)
{
    VGUserConsent::TriggerCompleteCallback();
    wait(1);
    // Consent brings events of its own, which would disturb the exact lists below.
    sent();
    VGAnalytics::NewDesignEvent("Shop:Open now", {{"language", "EN"}, {"mode", ""}}, 5);
    VGAnalytics::NewAdEvent(AdAction::Show, AdType::Interstitial, "Network", "");
    VGAnalytics::NewAdEvent(AdAction::Impression, AdType::Interstitial, "Network", "main menu");
    VGAnalytics::NewAdEvent(AdAction::Show, AdType::AppOpen, "Network", "start");
    VGAnalytics::NewProgressionEvent(LevelStatus::Start, "Daily");
    // Spaces become underscores and empty values "ND". The two ad events with a placement carry it
    // in their name; the one without gets the general name and a field instead.
    EXPECT_EQ(sent(),
              QStringList({"GameAnalytics Shop:Open_now language=EN,mode=ND",
                           "GameAnalytics Ad:Show:Interstitial placement=ND,sdkName=Network",
                           "GameAnalytics AdImpression:Interstitial:main_menu sdkNetwork=Network",
                           "GameAnalytics AdShow:AppOpen:start sdkNetwork=Network", "GameAnalytics Start:Daily"}));

    VGFireBase &firebase = VGFireBase::Instance();
    // Here spaces, dashes and colons all become underscores, and the parts of a level are joined
    // with a semicolon.
    firebase.SendDesignEventSimple("A B-C:D", 2);
    firebase.SendProgressionEvent(LevelStatus::Start, {"Endless", "12"});
    firebase.SendAdEvent(AdAction::Show, AdType::Interstitial, "Network", "level end");
    EXPECT_EQ(sent(), QStringList({"Firebase DesignEvent_A_B_C_D value=2", "Firebase Start level_name=Endless;12",
                                   "Firebase AdShow_Interstitial_level_end sdkNetwork=Network"}));
}

TEST_F(AnalyticsTest, OnePlayerIsFoundInBothServices)
{
    VGUserConsent::TriggerCompleteCallback();
    wait(2);
    const QStringList events = sent();
    // Each service gets the player's id from elsewhere, once, so that the records of both can be
    // matched.
    EXPECT_EQ(events.filter("GameAnalytics vg_adjust_id:local-id-0").size(), 1);
    EXPECT_EQ(events.filter("key=vg_ga_id").size(), 1);
}

TEST_F(AnalyticsTest, AnAdIsReportedUnderBothNames)
{
    VGFirebaseCustomAdImpression::Instance();
    const std::vector<std::pair<VGAdType, QString>> formats{{VGAdType::Interstitial, "INTER"},
                                                            {VGAdType::CROSSPROMO, "XPROMO"}};
    // Raised before consent, so the impressions have to be kept until it is given.
    for (const auto &[type, format] : formats)
        VGMediation::Callbacks().of(type).OnImpression.raise("unit", VGAdInfo{"unit", format, "Network"});
    wait(1);
    EXPECT_EQ(sent().filter("Firebase").size(), 0) << "not before consent";
    VGUserConsent::TriggerCompleteCallback();
    wait(1);
    const QStringList all = sent();
    for (const auto &[type, format] : formats) {
        const QStringList events = all.filter("ad_format=" + format);
        ASSERT_EQ(events.size(), 2) << qPrintable(format);
        // Both events must agree in everything but the name. The replacement also fixes their
        // order: if the custom one came first, its prefix would be doubled.
        EXPECT_EQ(QString(events[0]).replace("ad_impression", "custom_ad_impression"), events[1]);
    }
}

TEST_F(AnalyticsTest, ThePlayerDecidesWhetherAnythingIsCounted)
{
    VGUserConsent::TriggerCompleteCallback();
    wait(1);
    for (const bool allowed : {false, true}) {
        VGAnalyticsTrackingButton::UpdateAnalyticsConsent(allowed);
        // Drops whatever the change of consent has sent, so that just the two steps below are
        // counted, one for each service.
        sent();
        VGAnalytics::NewDesignEvent("step");
        VGFireBase::Instance().SendDesignEventSimple("step", 0);
        EXPECT_EQ(sent().size(), allowed ? 2 : 0);
    }
    VGAnalyticsTrackingButton::UpdateAnalyticsConsent(false);
    // The refusal is saved and survives a restart, without counting as an answer to the question
    // about GDPR.
    restart();
    EXPECT_FALSE(VGAnalyticsTrackingButton::accepted());
    EXPECT_FALSE(VGGDPRManager::Instance().IsGDPRAlreadyAnswered()) << "which is another question";
}

TEST_F(AnalyticsTest, WaitingEventsAreDroppedAfterARefusal)
{
    // Takes three ways at once: the shared entry point, one service directly, and an ad
    // impression. Each should leave one event that contains the name.
    const auto happen = [](const QString &name) {
        VGAnalytics::NewDesignEvent(name);
        VGFireBase::Instance().SendDesignEventSimple(name, 0);
        VGMediation::Callbacks().Banner.OnImpression.raise("unit", VGAdInfo{name});
    };
    happen("step_before");
    VGAnalyticsTrackingButton::UpdateAnalyticsConsent(false);
    happen("step_refused");
    // Allowing it again must not bring back what was waiting before the refusal or happened during
    // it.
    VGAnalyticsTrackingButton::UpdateAnalyticsConsent(true);
    happen("step_after");
    VGUserConsent::TriggerCompleteCallback();
    wait(1);
    // Other services may record events as well, so just these two are looked at.
    const QStringList events = sent().filter(QRegularExpression("^(Firebase|GameAnalytics)"));
    EXPECT_EQ(events.filter("step_after").size(), 3);
    // The three found above are the total, so neither "step_before" nor "step_refused" was sent.
    EXPECT_EQ(events.filter("step_").size(), 3);
}

TEST_F(AnalyticsTest, AFailingServiceDoesNotAffectTheOther)
{
    // Queued before consent, because the service checks its dependencies after that.
    network().failNext("Firebase.checkDependencies", {Failure::Kind::Service, "old"});
    std::vector<bool> outcomes;
    VGAnalytics::Callbacks().OnInitialized.add(this, [&](bool success) { outcomes.push_back(success); });
    VGAnalytics::NewDesignEvent("step");
    VGFireBase::Instance().SendDesignEventSimple("step", 0);
    VGUserConsent::TriggerCompleteCallback();
    wait(1);
    // The outcome is reported once, and as a failure, even though the other service works.
    EXPECT_EQ(outcomes, std::vector{false});
    const QStringList events = sent();
    EXPECT_TRUE(events.contains("GameAnalytics step"));
    EXPECT_TRUE(events.filter("Firebase").isEmpty());
}

TEST_F(AnalyticsTest, AListenerThatFailsHidesTheEventFromLaterOnes)
{
    int heard = 0;
    // The listeners run in the order they were added, so while the first one throws, the second
    // isn't reached. The exception is logged and doesn't get to the sender.
    bool fails = true;
    VGAnalytics::Callbacks().OnSendAdEvent.add(this, [&](AdAction, AdType, const QString &, const QString &) {
        if (fails)
            throw std::runtime_error("broken");
    });
    VGAnalytics::Callbacks().OnSendAdEvent.add(this,
                                               [&](AdAction, AdType, const QString &, const QString &) { ++heard; });
    VGAnalytics::NewAdEvent(AdAction::Show, AdType::Banner, "Network", "menu");
    EXPECT_EQ(heard, 0);
    EXPECT_EQ(linesWith("An exception was raised while sending Ad Event :broken"), 1);
    // The failure has no lasting effect: the next event reaches the second listener again.
    fails = false;
    VGAnalytics::NewAdEvent(AdAction::Show, AdType::Banner, "Network", "menu");
    EXPECT_EQ(heard, 1);
}

TEST(DeviceQuality, NeedsBothMemoryAndProcessors)
{
    // 4096 is enough memory and 4000 is not; with 4 processors even 8192 doesn't help.
    EXPECT_EQ(VGGameAnalytics::DeviceQuality(4096, 8), "HighEnd");
    EXPECT_EQ(VGGameAnalytics::DeviceQuality(4000, 8), "LowEnd");
    EXPECT_EQ(VGGameAnalytics::DeviceQuality(8192, 4), "LowEnd");
}

} // namespace
