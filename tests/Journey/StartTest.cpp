/*
 * Tests how the game gets from its launch to the menu while the network, the publisher's server or
 * the saved values misbehave. A test sets up faults and published values through network() and
 * web(), starts the game, and then checks what the player sees, which requests went out or when
 * the menu took taps. The publisher's values are JSON served under /v1/abtests. The game reads
 * them while it starts, so they are mostly set before start(), and what one start has stored is
 * still there for the next.
 */
#include "Accounts/UserAccountManager.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Engine/Texts.h"
#include "Journey/Journey.h"
#include "Journey/OldHand.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Modules/Core/VantigoSDK.h"
#include "Platform/Accounts.h"
#include "Platform/CloudSuite.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Local/LocalServices.h"
#include "Platform/Local/LocalWeb.h"
#include "Platform/Services.h"
#include "Shell/AdManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/CrashLog.h"
#include "Shell/RemoteConfigManager.h"

#include <QUrl>

using namespace Pelmora;
using Platform::Local::Manners;
using Platform::Local::network;
using Platform::Local::recordedEvents;
using Platform::Local::Screen;
using Platform::Local::web;

class StartJourney : public Journey
{
protected:
    // Journey::start() waits five seconds. Nothing may keep the player waiting for longer.
    void expectMenu(const char *what)
    {
        SCOPED_TRACE(what);
        // Also restarts a game that is already running, on the data it has saved so far.
        start();
        EXPECT_TRUE(sees("Daily word"));
    }
    // web() is shared by the whole process. Without this, the pages and delays of one test would
    // answer the next one.
    ~StartJourney() override { web() = {}; }
};

// One long journey through ever worse conditions. The order matters, as the values stored by one
// start are what the next falls back on.
TEST_F(StartJourney, NoServiceKeepsThePlayerFromTheMenu)
{
    startInMenu("English");
    EXPECT_TRUE(RemoteConfigManager::PlayerStatsEnabled()) << "as the publisher says";
    EXPECT_EQ(RemoteConfigManager::WorldIQBaseValue(), 25) << "of which the publisher says nothing";

    network().offline = true;
    expectMenu("offline");
    EXPECT_TRUE(RemoteConfigManager::PlayerStatsEnabled()) << "what was fetched last still holds";
    network() = {};

    // Far longer than start() waits, so the menu has to open without this answer.
    web().pages["/v1/abtests"].delay = 1'000;
    expectMenu("a server that hangs");
    // Replaces the whole page, and with it the delay set above.
    web().pages["/v1/abtests"] = {.body = "<html>", .status = 500};
    expectMenu("a server that fails");
    // Leaves JSON that breaks off in the middle, as after a crash while saving. If it can't be
    // written, the next check would prove nothing, hence ASSERT.
    ASSERT_TRUE(writeFile(dataDirectory() + "/remoteConfig.json", "{\"game\":"));
    expectMenu("values that were written by half");

    for (const char *request : {"Firebase.checkDependencies", "Attribution.start", "RemoteConfig.fetchAndActivate"})
        network().failNext(request, {Platform::Failure::Kind::Service, "broken"});
    // The server answers properly again, so that only the failing modules can hold up the start.
    web().pages["/v1/abtests"] = {.body = "[]"};
    expectMenu("modules that fail");

    // A piece of JSON without braces, so that it can be joined with others and put into "params".
    // VGCore is missing on purpose: the loop below tries the list with and without it.
    const QByteArray allBelow = R"("VGUserConsent":0,"VGGDPR":0,"VGGoogleUMP":0,"VGCustomGDPR":0,"VGATT":0,)"
                                R"("VGNativeATT":0,"VGATTPrePopup":0,"VGRemoteConfig":0,"VGOrvaneRemoteConfig":0,)"
                                R"("VGOrvaneRemoteConfigNetworkAttribution":0,"VGAnalytics":0,"VGFirebase":0,)"
                                R"("VGGameAnalytics":0,"VGMediation":0,"VGMMP":0,"VGAdjust":0,"VGFacebook":0,)"
                                R"("VGAdjustLtvTracker":0,"VGFacebookLtvTracker":0,"VGIAP":0,"VGRevenuecat":0)";
    for (const QByteArray &switches :
         {QByteArray(R"("VGRemoteConfig":0)"), QByteArray(R"("VGCore":0)"), allBelow, allBelow + R"(,"VGCore":0)"}) {
        web().pages["/v1/abtests"] = {.body = R"([{"type":"CONFIG","name":"off","params":{)" + switches + "}}]"};
        // Without the stored values, the first start learns of the switches only while it is
        // already running. The second has them from the beginning, which is the harder case, as
        // modules are then off from the outset.
        QFile::remove(dataDirectory() + "/remoteConfig.json");
        expectMenu("switches as before");
        expectMenu(switches);
    }
}

TEST_F(StartJourney, RequestsGoOutTogether)
{
    startInMenu("English");
    stop();
    // With a second for each answer, the time to the menu tells how many requests waited for one
    // another: two rounds take about 2 seconds and stay below 2.5, a third would reach 3.
    network().latency = 1; // for each answer
    const double began = FrameLoop::instance().realTime();
    double menu = 0;
    showLogTo([&](LogLevel, const QString &line) {
        if (line.contains("The menu takes taps"))
            menu = FrameLoop::instance().realTime() - began;
    });
    start();
    // The listener refers to local variables, so it has to be removed before they go.
    showLogTo({});
    // Also fails if the line never appeared in the log, since `menu` is then still 0.
    EXPECT_GT(menu, 1);
    EXPECT_LT(menu, 2.5) << "signing in, and then everything else";
}

TEST_F(StartJourney, FetchesThePublishersSettingsOnce)
{
    startInMenu("English");
    stop();
    web().requests.clear();
    network().requests.clear();
    network().latency = 1;
    const auto showWindow = [] { emit FrameLoop::instance().resumed(); }; // a phone reports it after the first requests
    // Queued, so it isn't sent here but once start() lets events through, in the middle of the
    // first requests. It must not cause a second fetch.
    QMetaObject::invokeMethod(&FrameLoop::instance(), showWindow, Qt::QueuedConnection);
    start();
    Player::wait(10);
    EXPECT_EQ(network().requests.count("RemoteConfig.fetchAndActivate"), 1);
    const auto fetched = [] {
        return std::ranges::count_if(web().requests, [](const auto &request) { // but for those of the attribution
            return request.target.startsWith("/v1/abtests") && !request.target.contains("&network=");
        });
    };
    EXPECT_EQ(fetched(), 1);
    // Game time, not real time: the day passes within the test.
    Player::wait(24 * 3600);
    EXPECT_GT(fetched(), 1) << "they can change every day";

    stop();
    web().pages["/v1/abtests"].status = 500; // phones are often online before they reach any server
    // Each of these fails once only, so that a second attempt can succeed.
    for (const char *request : {"CloudSuite.fetchSettings", "RemoteConfig.fetchAndActivate"})
        network().failNext(request, {Platform::Failure::Kind::Network, "no answer"});
    start();
    // Mends the server and also forgets the requests recorded so far. What fetched() counts below
    // are therefore only the new attempts, of which there has to be exactly one.
    web() = {};
    network().requests.clear();
    Player::wait(30);
    EXPECT_EQ(fetched(), 1);
    EXPECT_EQ(network().requests.count("RemoteConfig.fetchAndActivate"), 1);
}

// The leaderboards' events and the publisher's values change while the player is away for weeks.
TEST_F(StartJourney, WhatWasLostIsFetchedWhileTheGameIsOpen)
{
    const QString publisher = "Web/v1/abtests/com.pelmora.tessaly", firebase = "RemoteConfig.fetchAndActivate";
    // Spoils just the next request to each of the two sources, while beUnreachable() below spoils
    // them until `mood` is cleared.
    const auto loseNext = [&](Manners manners) {
        network().beRude(publisher, manners);
        network().beRude(firebase, manners);
    };
    const auto beUnreachable = [] { network().mood = [](const QString &) { return Manners::Unheard; }; };
    // `before` runs ahead of the start and `later` once the menu is there. `seconds` is how long
    // the game then has to get its values. The case without any answer gets 90 instead of 20,
    // because no failure tells the game to try again.
    const struct
    {
        const char *name;
        std::function<void()> before, later;
        double seconds;
    } Cases[] = {
        {"one answer", [&] { loseNext(Manners::Unheard); }, [] {}, 20},
        {"never answered", [&] { loseNext(Manners::Silent); }, [] {}, 90},
        {"a Wi-Fi where the player has to sign in", beUnreachable,
         [] {
             // The player leaves the game to sign in and comes back. The line works again before
             // resumed() is sent, so an attempt made at that moment gets through.
             emit FrameLoop::instance().paused();
             Player::wait(30);
             network().mood = {};
             emit FrameLoop::instance().resumed();
         },
         20},
        {"a connection that has just come back", [] { network().offline = true; },
         [&] {
             Player::wait(30);
             network().offline = false;
             loseNext(Manners::Unheard);
         },
         20},
    };
    const DateTime begin = utcNow();
    startInMenu("English");
    becomeOldHand(12);
    // Raised for each case, so the first publishes 31 and the next 32. A value left from the case
    // before can't pass for a new one.
    int published = 30;
    for (const auto &each : Cases) {
        SCOPED_TRACE(each.name);
        stop();
        // Eight weeks on, the leaderboard events that were saved are over, so the game depends on
        // fetching new ones.
        FrameLoop::instance().useManualTime(utcNow().addDays(56));
        web().pages["/v1/abtests"].body = R"([{"type":"CONFIG","name":"game","params":{"WorldIQBaseValue":)" +
                                          QByteArray::number(++published) + "}}]";
        each.before();
        start();
        // Shows that the fetch was really lost. Otherwise the checks at the end would pass without
        // any recovery.
        EXPECT_TRUE(Leaderboard::LeaderboardManager::Instance()->events().CurrentRunningEventConfigs().isEmpty());
        each.later();
        Player::wait(each.seconds);
        EXPECT_EQ(RemoteConfigManager::WorldIQBaseValue(), published);
        EXPECT_FALSE(Leaderboard::LeaderboardManager::Instance()->events().CurrentRunningEventConfigs().isEmpty());
    }
    stop();
    // The clock is shared with other tests, so it goes back to where it was.
    FrameLoop::instance().useManualTime(begin);
}

TEST_F(StartJourney, ACloudThatDoesNotAnswerIsAskedAgain)
{
    startInMenu("English");
    // Cloud, account, store and clock: what has to work in the end, even if the first request was
    // lost.
    const auto hasAll = [] {
        return Platform::services().cloud->isInitialized() && Platform::services().accounts->isSignedIn() &&
               EconomyManager::Instance()->purchases->IsOpen() && ChronoManager::Instance()->IsStarted();
    };
    for (const char *request : {"CloudSuite.initialize", "CloudSuite.fetchSettings"}) {
        for (const Manners manners : {Manners::Silent, Manners::Unheard}) {
            SCOPED_TRACE(request + std::to_string(int(manners)));
            stop();
            // Has to come between stop() and the start. Services kept from the last round would
            // already be initialized and might never send the request that is to be lost.
            Platform::setServices(Platform::Local::makeServices({})); // as in a new process
            network().beRude(request, manners);
            expectMenu(request);
            Player::wait(manners == Manners::Silent ? 100 : 20);
            EXPECT_TRUE(hasAll());
        }
        // Here the services stay the same, as RestartApp() starts the game anew within the
        // process.
        network().beRude(request, Manners::Silent);
        UserAccountManager::Instance()->RestartApp();
        Player::wait(100);
        EXPECT_TRUE(hasAll()) << "after a restart inside the game";
    }
}

TEST_F(StartJourney, ANewerVersionIsOfferedOrDemanded)
{
    startInMenu("English");
    const auto publish = [](const QByteArray &values) {
        web().pages["/v1/abtests"].body = R"([{"type":"CONFIG","name":"update","params":{)" + values + "}}]";
    };
    // Without VGUpdatePopupClosable the player may refuse. With it set to 0, further down, neither
    // accepting nor the Back key gets rid of the popup.
    publish(R"("VGVersionToBeUpdated":"1.1")");
    start();
    picture("update-offered");
    tap("refuse");
    Player::wait(1);
    EXPECT_TRUE(sees("Daily word"));
    EXPECT_FALSE(sees("accept"));

    publish(R"("VGVersionToBeUpdated":"1.1","VGUpdatePopupClosable":0)");
    start();
    EXPECT_FALSE(sees("refuse"));
    picture("update-demanded");
    tap("accept");
    Player::wait(1);
    EXPECT_TRUE(sees("accept")) << "it stays until the game is updated";
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_TRUE(sees("accept"));

    const auto gems = [] { return EconomyManager::Instance()->GetBalance("GEM"); };
    const int before = gems();
    start();
    EXPECT_EQ(gems(), before) << "not updated yet";
    // Acts as if the update had been installed.
    QCoreApplication::setApplicationVersion("1.1");
    // The first start pays the gift and the second must not: with 100 gems before, both have to
    // show 120.
    for (int times = 0; times < 2; ++times) {
        start();
        Player::wait(3);
        EXPECT_EQ(gems(), before + 20) << "the gift of the update, once";
    }
}

TEST_F(StartJourney, NoInternetCoversTheGameWhereThePublisherWantsIt)
{
    web().pages["/v1/abtests"].body = R"([{"type":"CONFIG","name":"offline","params":{"VGNoInternetPopup":true}}])";
    startInMenu("English");
    EXPECT_FALSE(sees("accept"));
    network().offline = true;
    // A line lost during play is noticed only after a while, unlike at a start, where the last
    // part of this test expects the notice at once.
    Player::wait(70);
    picture("no-internet");
    tap("accept");
    Player::wait(1);
    EXPECT_TRUE(sees("accept")) << "still offline";
    network() = {};
    tap("accept");
    Player::wait(1);
    EXPECT_FALSE(sees("accept"));

    network().offline = true;
    // Without a line the game can't ask whether the publisher wants this popup. The value stored
    // by the start before has to decide.
    start();
    EXPECT_TRUE(sees(text("game_needs_internet"))) << "at once after a start without a line";
    picture("no-internet-start");
    network() = {};
    tap("accept");
    Player::wait(1);
    EXPECT_TRUE(sees("Daily word"));
}

TEST_F(StartJourney, AnAppOpenAdComesBeforeTheMenuOrNotAtAll)
{
    struct Case
    {
        const char *name;
        QByteArray values;
        double lookup; // seconds during which all ads wait
        bool comes;
        // In seconds after the start, like the times taken by passed() below.
        double latestMenu;
        double latency = 0.05;
        bool isOffline = false;
    };
    const QByteArray due = R"("AppOpenFrequency":1)";
    // Where no ad is due, the lookup still takes 3 seconds but the menu has to come within 1.5:
    // the game may wait for the lookup only if an ad depends on it. In "too late", 4.9 seconds of
    // lookup and 0.6 for an answer make 5.5, and by then the ad has to be given up.
    const Case cases[] = {
        {"due", due, 0, true, 1.5},
        {"due, and late", due, 3, true, 4.5},
        {"due, on a slow line", due, 0, true, 6.5, 1},
        {"too late", due, 4.9, false, 8, 0.6},
        {"no line", due, 0, false, RemoteConfigManager::LongestWait + 0.5, 0.05, true}, // as long as without an ad
        {"none due", R"("AppOpenFrequency":0)", 3, false, 1.5},
        {"only for who comes back", due + R"(,"AppOpenColdStart":0)", 3, false, 1.5},
        {"in a later session", due + R"(,"AppOpenFirstSession":50)", 3, false, 1.5},
        {"no ads", due + R"(,"VGNoAds":1)", 3, false, 1.5},
        {"no mediation", due + R"(,"VGMediation":0)", 3, false, 1.5},
        {"no provider", due + R"(,"VGApplovinMax":0)", 3, false, 1.5},
    };
    startInMenu("English");
    for (const Case &c : cases) {
        SCOPED_TRACE(c.name);
        stop();
        web().pages["/v1/abtests"].body = R"([{"type":"CONFIG","name":"game","params":{)" + c.values + "}}]";
        web().pages["/json"].delay = c.lookup;
        network().latency = c.latency;
        network().offline = c.isOffline;
        // Takes the time when it is created, so it belongs after the preparations and right before
        // the start.
        const auto passed = [began = FrameLoop::instance().realTime()] {
            return FrameLoop::instance().realTime() - began;
        };
        std::optional<double> ad, menu;
        double reported = -1;
        // Lives for one case only. Its end cuts the connection, whose function refers to this
        // round's variables.
        QObject listener;
        QObject::connect(&Screen::instance(), &Screen::adStarted, &listener, [&] { ad = passed(); });
        showLogTo([&](LogLevel, const QString &line) {
            if (line.contains("The menu takes taps"))
                menu = passed();
        });
        recordedEvents().clear();
        start();
        Player::wait(15);
        showLogTo({});
        for (const auto &event : recordedEvents()) {
            if (event.name == "LoadingScreenCompleted")
                reported = event.parameters.value("value").toDouble();
        }
        // The time is read through the optional below, so a missing menu has to end the test here.
        ASSERT_TRUE(menu);
        EXPECT_LT(*menu, c.latestMenu);
        EXPECT_EQ(ad.has_value(), c.comes);
        // Without an ad this compares 0 and holds by itself. With one, the ad has to start before
        // the menu takes taps.
        EXPECT_LT(ad.value_or(0), *menu);
        // Still -1 if the event was never sent.
        EXPECT_GT(reported, 0);
        EXPECT_NEAR(reported, *menu, 0.5) << "as long as the player has waited";
    }

    web().pages["/v1/abtests"].body = R"([{"type":"CONFIG","name":"game","params":{)" + due + "}}]";
    QObject listener;
    // An ad is due by the published values, but a start from a challenge link must not show one.
    QObject::connect(&Screen::instance(), &Screen::adStarted, &listener, [] { ADD_FAILURE() << "in a challenge"; });
    start("https://play.pelmora.example/word?challenge=" +
          QUrl::toPercentEncoding(R"({"ChallengerName":"Ann","Hint":"","Word":"TABLE","Language":"English"})"));
    Player::wait(5);
}

TEST_F(StartJourney, WithoutRemoteValuesThoseOfTheLastRunHold)
{
    // These values switch off the fetching of values. The first start still receives them, and the
    // later ones have to go by what it stored.
    web().pages["/v1/abtests"].body =
        R"([{"type":"CONFIG","name":"game","params":{"VGRemoteConfig":0,"VGNoInternetPopup":true}}])";
    startInMenu("English");
    recordedEvents().clear();
    start();
    AdManager::Instance()->ShowRewarded([](bool) {}, "Hint");
    Player::wait(5);
    QList<double> purchases;
    int revenues = 0;
    for (const auto &event : recordedEvents()) {
        EXPECT_FALSE(event.name.startsWith("MaxLoad")) << qPrintable(event.name);
        // Adds 1 for each event of that name and 0 for others.
        revenues += event.name == "AdRevenue";
        if (event.service == "Social" && event.name == "Purchase")
            purchases.append(event.parameters.value("dollars").toDouble());
    }
    EXPECT_EQ(purchases, QList<double>{0.01});
    EXPECT_EQ(revenues, 2) << "alone, and as several";

    // Neither a line nor fetching: the wish for this popup can only come from the stored values.
    network().offline = true;
    start();
    EXPECT_TRUE(sees(text("game_needs_internet")));
}

TEST_F(StartJourney, ItsNoticesSpeakThePlayersLanguage)
{
    windowSize = {1080, 2400};
    for (const char *language : {"English", "German", "Arabic", "Korean"}) {
        SCOPED_TRACE(language);
        // A new folder for each language, so that the game starts there without anything saved by
        // the one before.
        QTemporaryDir phone;
        otherFolder = phone.path();
        startInMenu(language);
        // Published only after the first start, so that startInMenu() isn't held up by a notice.
        web().pages["/v1/abtests"].body =
            R"([{"type":"CONFIG","name":"notices","params":{"VGVersionToBeUpdated":"1.1","VGNoInternetPopup":true}}])";
        start();
        picture(QStringLiteral("update-") + language);
        tap("refuse");
        network().offline = true;
        Player::wait(70);
        EXPECT_TRUE(sees("accept"));
        picture(QStringLiteral("no-internet-") + language);
        network() = {};
        // Takes both notices back, so that the next language reaches its menu undisturbed.
        web().pages["/v1/abtests"].body = "[]";
        // The folder is deleted when `phone` goes at the end of the round, so the game has to be
        // closed by then.
        stop();
    }
}
