#include "Trellune/Puzzle/CrosswordPuzzle.h"

#include <cmath>

namespace Pelmora::Trellune {

using Grid = CrosswordGrid;

// --- Generation ---

qint32 levelSeed(int eventId, int zeroBasedLevel)
{
    return qint32(quint32((QString::number(eventId) + QString::number(zeroBasedLevel)).toLongLong()));
}

CrosswordPuzzle::CrosswordPuzzle(qint32 seed, const QStringList &words, const LevelConfig &config)
{
    const auto draw = [](SeededRandom &rng, const Range &range) { return rng.Next(range.min, range.max); };
    SeededRandom rng(seed); // the order of the random numbers defines the puzzle
    const int wordsCount = draw(rng, config.wordsCount);
    m_words.CreateCrossWords(rng, wordsCount, words);
    finishWords();
    const int jumbled = draw(rng, config.jumblePercentage);
    const int extra = draw(rng, config.extraSwapPercentage);
    jumble(rng, float(jumbled) / 100, float(extra) / 100);
    updateTypes();
}

CrosswordPuzzle::CrosswordPuzzle(const QList<CustomWord> &words, const QList<Swap> &jumble, int totalSwaps)
    : TotalSwaps(totalSwaps), PerfectSwaps(int(jumble.size()))
{
    m_words.CreateCustomCrossWords(words);
    finishWords();
    for (const Swap &swap : jumble) {
        if (accepts(swap))
            exchange(swap.firstNodePos, swap.secondNodePos);
    }
    updateTypes();
}

void CrosswordPuzzle::finishWords()
{
    m_cells = m_words.GetWordsNodes();
    m_current = m_words.grid();
    for (int y = 0; y < Grid::Rows; ++y) {
        for (int x = 0; x < Grid::Columns; ++x) {
            if (hasLetter({x, y}))
                m_generationId.append(ownLetter({x, y}));
        }
    }
}

// Each cell is swapped at most once, so undoing all swaps is the shortest solution. Uses single precision because the
// result differs in double: 70% of 20 cells must be 14, not 13.
void CrosswordPuzzle::jumble(SeededRandom &rng, float share, float extra)
{
    QList<Position> pool = m_cells;
    const int cells = int(pool.size());
    const float wanted = float(cells) * share;
    const int jumbled = int(std::floor(wanted));
    const int swaps = jumbled < 2 ? 1 : std::min(jumbled / 2, cells / 2);
    for (int i = 0; i < swaps && !pool.isEmpty(); ++i) {
        const Position cell = pool.takeAt(rng.Next(0, int(pool.size())));
        QList<Position> partners;
        for (const Position each : std::as_const(pool)) {
            if (letter(each) != letter(cell))
                partners.append(each);
        }
        if (partners.isEmpty())
            break;
        const Position partner = partners[rng.Next(0, int(partners.size()))];
        pool.removeOne(partner);
        exchange(cell, partner);
        ++PerfectSwaps;
    }
    const float beyond = float(PerfectSwaps) * extra;
    TotalSwaps = PerfectSwaps + int(std::nearbyint(beyond)); // halves are rounded to even
}

// --- Moves ---

bool CrosswordPuzzle::accepts(const Swap &swap) const
{
    return hasLetter(swap.firstNodePos) && hasLetter(swap.secondNodePos);
}

void CrosswordPuzzle::apply(const Swap &swap)
{
    switch (swap.swapInfluence) {
    case SwapInfluence::Increase:
        ++CurrentSwaps;
        break;
    case SwapInfluence::Decrease:
        --CurrentSwaps;
        break;
    case SwapInfluence::NoEffect:
        break;
    }
    exchange(swap.firstNodePos, swap.secondNodePos);
    updateTypes();
}

void CrosswordPuzzle::exchange(Position first, Position second)
{
    const QChar letter = m_current.at(first);
    m_current.set(first, m_current.at(second));
    m_current.set(second, letter);
}

NodeType CrosswordPuzzle::type(Position cell) const
{
    return Grid::contains(cell) ? m_types[Grid::index(cell)] : NodeType::Grid;
}

// A letter is misplaced if its word needs it in another cell, but only as many times as the word still needs it. Where
// two words cross, one that marks the letter as misplaced is enough.
void CrosswordPuzzle::updateTypes()
{
    m_types.fill(NodeType::Grid);
    for (const WordData &word : words()) {
        for (int i = 0; i < word.gridNodes.size(); ++i) {
            const Position cell = word.gridNodes[i];
            NodeType &type = m_types[Grid::index(cell)];
            if (isRight(cell)) {
                type = NodeType::Correct;
                continue;
            }
            const QChar shown = letter(cell);
            int taken = 0; // by correct cells, and by earlier ones that aren't correct
            for (int other = 0; other < word.gridNodes.size(); ++other) {
                const Position each = word.gridNodes[other];
                if (other != i && letter(each) == shown && (isRight(each) || other < i))
                    ++taken;
            }
            if (taken < word.word.count(shown))
                type = NodeType::Misplace;
            else if (type == NodeType::Grid)
                type = NodeType::Wrong;
        }
    }
}

int CrosswordPuzzle::rightCells() const
{
    return int(std::count_if(m_cells.begin(), m_cells.end(), [this](Position cell) { return isRight(cell); }));
}

bool CrosswordPuzzle::IsPuzzleCompleted() const
{
    return rightCells() == m_cells.size();
}

int CrosswordPuzzle::GetCompletedWordCount() const
{
    return int(std::count_if(words().begin(), words().end(), [this](const WordData &word) {
        return std::all_of(word.gridNodes.begin(), word.gridNodes.end(),
                           [this](Position cell) { return isRight(cell); });
    }));
}

// Misplaced letters form rings: each is where the next one belongs. A swap within a ring shortens it; a swap between
// two rings only joins them. Returns the number of letters between the swapped ones, on the shortest way from the cell
// that the second letter leaves to the letter that the first one brings there.
int CrosswordPuzzle::lettersBetween(Position first, Position second) const
{
    QString seen(ownLetter(second)), latest = seen;
    for (int steps = 0; !latest.isEmpty(); ++steps) {
        if (latest.contains(letter(first)))
            return steps;
        QString next;
        for (const Position cell : m_cells) {
            if (!isRight(cell) && latest.contains(letter(cell)) && !(seen + next).contains(ownLetter(cell)))
                next.append(ownLetter(cell));
        }
        seen += next;
        latest = next;
    }
    return int(m_cells.size()); // can't happen if the puzzle has all its letters
}

std::optional<Swap> CrosswordPuzzle::findAutoSwap(const std::function<int(int limit)> &draw) const
{
    QList<Swap> best;
    int fewest = std::numeric_limits<int>::max();
    for (const Position cell : m_cells) {
        for (const Position partner : m_cells) {
            if (isRight(cell) || isRight(partner) || letter(partner) != ownLetter(cell))
                continue;
            const int between = lettersBetween(cell, partner);
            if (between < fewest)
                best.clear();
            fewest = std::min(fewest, between);
            if (between == fewest)
                best.append({cell, partner, SwapInfluence::NoEffect});
        }
    }
    return best.isEmpty() ? std::nullopt : std::optional(best[draw(int(best.size()))]);
}

} // namespace Pelmora::Trellune
