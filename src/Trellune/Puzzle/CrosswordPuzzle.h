#pragma once

#include "Trellune/Puzzle/WordsManager.h"

#include <optional>

namespace Pelmora::Trellune {

// The state of a cell. GridCell.qml lists its colours in this order.
enum class NodeType { Grid, Correct, Misplace, Wrong, Selected, PuzzleComplete };

// Joins the digits: event 12 and level 3 give 123. Larger numbers wrap at 32 bits.
qint32 levelSeed(int eventId, int zeroBasedLevel);

// One level of the crossword: words with some letters swapped, and the number of swaps that the player has to solve it.
// Contains only the rules: no UI, no saving.
class CrosswordPuzzle
{
public:
    // Generates a level. The same seed and word list give the same puzzle on every device.
    CrosswordPuzzle(qint32 seed, const QStringList &words, const LevelConfig &config);
    // A hand-made puzzle: its words, and the swaps that jumble it.
    CrosswordPuzzle(const QList<CustomWord> &words, const QList<Swap> &jumble, int totalSwaps);

    int TotalSwaps = 0;   // including bought ones
    int PerfectSwaps = 0; // the minimum to solve it
    int CurrentSwaps = 0; // used so far
    int remainingSwaps() const { return TotalSwaps - CurrentSwaps; }

    // The letters of the solution, row by row. Shows whether saved moves belong to this puzzle.
    const QString &generationId() const { return m_generationId; }

    const QList<WordData> &words() const { return m_words.GetAllCrossWords(); }
    const QList<Position> &cells() const { return m_cells; } // all cells with a letter, each once
    bool hasLetter(Position cell) const { return !m_words.grid().isEmpty(cell); }
    QChar ownLetter(Position cell) const { return m_words.grid().at(cell); }
    QChar letter(Position cell) const { return m_current.at(cell); }
    NodeType type(Position cell) const;
    bool isRight(Position cell) const { return letter(cell) == ownLetter(cell); }

    bool accepts(const Swap &swap) const; // whether both cells have letters
    void apply(const Swap &swap);         // swaps the letters and counts the swap

    bool IsPuzzleCompleted() const;
    int GetCompletedWordCount() const;
    int rightCells() const;

    // The automatic swap: puts at least the first letter in its place and brings the solution closer. Empty if the
    // puzzle is solved. `draw` returns a random number below its limit.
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
