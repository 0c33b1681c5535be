/*
 * Plays the crossword event through its real screens, from the announcement through the tutorial
 * to won and lost levels. Each test opens the event with openEvent, and then either taps through
 * the tutorial or marks it as done with skipTutorial. On the board, moves come from the solver,
 * which reads the puzzle of the running controller, so a controller must be on the scene before
 * they are asked for. The waiting helpers stand between the steps because pages and boards accept
 * taps only some time after they appear.
 */
#include "Economy/EconomyManager.h"
#include "Journey/Journey.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Shell/GameManager.h"
#include "Support/CrosswordSolver.h"
#include "Trellune/Game/GameplayController.h"
#include "Trellune/Landing/LandingPageController.h"

using namespace Pelmora;
using namespace Pelmora::Trellune;

namespace {

class TrelluneJourney : public Journey
{
protected:
    static GameplayController *game() { return Scenes::instance().find<GameplayController>(); }
    static LandingPageController *page() { return Scenes::instance().find<LandingPageController>(); }
    static TrelluneManager &event() { return *TrelluneManager::Instance(); }
    static int lives() { return event().GetCurrentLivesCount(); }

    // The menu, with the event open as it is after a few classic games.
    void openEvent(const QString &language = QStringLiteral("English"))
    {
        startInMenu(language);
        // The event is forced open after the menu has started, so the menu has to be loaded again
        // to take notice of it.
        event().ForceInitialize();
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(4);
    }
    void skipTutorial()
    {
        // Both marks must be set before the announcement is left, as they make its button lead to
        // the landing page and not into the tutorial.
        event().TutorialCompleted();
        saves().SetHelpPopupOpened();
        tap("announcementGo");
        waitForPage();
    }
    void waitForPage()
    {
        waitFor([this] { return page() && sees("trellunePlay") && find("trellunePlay")->isEnabled(); });
        Player::wait(1);
    }

    // --- On the board ---
    void startLevel()
    {
        tap("trellunePlay");
        waitForBoard();
    }
    static void waitForBoard()
    {
        // Polls for at most 200 × 0.1 = 20 seconds, until a controller exists and takes input.
        for (int i = 0; i < 200 && !(game() && !game()->IsInputDisabled()); ++i)
            Player::wait(0.1);
        ASSERT_TRUE(game() && !game()->IsInputDisabled());
        Player::wait(1);
    }
    void tapCell(Position cell) { Player::tap(find(QStringLiteral("cell%1-%2").arg(cell.x).arg(cell.y))); }
    void swap(const Swap &move)
    {
        tapCell(move.firstNodePos);
        tapCell(move.secondNodePos);
        Player::wait(1);
    }
    void solveLevel()
    {
        for (const Swap &move : solve(game()->puzzle()))
            swap(move);
    }
    // Uses up all swaps without solving the level. One cell of a solving move is exchanged with a
    // wrong cell that is not its partner, and repeating the same exchange only moves the two
    // letters back and forth. The puzzle must have a wrong cell besides that pair; if there are
    // several, the last one found is used.
    void loseLevel() // with the same two letters
    {
        const Swap move = solve(game()->puzzle()).first();
        Swap wasted{move.firstNodePos, {}, SwapInfluence::Increase};
        for (const Position cell : game()->puzzle().cells()) {
            if (!game()->puzzle().isRight(cell) && cell != move.firstNodePos && cell != move.secondNodePos)
                wasted.secondNodePos = cell;
        }
        while (game()->puzzle().remainingSwaps() > 0)
            swap(wasted);
    }
    void finishResult()
    {
        waitFor([this] { return sees("levelGoOn") && find("levelGoOn")->isEnabled(); });
        Player::wait(1);
    }
};

} // namespace

TEST_F(TrelluneJourney, LeadsFromTheAnnouncementThroughTheTutorial)
{
    openEvent();
    ASSERT_TRUE(sees("announcementGo"));
    picture("trellune-announcement");
    tap("announcementGo");
    waitFor([] { return game() != nullptr; });
    Player::wait(3);
    picture("trellune-tutorial-1");
    // Taps in the lower middle of the screen to go on to the next tutorial step, and waits for its
    // animation.
    const auto tapOn = [this] {
        Player::tapAt({540, 1700});
        Player::wait(1.5);
    };
    tapOn();
    picture("trellune-tutorial-2");
    tapOn();
    picture("trellune-tutorial-3");
    const auto tutorial = event().GetTutorial();
    // The tutorial names the two cells it wants exchanged; the empty braces leave the third
    // member, the influence, at its default, as swap reads only the positions.
    swap({tutorial->firstSwap->firstNodePos, tutorial->firstSwap->secondNodePos, {}});
    Player::wait(1);
    picture("trellune-tutorial-4");
    tapOn();
    picture("trellune-tutorial-5");
    tapOn();
    picture("trellune-tutorial-6");
    swap({tutorial->secondSwap->firstNodePos, tutorial->secondSwap->secondNodePos, {}});
    Player::wait(1);
    picture("trellune-tutorial-7");
    EXPECT_TRUE(saves().IsTutorialCompleted());
    tapOn();
    waitFor([] { return page() != nullptr; });
    Player::wait(3);
    picture("trellune-help");
}

TEST_F(TrelluneJourney, PlaysLevelsWithHintsLossesAndARestart)
{
    openEvent();
    skipTutorial();
    picture("trellune-landing");
    startLevel();
    picture("trellune-level");
    solveLevel();
    finishResult();
    picture("trellune-victory");
    EXPECT_EQ(event().GetCurrentLevel(), 1);
    tap("levelGoOn");
    waitForPage();
    picture("trellune-landing-2");

    startLevel();
    loseLevel();
    waitFor([this] { return sees("continueDecline"); });
    Player::wait(1);
    picture("trellune-offer");
    // The life is already gone while the offer is still open, before it is declined.
    EXPECT_EQ(lives(), 4);
    // The first refusal only brings up a warning; the second one ends the level.
    tap("continueDecline");
    Player::wait(1.5);
    picture("trellune-offer-warning");
    tap("continueDecline");
    finishResult();
    picture("trellune-defeat");
    tap("levelGoOn");
    // After a defeat, the button leads straight back to a board and not to the landing page.
    waitForBoard();
}
