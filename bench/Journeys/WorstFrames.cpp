#include "Classic/ClassicController.h"
#include "Journeys/Sampler.h"
#include "Journeys/Veteran.h"
#include "Walk/Walker.h"

using namespace Pelmora;

// Visits every screen and draws each frame. Prints the longest frames with the screen and what was tapped there, for
// bench/frames.py to evaluate.
class WorstFrames : public Veteran
{
protected:
    static bool win()
    {
        if (!board() || board()->CorrectWord.isEmpty() || hasResults())
            return false;
        Player::type(QString(8, u'\b')); // deletes what the walker has typed
        guess(board()->CorrectWord);
        return true;
    }
};

TEST_F(WorstFrames, OnEveryScreen)
{
    constexpr double Long = 12;
    FrameTimes frames;
    Sampler sampler(Long);
    frames.measured = [&](const FrameTimes::Frame &frame) { sampler.endFrame(frame); };
    Walker walker;
    walker.leftAlone = {"language#", "signOut"};
    walker.deeds["(win)"] = win;
    walker.acting = [&](const QString &screen, const QString &action) { frames.at(screen + ": " + action); };
    walker.walk();
    frames.printWorst(400);
    sampler.print();
}
