#pragma once

#include "Trellune/Puzzle/CrosswordPuzzle.h"

// The shortest way through a crossword: pairs whose exchange puts both letters right, as the jumble left them, then any
// swap that puts one right.
inline QList<Pelmora::Swap> solve(Pelmora::Trellune::CrosswordPuzzle puzzle)
{
    using Pelmora::Position;
    QList<Pelmora::Swap> moves;
    const auto findSwap = [&](bool bothRight) -> std::optional<Pelmora::Swap> {
        for (const Position first : puzzle.cells()) {
            for (const Position second : puzzle.cells()) {
                if (!puzzle.isRight(first) && !puzzle.isRight(second) &&
                    puzzle.letter(second) == puzzle.ownLetter(first) &&
                    (!bothRight || puzzle.letter(first) == puzzle.ownLetter(second)))
                    return Pelmora::Swap{first, second, Pelmora::SwapInfluence::Increase};
            }
        }
        return {};
    };
    while (!puzzle.IsPuzzleCompleted()) {
        auto swap = findSwap(true);
        if (!swap)
            swap = findSwap(false);
        if (!swap)
            return {}; // cannot be solved
        puzzle.apply(*swap);
        moves.append(*swap);
    }
    return moves;
}
