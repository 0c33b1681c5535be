#pragma once

#include "Seltrane/Levels/BoardSolver.h"
#include "Seltrane/Levels/Level.h"

namespace Pelmora::Seltrane {

// What there is to find on a board.
struct LevelWords
{
    QStringList scorable; // all must be found to finish the level
    QStringList bonus;
};

// Common words are scorable while they lead over new tiles or their length has not reached the difficulty's cap.
LevelWords splitWords(const BoardSolver &solver, const QStringList &commonWords, const Difficulty &difficulty);

QStringList without(QStringList words, const QStringList &found);

} // namespace Pelmora::Seltrane
