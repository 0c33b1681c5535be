/*
 * Plays a few boards in each of four modes and measures how long a player who keeps tapping waits
 * for the next one. The parameters give the button that enters a mode and the buttons that lead on
 * from its boards. For each of the latter the test types the right word, taps until the results
 * show that button, then goes on tapping until the old board is gone and a new one takes letters.
 * Both times are printed and held against limits, which grow by a second if a reward came in
 * between.
 */
#include "Classic/ClassicController.h"
#include "Core/Popups/PopUpLayer.h"
#include "Core/Transitions/LoadingScreen.h"
#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Journey/ClassicJourney.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

#include <QQuickWindow>

#include <cstdio>

using namespace Pelmora;

namespace {

struct PacedMode
{
    const char *button;
    QStringList on; // buttons that lead to the next board, from one word to the next
};

// Googletest finds this by its name and prints the button in its messages instead of the raw bytes
// of the struct.
void PrintTo(const PacedMode &mode, std::ostream *out)
{
    *out << mode.button;
}

class Pace : public ClassicJourney, public testing::WithParamInterface<PacedMode>
{
protected:
    static double now() { return FrameLoop::instance().time(); }

    // Plays like somebody who knows the game: taps now and then on a button that leads on, as soon as there is one.
    void tapOnUntil(const std::function<bool()> &there, const QString &on = {})
    {
        constexpr double BetweenTaps = 0.35;
        const QSizeF screen = Stage::instance().window()->size();
        // At 0.35 s or more a round, 60 rounds give up after some 21 s instead of tapping forever.
        for (int taps = 0; taps < 60 && !there(); ++taps) {
            QQuickItem *button = nullptr;
            // The first name that is found wins, so the button asked for comes before the other
            // two.
            for (const QString &name : {on, QStringLiteral("themePieceNext"), QStringLiteral("startLevel")}) {
                if (!button && !name.isEmpty())
                    button = find(name);
            }
            if (sees("getLevelReward") || sees("playCards")) { // offered for an ad
                Player::wait(0.1);                             // drumming on the key declines nothing
                Player::pressKey(Qt::Key_Back);
            } else if (button)
                Player::tap(button);
            else
                Player::tapAt({screen.width() / 2, screen.height() * 0.45});
            Player::wait(BetweenTaps);
        }
        ASSERT_TRUE(there());
    }
    static bool canType()
    {
        return board() && !board()->CorrectWord.isEmpty() && board()->Keyboard->isEnabled() && !IsPopupOpen() &&
               !GameManager::Instance()->loadingScreen->isActive();
    }
};

} // namespace

TEST_P(Pace, IsQuickForWhoeverTapsOn)
{
    constexpr double SecondsToTheNextBoard = 5;
    constexpr double SecondsToTheButton = 2; // once the last letter has turned
    constexpr double SecondsForAReward = 1;
    makeScreensAtOnce();
    startInMenu("English");
    saved<PlayerStatsDataHandler>().SavePlayerLevel(12); // unlocks every mode
    start();
    for (int visit = 0; visit < 2; ++visit) { // new players read the game's rules first, and then the mode's
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(3);
        enter(GetParam().button);
        while (IsPopupOpen()) {
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
    }
    for (const QString &on : GetParam().on) {
        Player::wait(1);
        // A QPointer turns null when the board is destroyed. Without that check below, the old
        // board could pass for the next one.
        const QPointer<ClassicController> last = board();
        Player::type(last->CorrectWord);
        Player::wait(0.1);
        const double submitted = now();
        Player::type("\n");
        // Leaves time for the letters to turn one after another: for five letters 0.13 * 4 + 0.26
        // = 0.78 s.
        Player::wait(0.13 * (last->Difficulty() - 1) + 0.26);
        const double turned = now();
        bool hasReward = false;
        tapOnUntil([&] {
            // Once set, it stays set: a popup that came before the results counts even after it
            // has closed.
            hasReward = hasReward || (!hasResults() && IsPopupOpen());
            return hasResults() && sees(on);
        });
        // Counts from the turned letters, while the time to the next board counts from the Enter
        // key and so includes this one.
        const double button = now() - turned;
        tapOnUntil([&] { return !last && canType(); }, on);
        const double board = now() - submitted;
        std::printf("%s: the button after %.1f s%s, the next board after %.1f s\n", GetParam().button, button,
                    hasReward ? " with a reward" : "", board);
        EXPECT_LE(button, SecondsToTheButton + (hasReward ? SecondsForAReward : 0));
        EXPECT_LE(board, SecondsToTheNextBoard + (hasReward ? SecondsForAReward : 0));
    }
}

INSTANTIATE_TEST_SUITE_P(Modes, Pace,
                         testing::Values(PacedMode{"modeEndless", {"Continue", "Continue"}},
                                         PacedMode{"modeNormalMode", {"Continue", "Continue", "Continue", "Continue"}},
                                         PacedMode{"modeWordRun", {"Continue", "Continue"}},
                                         PacedMode{"daily4", {"Play 5 letters", "Play 6 letters"}}),
                         [](const auto &info) { return std::string(info.param.button); });
