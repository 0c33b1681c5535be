/*
 * Lays out crossing words on the grid, either generated from a word list or at given positions.
 * Generation puts one word through the centre, then sends others at right angles through cells of
 * words already there, and centres the result to gain room. TryWriteWord() checks each new word,
 * and write() keeps the letters, the words, the use counts and the bounds in step. All random
 * choices come from the caller's generator, so adding, dropping or reordering a draw changes the
 * puzzle of a seed.
 */
#include "Trellune/Puzzle/WordsManager.h"

#include "Core/Random/Shuffle.h"
#include "Core/Text/DebugUtils.h"

#include <cmath>

namespace Pelmora::Trellune {

using Grid = CrosswordGrid;

// --- Generation ---

void WordsManager::CreateCrossWords(SeededRandom &rng, int numberOfWords, const QStringList &allWords)
{
    clear();
    QStringList words = allWords;
    Utilities::Shuffle(words, rng);
    placeFirstWord(rng, words);
    // Each round tries all placed words as hosts again. It stops when a round adds nothing, so the
    // puzzle can have fewer words than requested.
    while (m_words.size() < numberOfWords && !words.isEmpty()) {
        const qsizetype before = m_words.size();
        placeFollowingWords(rng, numberOfWords, words);
        centre(); // this may make room for more
        if (m_words.size() == before)
            break;
    }
}

void WordsManager::clear()
{
    m_grid = {};
    m_words.clear();
    m_usedNodes = {};
    m_bounds = {};
}

void WordsManager::placeFirstWord(SeededRandom &rng, QStringList &words)
{
    constexpr Position centre{Grid::Columns / 2, Grid::Rows / 2};
    while (!words.isEmpty()) {
        const QString word = words.takeFirst();
        const auto first = rng.Next(0, 2) == 0 ? WordOrientation::Vertical : WordOrientation::Horizontal;
        for (const WordOrientation orientation : {first, across(first)}) {
            // Slides the word over the centre cell, column 3 and row 5, until it fits. A vertical
            // word of 9 letters first fits with its letter 4 there, in rows 1 to 9.
            for (int letter = 0; letter < word.size(); ++letter) {
                if (TryWriteWord(centre, word, letter, orientation))
                    return;
            }
        }
    }
}

void WordsManager::placeFollowingWords(SeededRandom &rng, int numberOfWords, QStringList &words)
{
    QList<WordData> pool = m_words;
    while (m_words.size() < numberOfWords && !words.isEmpty() && !pool.isEmpty()) {
        const int host = rng.Next(0, int(pool.size()));
        // A new word can host others and is added to the pool, while a host without a fit is
        // dropped. Each pass uses up a word or a host, so the loop ends.
        if (placeWordThrough(pool[host], rng, words))
            pool = m_words;
        else
            pool.removeAt(host);
    }
}

bool WordsManager::placeWordThrough(const WordData &host, SeededRandom &rng, QStringList &words)
{
    const WordOrientation orientation = across(host.orientation);
    QList<Position> cells;
    for (const Position cell : host.gridNodes) {
        // A cell used twice is already a crossing and can't take a third word.
        if (m_usedNodes[Grid::index(cell)] < 2)
            cells.append(cell);
    }
    if (cells.isEmpty())
        return false;
    Utilities::Shuffle(cells, rng);
    for (const Position cell : std::as_const(cells)) {
        const PlacementInfo info = roomAround(cell, orientation);
        if (info.maximumLength() == 3) {
            m_usedNodes[Grid::index(cell)] = 2; // there are no words that short
            continue;
        }
        const QChar letter = m_grid.at(cell);
        for (qsizetype i = 0; i < words.size(); ++i) {
            const QString &word = words[i];
            if (!info.accepts(word, letter))
                continue;
            for (int at = 0; at < word.size(); ++at) {
                // accepts() only tells that some occurrence of the letter may fit, so each one is
                // tried here.
                if (word[at] == letter && TryWriteWord(cell, word, at, orientation)) {
                    words.removeAt(i);
                    return true;
                }
            }
        }
    }
    return false;
}

void WordsManager::centre()
{
    const auto shift = [](int lowest, int highest, int size) {
        // Half of the free cells become the new lower margin. Columns 0 to 3 of 7 leave 3 free and
        // move by floor(1.5) = 1; columns 3 to 6 move by floor(-1.5) = -2. Both end at 1 to 4,
        // which rounding towards zero would not achieve.
        return int(std::floor(float(lowest + size - 1 - highest) / 2 - float(lowest)));
    };
    const Position offset{shift(m_bounds.xMin, m_bounds.xMax, Grid::Columns),
                          shift(m_bounds.yMin, m_bounds.yMax, Grid::Rows)};
    if (offset == Position{})
        return;
    // A copy, because clear() empties m_words. The shifted words need no new check: their
    // positions relative to each other stay the same, and the margins keep them inside the grid.
    QList<WordData> words = m_words;
    clear();
    for (WordData &word : words) {
        for (Position &cell : word.gridNodes)
            cell = cell + offset;
        write(word);
    }
}

bool WordsManager::CreateCustomCrossWords(const QList<CustomWord> &customWords)
{
    clear();
    for (const CustomWord &each : customWords) {
        // The position is that of the first letter. At the first word that doesn't fit, the
        // earlier ones stay on the grid.
        if (!TryWriteWord({each.positionX, each.positionY}, each.word.toUpper(), 0, each.orientation)) {
            DebugUtils::LogError(QStringLiteral("[WordsManager] Error trying to write word to grid. Word: ") +
                                 each.word);
            return false;
        }
    }
    return true;
}

QList<Position> WordsManager::GetWordsNodes() const
{
    QList<Position> cells;
    std::array<bool, Grid::Columns * Grid::Rows> seen{};
    for (const WordData &word : m_words) {
        for (const Position cell : word.gridNodes) {
            // Lists a crossing once, where its first word has it. CrosswordPuzzle draws cells from
            // this list by index, so its order is part of the generated puzzle.
            if (!std::exchange(seen[Grid::index(cell)], true))
                cells.append(cell);
        }
    }
    return cells;
}

// --- Free space ---

WordsManager::PlacementInfo WordsManager::roomAround(Position cell, WordOrientation orientation) const
{
    const bool horizontal = orientation == WordOrientation::Horizontal;
    const int place = horizontal ? cell.x : cell.y;
    const int length = horizontal ? Grid::Columns : Grid::Rows;
    PlacementInfo info;
    info.negativeLength = lookForRoom(cell, step(orientation, -1), place, info.negativeLetters);
    info.positiveLength = lookForRoom(cell, step(orientation), length - place - 1, info.positiveLetters);
    return info;
}

int WordsManager::lookForRoom(Position cell, Position step, int farthest, PlacementInfo::Letters &letters) const
{
    const WordOrientation orientation = step.x ? WordOrientation::Horizontal : WordOrientation::Vertical;
    for (int distance = 1; distance <= farthest; ++distance) {
        cell = cell + step;
        const QChar letter = m_grid.at(cell);
        if (!isAvailable(cell, orientation))
            return distance - 1 - (letter.isNull() ? 0 : 1); // words may not touch
        if (!letter.isNull())
            letters.append({distance, letter});
    }
    return farthest;
}

bool WordsManager::isAvailable(Position cell, WordOrientation orientation) const
{
    // An empty cell must have no letters beside the new word. A filled one may only be crossed, so
    // it must have no neighbours along the word's direction. Cells outside the grid count as
    // empty.
    const Position side = step(m_grid.isEmpty(cell) ? across(orientation) : orientation);
    return m_grid.isEmpty(cell - side) && m_grid.isEmpty(cell + side);
}

bool WordsManager::PlacementInfo::accepts(QStringView word, QChar letter) const
{
    const int length = int(word.size());
    if (length > maximumLength())
        return false;
    const auto meets = [&](const Letters &letters, int from, int direction) {
        return std::all_of(letters.begin(), letters.end(), [&](const Letter &each) {
            const int at = from + direction * each.distance;
            // Letters beyond the word's ends don't matter. For STONE with its O on the cell, a
            // letter at distance 2 behind it must be E, at index 4.
            return at < 0 || at >= length || word[at] == each.letter;
        });
    };
    for (int at = 0; at < length; ++at) {
        if (word[at] == letter && at <= negativeLength && length - 1 - at <= positiveLength &&
            meets(negativeLetters, at, -1) && meets(positiveLetters, at, 1))
            return true;
    }
    return false;
}

// --- Placing words ---

bool WordsManager::TryWriteWord(Position cell, const QString &word, int letterAtCell, WordOrientation orientation)
{
    const int length = int(word.size());
    const Position first = cell - step(orientation, letterAtCell);
    const Position last = first + step(orientation, length - 1);
    // The cells just before and after the word must be empty, or it would merge with another into
    // a longer one.
    if (length == 0 || !Grid::contains(first) || !Grid::contains(last) || !m_grid.isEmpty(first - step(orientation)) ||
        !m_grid.isEmpty(last + step(orientation)))
        return false;

    WordData data{word, {}, orientation};
    const Position side = step(across(orientation));
    bool previousWasThere = false;
    for (int i = 0; i < length; ++i) {
        const Position at = first + step(orientation, i);
        const bool isThere = !m_grid.isEmpty(at);
        // A letter already there must match, and two in a row would mean running along another
        // word. Only empty cells need free sides, since at a crossing the other word fills them.
        if (isThere ? m_grid.at(at) != word[i] || previousWasThere
                    : !m_grid.isEmpty(at - side) || !m_grid.isEmpty(at + side))
            return false;
        previousWasThere = isThere;
        data.gridNodes.append(at);
    }
    write(data);
    return true;
}

// Checks nothing, so callers must have made sure that the word fits.
void WordsManager::write(const WordData &word)
{
    m_words.append(word);
    for (int i = 0; i < word.gridNodes.size(); ++i) {
        const Position cell = word.gridNodes[i];
        m_grid.set(cell, word.word[i]);
        ++m_usedNodes[Grid::index(cell)];
        m_bounds.take(cell);
    }
}

// The bounds only grow, so centre() has to reset them through clear() before it writes the moved
// words.
void WordsManager::WordsBounds::take(Position cell)
{
    const auto widen = [](int value, int &lowest, int &highest) {
        if (value < lowest)
            lowest = value;
        else if (value > highest)
            highest = value;
    };
    widen(cell.y, yMin, yMax);
    widen(cell.x, xMin, xMax);
}

} // namespace Pelmora::Trellune
