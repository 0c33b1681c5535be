/*
 * Measures how long a player who keeps tapping waits between a solved word and the next board, in
 * the time of the FrameLoop. After the last letter has turned, tapOnTo() taps through the results
 * until their button can be pressed, and canType() tells when the next board takes letters. Both
 * spans must stay within fixed limits, in two modes with two boards each.
 */
#include "Classic/ClassicController.h"
#include "Core/Transitions/LoadingScreen.h"
#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Journey/ClassicJourney.h"
#include "Shell/GameManager.h"

#include <QQuickWindow>

#include <cstdio>

using namespace Pelmora;

namespace {

class Pace : public ClassicJourney
{
protected:
    static double now() { return FrameLoop::instance().time(); }

    // As somebody who knows the way: now and then a tap, on the button as soon as there is one.
    void tapOnTo(const QString &button)
    {
        constexpr double BetweenTaps = 0.35;
        const QSizeF screen = Stage::instance().window()->size();
        for (int taps = 0; taps < 60; ++taps) {
            if (QQuickItem *found = hasResults() ? find(button) : nullptr)
                return Player::tap(found);
            Player::tapAt({screen.width() / 2, screen.height() * 0.45});
            Player::wait(BetweenTaps);
        }
        // Reached after 60 taps, about 21 seconds. FAIL() leaves this method but not the test that
        // called it.
        FAIL() << "There is no " << button.toStdString();
    }
    static bool canType()
    {
        return board() && !board()->CorrectWord.isEmpty() && board()->Keyboard->isEnabled() &&
               !GameManager::Instance()->loadingScreen->isActive();
    }
};

} // namespace

TEST_F(Pace, IsQuickForWhoeverTapsOn)
{
    constexpr double SecondsToTheNextBoard = 5;
    constexpr double SecondsToTheButton = 2; // after the last letter has turned
    startInMenu("English");
    const struct
    {
        const char *mode, *on;
    } games[] = {{"modeEndless", "Continue"}, {"daily4", "Play 5 letters"}};
    for (const auto &game : games) {
        enter(game.mode);
        for (int level = 0; level < 2; ++level) {
            // Becomes null when the old board is destroyed, so that the wait below can't take it
            // for the next one.
            const QPointer<ClassicController> last = board();
            Player::type(last->CorrectWord);
            Player::wait(0.1);
            const double submitted = now();
            Player::type("\n");
            // The time the letters take to turn: with a Difficulty() of 5, 0.13 * 4 + 0.26 = 0.78
            // seconds.
            Player::wait(0.13 * (last->Difficulty() - 1) + 0.26);
            const double turned = now();
            tapOnTo(level == 0 || game.mode == QStringLiteral("modeEndless") ? game.on : "Play 6 letters");
            const double button = now() - turned;
            waitFor([&] { return !last && canType(); });
            const double board = now() - submitted;
            std::printf("%s: the button after %.1f s, the next board after %.1f s\n", game.mode, button, board);
            EXPECT_LE(button, SecondsToTheButton) << game.mode;
            EXPECT_LE(board, SecondsToTheNextBoard) << game.mode;
            Player::wait(1);
        }
        backToMenu();
    }
}
