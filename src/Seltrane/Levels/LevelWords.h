#pragma once

#include "Seltrane/Levels/BoardSolver.h"
#include "Seltrane/Levels/Level.h"

namespace Pelmora::Seltrane {

// The words to find on a board.
struct LevelWords
{
    QStringList scorable; // all must be found to finish the level
    QStringList bonus;
};

// A common word is scorable if it covers a new tile, or while there are fewer words of its length than the difficulty's
// limit.
LevelWords splitWords(const BoardSolver &solver, const QStringList &commonWords, const Difficulty &difficulty);

QStringList without(QStringList words, const QStringList &found);

} // namespace Pelmora::Seltrane
