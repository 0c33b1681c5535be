/*
 * Follows analytics events from AnalyticsManager to the services that record them. The test starts
 * the services and gives consent first, then sends events and reads what was recorded for each
 * service. It goes on to initialize the cloud service, switch the first day on and off and finally
 * withdraw consent, so each step builds on the state left by the one before.
 */
#include "Modules/Analytics/VGFireBase.h"
#include "Modules/Analytics/VGGameAnalytics.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Modules/UserConsent/VGGDPRManager.h"
#include "Platform/CloudSuite.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Services.h"
#include "Shell/AnalyticsManager.h"
#include "ShellFixture.h"

using namespace Pelmora;
using Platform::Local::recordedEvents;

TEST_F(ShellFixture, EventsReachTheServicesThatCountThem)
{
    Vantigo::VGFireBase::Instance();
    Vantigo::VGGameAnalytics::Instance();
    Vantigo::VGGDPRManager::Instance().UpdateConsent(Vantigo::VGGDPRStatus::FullyAccepted());
    Vantigo::VGUserConsent::TriggerCompleteCallback();
    wait(1);
    AnalyticsManager analytics;
    // Empties the record after reading it, so each check sees only events sent since the previous
    // call.
    const auto heard = [] {
        QStringList events;
        for (const auto &event : recordedEvents())
            events.append(event.service + ' ' + event.name);
        recordedEvents().clear();
        return events;
    };
    // Throws away whatever the services recorded while starting up.
    heard();
    analytics.CompleteWordRunLevelEvent("English", 12, false, 6, 3, 5);
    // The cloud service isn't initialized yet, so it gets no event.
    EXPECT_EQ(heard(), QStringList({"Firebase wordrun_level_complete", "GameAnalytics Fail:WordRun:12"}));

    EXPECT_TRUE(resultOf(Platform::services().cloud->initialize(), 1));
    analytics.HintUsedEvent("English", "Daily", 5, "20260310", HintType::RevealRandomLetter, "Gems", 2, 40);
    ASSERT_EQ(recordedEvents().size(), 2);
    // The parameters have to be read before heard() clears the events.
    EXPECT_EQ(recordedEvents()[1].parameters["hint"], "RevealRandomLetter");
    EXPECT_EQ(heard(), QStringList({"Firebase hint_used", "Cloud hint_used"}));

    for (const bool firstDay : {false, true}) {
        shellSources().isFirstDay = [=] { return firstDay; };
        // Of the nine calls, with 1 to 9 words, two send an event on the first day and none on
        // other days.
        for (int words = 1; words < 10; ++words)
            analytics.CheckDayZeroRetentionGameplayEvents(words);
        EXPECT_EQ(heard().size(), firstDay ? 2 : 0);
    }

    Vantigo::VGGDPRManager::Instance().UpdateConsent({false, false, true});
    wait(1);
    // Drops events caused by the change of consent itself, so that only the two calls below are
    // judged.
    heard();
    analytics.SendEndGameEventOnAdjust();
    analytics.OnFTUEStepCompletedEvent("one");
    EXPECT_EQ(heard(), QStringList()) << "the player keeps it from all";
    Vantigo::endInstances();
}
