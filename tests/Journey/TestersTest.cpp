/*
 * Follows a tester through two starts: the saved companion settings bring up a console at the
 * first, and the choice submitted there gives the next start its testers' menu.
 */
#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Journey/Journey.h"

using namespace Pelmora;

// A phone with the publisher's companion app.
using TestersJourney = Journey;

TEST_F(TestersJourney, ATesterChoosesWhatThePublisherSends)
{
#ifndef TESTERS_PANEL
    GTEST_SKIP() << "The build has no testers' console (-DTESTERS_PANEL=ON)";
#endif
    startInMenu("English");
    ASSERT_TRUE(
        writeFile(folder() + "/Services/CompanionApp.json", R"({"is_qa_mode_active": "1", "api_token": "me"})"));
    start();
    ASSERT_TRUE(sees("qaSubmit"));
    // A time scale of 0 keeps game time standing still behind the console until something is
    // submitted.
    EXPECT_EQ(FrameLoop::instance().timeScale(), 0);
    tap("qaLive");
    picture("testers-choice");
    tap("qaSubmit");

    start();
    EXPECT_TRUE(sees("Daily word"));
    tap("qaExpand");
    picture("testers-menu");
    tap("qaCustomMenu");
    EXPECT_FALSE(sees("cheatHandle"));
    tap("qaDebug");
    tap("debugNext");
    tap("Diagnose");
    picture("testers-diagnosis");
}
