/*
 * Runs the wipe and the loading screen on the test stage and checks, between short waits, what is
 * shown and when the callbacks come. The wipe needs more than 0.2 and at most 0.45 seconds each
 * way, so one look falls within the movement and one after it. Whoever changes its speed must
 * change the waits too.
 */
#include "Core/CoreScreen.h"

#include "Core/Transitions/LoadingScreen.h"
#include "Core/Transitions/TransitionScreen.h"

using namespace Pelmora;
using Player::wait;

namespace {

using TransitionsTest = CoreScreen;

TEST_F(TransitionsTest, WipeCoversThenFreesTheScreen)
{
    auto *wipe = createView<TransitionScreen>("Core/TransitionScreen", layer(Stage::Layer::Popups));
    ASSERT_TRUE(wipe);
    auto *band = wipe->property("band").value<QQuickItem *>();
    bool covered = false;
    wipe->RequestTransitionIn(Qt::red, [&] { covered = true; });
    wait(0.2);
    EXPECT_FALSE(covered);
    EXPECT_LT(band->width(), Stage::Width / 2) << "it gathers speed";
    EXPECT_TRUE(topmostAt({100, 100})) << "nothing below may be tapped meanwhile";
    wait(0.25);
    EXPECT_TRUE(covered);
    EXPECT_EQ(band->width(), Stage::Width);

    bool free = false;
    wipe->TransitionOut(Qt::red, [&] {
        free = true;
        // The callback runs before the wipe switches itself off, so the receiver still finds it
        // active.
        EXPECT_TRUE(wipe->isActive());
    });
    wait(0.2);
    EXPECT_GT(band->x(), Stage::Width / 2);
    wait(0.25);
    EXPECT_TRUE(free);
    EXPECT_FALSE(wipe->isActive());
}

// Each word is written only after the awaited transition has ended, so the log shows both the
// order and the time of the two halves.
Task<> changeScene(LoadingScreen *loading, QStringList *log)
{
    co_await loading->TransitionIn(Qt::blue);
    *log << "covered";
    co_await loading->TransitionOut(Qt::blue);
    *log << "free";
}

TEST_F(TransitionsTest, LoadingScreenForgetsTheLookOfTheLastWait)
{
    auto *loading = createView<LoadingScreen>("Core/LoadingScreen", layer(Stage::Layer::Loading));
    const auto isShown = [&](const char *part) { return loading->property(part).value<QQuickItem *>()->isVisible(); };
    loading->HideLoadingBar();
    loading->ShowLoadingOverlay();
    EXPECT_FALSE(isShown("loadingBar") || isShown("gameIcon"));
    EXPECT_TRUE(isShown("overlay"));
    // Hiding and showing the panel must bring back the bar and the icon and drop the overlay,
    // whatever the last wait had chosen.
    loading->ShowLoadingPanel(false);
    loading->ShowLoadingPanel(true);
    EXPECT_TRUE(isShown("loadingBar") && isShown("gameIcon"));
    EXPECT_FALSE(isShown("overlay"));
    loading->destroyNow();
}

TEST_F(TransitionsTest, LoadingScreenLeavesOnlyWhenNothingNeedsIt)
{
    auto *loading = createView<LoadingScreen>("Core/LoadingScreen", layer(Stage::Layer::Popups));
    ASSERT_TRUE(loading);
    loading->SetLoadingBarValue(0.3);
    loading->SetLoadingBarValue(0.5);
    wait(0.5);
    EXPECT_DOUBLE_EQ(loading->Progress(), 0.5);
    loading->ShowLoadingPanel(false);
    EXPECT_FALSE(loading->isActive());

    QStringList log;
    startTask(loading, changeScene(loading, &log));
    ASSERT_TRUE(log.isEmpty());
    loading->ShowLoadingPanel(false); // must not uncover the screen during a transition
    wait(0.45);
    EXPECT_EQ(log, QStringList({"covered"}));
    wait(0.5);
    EXPECT_EQ(log, QStringList({"covered", "free"}));
    EXPECT_FALSE(loading->isActive());
}

} // namespace
