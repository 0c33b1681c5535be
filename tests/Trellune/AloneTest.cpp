/*
 * Runs the Trellune screens without the game around them, creating each view directly in the scene
 * layer. The tests find items by name, tap them and compare the state of the puzzle, the tower or
 * the reward track with what the taps and the passing time should have done. A solver supplies the
 * right swaps, so the level can be won whatever its puzzle is.
 */
#include "Core/CoreScreen.h"

#include "Support/CrosswordSolver.h"
#include "Trellune/Game/GameplayController.h"
#include "Trellune/Landing/LandingPageController.h"

#include <map>

using namespace Pelmora;
using namespace Pelmora::Trellune;
using Player::wait;

namespace {

// Opens the screens on their own, without the rest of the game.
class TrelluneAlone : public CoreScreen
{
protected:
    QQuickItem *find(const QString &name) const { return findIn(stage->window()->contentItem(), name); }
    // Searches depth first, the item itself before its children, and returns the first match or
    // null.
    static QQuickItem *findIn(QQuickItem *item, const QString &name)
    {
        if (item->objectName() == name)
            return item;
        for (QQuickItem *child : item->childItems()) {
            if (QQuickItem *found = findIn(child, name))
                return found;
        }
        return nullptr;
    }
    void waitFor(const QString &name) const
    {
        // Looks every half second, up to 60 times, so a screen has about 30 seconds to appear and
        // become usable.
        for (int i = 0; i < 60 && !(find(name) && find(name)->isVisible() && find(name)->isEnabled()); ++i)
            wait(0.5);
        ASSERT_TRUE(find(name)) << name.toStdString();
        wait(1);
    }
};

TEST_F(TrelluneAlone, ALevelIsLostContinuedAndWon)
{
    auto *game = createView<GameplayController>("Trellune/TrelluneGame", scenes());
    ASSERT_TRUE(game);
    wait(1);
    // A swap is made by tapping its two cells one after the other.
    const auto swap = [&](const Swap &move) {
        for (const Position cell : {move.firstNodePos, move.secondNodePos})
            Player::tap(find(QStringLiteral("cell%1-%2").arg(cell.x).arg(cell.y)));
        wait(1);
    };
    const Swap first = solve(game->puzzle()).first();
    swap(first);
    Player::tap(find("HINT_QZ_UNDO"));
    wait(2);
    EXPECT_FALSE(game->puzzle().isRight(first.firstNodePos));
    // The number is added to what is left, so the result is 1 whatever the level began with: from
    // 12 swaps, 1 - 12 = -11 leaves one. The next swap uses it up and loses the level.
    game->EndGamePurchased(1 - game->puzzle().remainingSwaps(), {}); // leaves one swap
    swap(first);
    waitFor("continueAd");
    Player::tap(find("continueAd"));
    wait(1);
    EXPECT_EQ(game->puzzle().remainingSwaps(), 1);
    game->EndGamePurchased(20, {});
    // The solution is worked out once, before the first of these swaps, and then played in its
    // order.
    for (const Swap &move : solve(game->puzzle()))
        swap(move);
    waitFor("levelGoOn");
    Player::photograph("trellune-alone");
}

TEST_F(TrelluneAlone, TheTopCelebratesStepByStepUntilATap)
{
    for (const bool taps : {false, true}) {
        SCOPED_TRACE(taps);
        auto *page = createView<LandingPageController>("Trellune/TrelluneLanding", scenes());
        ASSERT_TRUE(page);
        const auto *tower = findChildView<TowerController>(page);
        std::map<int, double> seconds; // of each step
        // Ends when the button for collecting exists, or after 600 × 0.05 = 30 seconds.
        for (int frames = 0; frames < 600 && !find("collectTower"); ++frames) {
            wait(0.05);
            const int cheer = tower->property("cheer").toInt();
            // Each frame is added to the step that shows at its end, so the map holds how long
            // each step lasted.
            seconds[cheer] += 0.05;
            if (!taps && cheer != TowerController::None && std::abs(seconds[cheer] - 0.5) < 0.01)
                Player::photograph(QStringLiteral("trellune-cheer-%1").arg(cheer));
            // A tap in each frame must cut the steps short: the two checked below take 2.3 + 1 =
            // 3.3 seconds on their own, but less than 0.3 together with taps.
            if (taps && cheer != TowerController::None)
                Player::tapAt({stage->window()->width() / 2.0, stage->window()->height() / 2.0});
        }
        if (taps) {
            EXPECT_LT(seconds[TowerController::Celebration] + seconds[TowerController::ShakeReward], 0.3);
        } else {
            EXPECT_NEAR(seconds[TowerController::Celebration], 2.3, 0.11);
            EXPECT_NEAR(seconds[TowerController::ShakeReward], 1, 0.11);
            EXPECT_NEAR(seconds[TowerController::ConfettiBurst], 1.3, 0.2);
        }
        // The page has to go before the next round, or find() would meet its collectTower button
        // at once and end the loop.
        page->destroy();
        wait(1);
    }
}

TEST_F(TrelluneAlone, EachPointOfTheTrackTakesItsTime)
{
    auto *track = createView<VisualRewardController>("Trellune/RewardTrack", scenes());
    ASSERT_TRUE(track);
    // Five points must still be counting after 0.9 seconds and be done by 1.05, which makes about
    // 0.2 seconds for each point.
    const Tween count = track->SetProgress(5);
    wait(0.9);
    EXPECT_TRUE(count.isRunning());
    wait(0.15);
    EXPECT_FALSE(count.isRunning());
    EXPECT_EQ(track->property("points"), 5);
}

TEST_F(TrelluneAlone, TheTowerIsClimbedToItsTop)
{
    ASSERT_TRUE(createView<LandingPageController>("Trellune/TrelluneLanding", scenes()));
    wait(2);
    waitFor("collectTower");
    Player::tap(find("collectTower"));
    wait(6);
    Player::pressKey(Qt::Key_Back); // closes the leaderboard's help
    waitFor("trellunePlay");
    Player::photograph("trellune-alone-board");
}

} // namespace
