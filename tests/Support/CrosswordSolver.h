#pragma once

#include "Trellune/Puzzle/CrosswordPuzzle.h"

// Solves a crossword with as few swaps as possible: first swaps that put two letters in the right place, then swaps
// that put one there.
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
            return {}; // it can't be solved
        puzzle.apply(*swap);
        moves.append(*swap);
    }
    return moves;
}
