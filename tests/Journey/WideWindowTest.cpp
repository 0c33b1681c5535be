/*
 * Checks that the game keeps its phone shape in windows of other proportions. The first part
 * compares the scene layer's rectangle in window coordinates with the expected column, and the
 * rest walks through menu, shop, help, board and results for pictures. The window is resized
 * between guesses of one running game.
 */
#include "Core/Popups/PopUpLayer.h"
#include "Engine/Stage.h"
#include "Journey/ClassicJourney.h"
#include "Classic/ClassicController.h"

#include <QQuickWindow>

using namespace Pelmora;

namespace {

class WideWindow : public ClassicJourney
{
protected:
    static void resize(QSize size)
    {
        Stage::instance().window()->resize(size);
        Player::wait(0.5);
    }
};

} // namespace

// On a desktop or a tablet in landscape, the game is a phone-shaped column in the middle, even if the window changes
// during play.
TEST_F(WideWindow, IsPlayedInAColumn)
{
    // The window size has to be set before the start, which opens the window.
    windowSize = {1600, 1000};
    startInMenu("English");
    const QRectF column =
        Stage::instance().layer(Stage::Layer::Scenes)->mapRectToScene({0, 0, Stage::Width, Stage::instance().height()});
    // In a window of 1600 × 1000, a 9:16 column of full height is 562.5 wide and centred at 800.
    EXPECT_NEAR(column.center().x(), 800, 1);
    EXPECT_NEAR(column.width() / column.height(), 9.0 / 16, 0.01);
    picture("wide-menu");
    tap("settings");
    picture("wide-popup");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    tap("tab_shop");
    Player::wait(1);
    picture("wide-shop");
    tap("tab_home");
    Player::wait(1);

    enter("daily5");
    tap("HelpButton");
    picture("wide-help");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    guessWrong(1);
    resize({1080, 1920});
    guessWrong(1);
    picture("wide-narrowed");
    resize({2000, 900});
    guessWrong(1);
    picture("wide-board");
    // One guess was made in each of the three window shapes, and none may be lost by resizing.
    EXPECT_EQ(board()->Attempts.size(), 3);
    winLevel();
    picture("wide-results");
    tap("BackButton");
    waitFor([] { return !board(); });
    Player::wait(3);
    picture("wide-menu-again");
}
