#pragma once

#include <QSize>
#include <QString>

#include <memory>

namespace Engine {
class Stage;
}

namespace Pelmora {

// Why the game can't be played.
struct StartProblem
{
    QString reason;  // for the terminal; empty if there is no problem
    QString message; // for the player: the key of a text
    QString place;   // the file or folder that causes it
};

// Finds saves that this user can't read, for example because the game once ran as root. Without this check, they would
// count as damaged and be replaced by a new game.
StartProblem findClosedSave();

// Shows the problem in a window. Its button quits the game.
std::unique_ptr<Engine::Stage> showProblem(const StartProblem &problem, QSize windowSize);

} // namespace Pelmora
