#pragma once

#include "Trellune/Puzzle/WordsManager.h"

#include <optional>

namespace Pelmora::Trellune {

// How a cell looks. In this order in the colours of the screen.
enum class NodeType { Grid, Correct, Misplace, Wrong, Selected, PuzzleComplete };

// Event 12 and level 3 give 123; what is too long for 32 bits is wrapped.
qint32 levelSeed(int eventId, int zeroBasedLevel);

// One level of the crossword: letters in their words, some of them swapped, and how many swaps the player has to put
// them right. Knows the rules and nothing of screens or saves.
class CrosswordPuzzle
{
public:
    // The puzzle of a level. The same seed and list give the same one on every device.
    CrosswordPuzzle(qint32 seed, const QStringList &words, const LevelConfig &config);
    // A puzzle written by hand: its words, and the swaps that jumble it.
    CrosswordPuzzle(const QList<CustomWord> &words, const QList<Swap> &jumble, int totalSwaps);

    int TotalSwaps = 0;   // bought ones included
    int PerfectSwaps = 0; // the fewest that solve it
    int CurrentSwaps = 0; // used so far
    int remainingSwaps() const { return TotalSwaps - CurrentSwaps; }

    // The letters of the solution, row by row: tells whether saved moves belong to this puzzle.
    const QString &generationId() const { return m_generationId; }

    const QList<WordData> &words() const { return m_words.GetAllCrossWords(); }
    const QList<Position> &cells() const { return m_cells; } // those with a letter, each once
    bool hasLetter(Position cell) const { return !m_words.grid().isEmpty(cell); }
    QChar ownLetter(Position cell) const { return m_words.grid().at(cell); }
    QChar letter(Position cell) const { return m_current.at(cell); }
    NodeType type(Position cell) const;
    bool isRight(Position cell) const { return letter(cell) == ownLetter(cell); }

    bool accepts(const Swap &swap) const; // both cells have letters
    void apply(const Swap &swap);         // exchanges the letters and counts the swap

    bool IsPuzzleCompleted() const;
    int GetCompletedWordCount() const;
    int rightCells() const;
    int swapsToSolve() const; // from here, the fewest

    // Two cells whose exchange puts at least the first one right and brings the solution nearer: what the automatic
    // swap does, given a way to draw a number below a limit. None when all is right.
    std::optional<Swap> findAutoSwap(const std::function<int(int limit)> &draw) const;

private:
    int lettersBetween(Position first, Position second) const;
    void finishWords();
    void jumble(SeededRandom &rng, float share, float extra);
    void exchange(Position first, Position second);
    void updateTypes();

    WordsManager m_words;
    QList<Position> m_cells;
    QString m_generationId;
    CrosswordGrid m_current;
    std::array<NodeType, CrosswordGrid::Columns * CrosswordGrid::Rows> m_types{};
};

} // namespace Pelmora::Trellune
