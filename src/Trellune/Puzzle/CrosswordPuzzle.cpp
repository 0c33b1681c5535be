#include "Trellune/Puzzle/CrosswordPuzzle.h"

#include <cmath>

namespace Pelmora::Trellune {

using Grid = CrosswordGrid;

// --- Making it ---

qint32 levelSeed(int eventId, int zeroBasedLevel)
{
    return qint32(quint32((QString::number(eventId) + QString::number(zeroBasedLevel)).toLongLong()));
}

CrosswordPuzzle::CrosswordPuzzle(qint32 seed, const QStringList &words, const LevelConfig &config)
{
    const auto draw = [](SeededRandom &rng, const Range &range) { return rng.Next(range.min, range.max); };
    SeededRandom rng(seed); // the order of the draws is part of the puzzle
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

// Each cell takes part in one swap at most, so that undoing them all is the shortest way. The shares are counted in
// single precision: 70 of 100 from 20 cells are 14 there, and 13 in double.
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
    TotalSwaps = PerfectSwaps + int(std::nearbyint(beyond)); // halves go to the even number
}

// --- Playing it ---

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

// A letter that its word holds elsewhere is misplaced, but only as often as the word still needs it. What one word of a
// crossing calls misplaced the other one leaves so.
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
            int taken = 0; // by cells that are right, and by earlier ones that are not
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

// Misplaced letters lie in rings: each stands where the next one belongs. An exchange within a ring makes it shorter,
// one between two rings only joins them. This tells how many letters lie between the exchanged ones, on the shortest
// way from the place that the second leaves to the letter that the first brings there.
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
    return int(m_cells.size()); // never in a puzzle whose letters are all there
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

int CrosswordPuzzle::swapsToSolve() const
{
    CrosswordPuzzle rest = *this;
    int swaps = 0;
    while (const auto swap = rest.findAutoSwap([](int) { return 0; })) {
        rest.exchange(swap->firstNodePos, swap->secondNodePos);
        ++swaps;
    }
    return swaps;
}

} // namespace Pelmora::Trellune
