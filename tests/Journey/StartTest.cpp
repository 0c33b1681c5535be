#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Journey/Journey.h"
#include "Modules/Core/VantigoSDK.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalWeb.h"
#include "Shell/CrashLog.h"
#include "Shell/RemoteConfigManager.h"

using namespace Pelmora;
using Platform::Local::network;
using Platform::Local::web;

class StartJourney : public Journey
{
protected:
    // Journey::start() lets five seconds pass: what keeps the player waiting for longer is not worth waiting for.
    void expectMenu(const char *what)
    {
        SCOPED_TRACE(what);
        start();
        EXPECT_TRUE(sees("Daily word"));
    }
    ~StartJourney() override { web() = {}; }
};

TEST_F(StartJourney, NoServiceKeepsThePlayerFromTheMenu)
{
    startInMenu("English");
    EXPECT_TRUE(RemoteConfigManager::PlayerStatsEnabled()) << "as the publisher says";
    EXPECT_EQ(RemoteConfigManager::WorldIQBaseValue(), 25) << "of which the publisher says nothing";

    network().offline = true;
    expectMenu("offline");
    EXPECT_TRUE(RemoteConfigManager::PlayerStatsEnabled()) << "what was fetched last still holds";
    network() = {};

    web().pages["/v1/abtests"].delay = 1'000;
    expectMenu("a server that hangs");
    web().pages["/v1/abtests"] = {.body = "<html>", .status = 500};
    expectMenu("a server that fails");
    ASSERT_TRUE(writeFile(dataDirectory() + "/remoteConfig.json", "{\"game\":"));
    expectMenu("values that were written by half");

    for (const char *request : {"Firebase.checkDependencies", "Attribution.start", "RemoteConfig.fetchAndActivate"})
        network().failNext(request, {Platform::Failure::Kind::Service, "broken"});
    web().pages["/v1/abtests"] = {.body = "[]"};
    expectMenu("modules that fail");

    const QByteArray allBelow = R"("VGUserConsent":0,"VGGDPR":0,"VGGoogleUMP":0,"VGCustomGDPR":0,"VGATT":0,)"
                                R"("VGNativeATT":0,"VGATTPrePopup":0,"VGRemoteConfig":0,"VGOrvaneRemoteConfig":0,)"
                                R"("VGOrvaneRemoteConfigNetworkAttribution":0,"VGAnalytics":0,"VGFirebase":0,)"
                                R"("VGGameAnalytics":0,"VGMediation":0,"VGMMP":0,"VGAdjust":0,"VGFacebook":0,)"
                                R"("VGAdjustLtvTracker":0,"VGFacebookLtvTracker":0,"VGIAP":0,"VGRevenuecat":0)";
    for (const QByteArray &switches :
         {QByteArray(R"("VGRemoteConfig":0)"), QByteArray(R"("VGCore":0)"), allBelow, allBelow + R"(,"VGCore":0)"}) {
        web().pages["/v1/abtests"] = {.body = R"([{"type":"CONFIG","name":"off","params":{)" + switches + "}}]"};
        QFile::remove(dataDirectory() + "/remoteConfig.json");
        expectMenu("switches as before");
        expectMenu(switches);
    }
}

TEST_F(StartJourney, RequestsGoOutTogether)
{
    startInMenu("English");
    stop();
    network().latency = 1; // for each answer
    const double began = FrameLoop::instance().realTime();
    double menu = 0;
    showLogTo([&](LogLevel, const QString &line) {
        if (line.contains("The menu takes taps"))
            menu = FrameLoop::instance().realTime() - began;
    });
    start();
    showLogTo({});
    EXPECT_GT(menu, 1);
    EXPECT_LT(menu, 2.5) << "signing in, and then everything else";
}

TEST_F(StartJourney, ANewerVersionIsOfferedOrDemanded)
{
    startInMenu("English");
    const auto publish = [](const QByteArray &values) {
        web().pages["/v1/abtests"].body = R"([{"type":"CONFIG","name":"update","params":{)" + values + "}}]";
    };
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
}

TEST_F(StartJourney, NoInternetCoversTheGameWhereThePublisherWantsIt)
{
    web().pages["/v1/abtests"].body = R"([{"type":"CONFIG","name":"offline","params":{"VGNoInternetPopup":true}}])";
    startInMenu("English");
    EXPECT_FALSE(sees("accept"));
    network().offline = true;
    Player::wait(70);
    picture("no-internet");
    tap("accept");
    Player::wait(1);
    EXPECT_TRUE(sees("accept")) << "still offline";
    network() = {};
    tap("accept");
    Player::wait(1);
    EXPECT_FALSE(sees("accept"));
}

TEST_F(StartJourney, ItsNoticesSpeakThePlayersLanguage)
{
    windowSize = {1080, 2400};
    for (const char *language : {"English", "German", "Arabic", "Korean"}) {
        SCOPED_TRACE(language);
        QTemporaryDir phone;
        otherFolder = phone.path();
        startInMenu(language);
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
        web().pages["/v1/abtests"].body = "[]";
        stop();
    }
}
