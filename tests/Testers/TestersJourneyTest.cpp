/*
 * Plays a tester's session in a running game whose web answers are faked, and checks the remote
 * values, the log and the time scale that come of it. The fixture writes the companion app's file
 * and the list of tests; the tests then tap through the panel and read the results back. A choice
 * is submitted in one run and read in the next, so start() has to come between the two. The panel
 * and the fake web are shared by all tests, so the destructor resets them.
 */
#include "Boot/TestersPanel.h"
#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Journey/Journey.h"
#include "Modules/MMP/VGMMP.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Local/LocalWeb.h"
#include "Testers/Start.h"
#include "Testers/VGDebugConsole.h"

using namespace Pelmora;
using Platform::Local::web;
using Vantigo::VGRemoteConfig;

namespace {

// A phone with the publisher's companion app and a testers' build.
class TestersJourney : public Journey
{
protected:
    TestersJourney()
    {
        Vantigo::addTestersPanel();
        startInMenu("English");
        writeFile(folder() + "/Services/CompanionApp.json", R"({"is_qa_mode_active": "1", "api_token": "me"})");
        // Red and blue are two entries of one test, Colours. They give Test2 the value 1 or 2, so
        // the number read later tells which of them is in force.
        web().pages["/v1/abtests"].body =
            R"([{"id":"cheap","type":"CONFIG","name":"Prices","params":{"Variable1":1}},)"
            R"({"id":"red","type":"ABTEST","name":"Colours","cohort_name":"Red","params":{"Test2":1}},)"
            R"({"id":"blue","type":"ABTEST","name":"Colours","cohort_name":"Blue","params":{"Test2":2}}])";
    }
    ~TestersJourney() override
    {
        // The game stops first, so that it does not run on while the panel and the pages are
        // replaced.
        stop();
        testersPanel() = {};
        web() = {};
    }

    // A tap flips a switch, so naming one that is already on turns it off: the second "cheap"
    // below brings Variable1 from 1 back to 0. An empty list submits the panel as it stands.
    void choose(const QStringList &switches)
    {
        for (const QString &each : switches)
            tap("qa-" + each);
        tap("qaSubmit");
        EXPECT_TRUE(sees("Restart the game: your choice holds from then on."));
    }
    static double timeScale() { return FrameLoop::instance().timeScale(); }
};

TEST_F(TestersJourney, EachChoiceHoldsFromTheNextStartOn)
{
    start();
    ASSERT_TRUE(sees("qaSubmit"));
    EXPECT_EQ(timeScale(), 0);
    choose({"cheap", "red"});
    picture("testers-choice");
    EXPECT_FALSE(sees("back")) << "there is no game behind it yet";

    start();
    EXPECT_TRUE(sees("Daily word"));
    EXPECT_EQ(VGRemoteConfig::GetIntValue("Variable1"), 1);
    EXPECT_EQ(VGRemoteConfig::GetIntValue("Test2"), 1) << "also a group for new players only";
    tap("qaExpand");
    tap("qaHome");
    choose({"cheap", "blue"});
    picture("testers-second-choice");

    start();
    EXPECT_EQ(VGRemoteConfig::GetIntValue("Variable1"), 0) << "it was switched off";
    EXPECT_EQ(VGRemoteConfig::GetIntValue("Test2"), 2);
    tap("qaExpand");
    picture("testers-menu");
    tap("qaCustomMenu");
    EXPECT_FALSE(sees("cheatHandle"));
    tap("qaDebug");
    tap("debugNext");
    tap("Diagnose");
    picture("testers-diagnosis");

    // Without the QA flag in this file, the next start has to hide the testers' button and also
    // drop the groups chosen earlier.
    writeFile(folder() + "/Services/CompanionApp.json", "{}");
    start();
    EXPECT_FALSE(sees("qaExpand"));
    EXPECT_TRUE(VGRemoteConfig::CurrentABTests().empty()) << "a player is in no group that a tester chose";
}

TEST_F(TestersJourney, TheLogHasTheValueThatAnAttributionBrings)
{
    web().pages["/v1/abtests"].body =
        R"([{"id":"n","type":"CONFIG","name":"Bought","params":{"NetworkParameter":"from an ad"}}])";
    Vantigo::VGMMP::Callbacks().OnAttributionChanged.raise({.network = "Ads"});
    Player::wait(3);
    EXPECT_TRUE(Vantigo::VGDebugConsole::Instance().PlainText().contains("NetworkParameter: from an ad"));
}

TEST_F(TestersJourney, APauseAndAQuestionToThePlayerBothStopTheGame)
{
    start();
    choose({});
    start();
    tap("qaExpand");
    // Both orders of the two reasons to stop are tried. Paused first, the second tap on qaPause
    // lifts the pause, so agreeing brings the scale back to 1. Otherwise that tap sets the pause,
    // which outlasts the question, and the tap after the loop lifts it.
    for (const bool pausedFirst : {true, false}) {
        if (pausedFirst)
            tap("qaPause");
        Vantigo::VGUserConsent::ShowGDPR();
        Player::wait(0.6);
        tap("qaPause");
        EXPECT_EQ(timeScale(), 0) << "the question is still open";
        tap("consentAgree");
        EXPECT_EQ(timeScale(), pausedFirst ? 1 : 0);
    }
    tap("qaPause");
    EXPECT_EQ(timeScale(), 1);
}

} // namespace
