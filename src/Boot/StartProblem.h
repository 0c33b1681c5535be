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
    QString reason;  // for a terminal; empty if there is no problem
    QString message; // for players: the key of a text
    QString place;   // the file or folder that it is about
};

// After a start as another user, such as root, this one can't read what the game saved then. Taken for damaged, it
// would be replaced by a new game.
StartProblem findClosedSave();

// In a window, which is closed with the answer.
std::unique_ptr<Engine::Stage> showProblem(const StartProblem &problem, QSize windowSize);

} // namespace Pelmora
