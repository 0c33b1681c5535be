#pragma once

#include "Core/Random/SeededRandom.h"
#include "Trellune/Puzzle/CrosswordGrid.h"
#include "Trellune/TrelluneConfig.h"

#include <QStringList>

namespace Pelmora::Trellune {

// Arranges words as a crossword. Saved levels are generated again from seed and word list, so the result must stay the
// same in every version of the game: never change the random draws or their order.
class WordsManager
{
public:
    // Places up to `numberOfWords` words of the list, which must be in upper case. Places fewer if no other word fits.
    void CreateCrossWords(SeededRandom &rng, int numberOfWords, const QStringList &allWords);
    // Places words at given positions. Stops at the first one that doesn't fit, logs it and returns false.
    bool CreateCustomCrossWords(const QList<CustomWord> &customWords);

    const QList<WordData> &GetAllCrossWords() const { return m_words; }
    QList<Position> GetWordsNodes() const; // each cell once, in the order of the words
    const CrosswordGrid &grid() const { return m_grid; }

private:
    // The free space around a cell for a word that crosses there.
    struct PlacementInfo
    {
        struct Letter
        {
            int distance;
            QChar letter;
        };
        using Letters = QVarLengthArray<Letter, CrosswordGrid::Rows>;

        int negativeLength = 0; // free cells before and after it; -1 if a letter is next to it
        int positiveLength = 0;
        Letters negativeLetters; // letters already on the grid that the word must match
        Letters positiveLetters;

        int maximumLength() const { return negativeLength + positiveLength + 1; }
        bool accepts(QStringView word, QChar letter) const;
    };
    struct WordsBounds
    {
        int yMin = std::numeric_limits<int>::max();
        int yMax = std::numeric_limits<int>::min();
        int xMin = std::numeric_limits<int>::max();
        int xMax = std::numeric_limits<int>::min();
        void take(Position cell);
    };

    void clear();
    void placeFirstWord(SeededRandom &rng, QStringList &words);
    void placeFollowingWords(SeededRandom &rng, int numberOfWords, QStringList &words);
    bool placeWordThrough(const WordData &host, SeededRandom &rng, QStringList &words);
    void centre();

    PlacementInfo roomAround(Position cell, WordOrientation orientation) const;
    int lookForRoom(Position cell, Position step, int farthest, PlacementInfo::Letters &letters) const;
    bool isAvailable(Position cell, WordOrientation orientation) const;
    bool TryWriteWord(Position cell, const QString &word, int letterAtCell, WordOrientation orientation);
    void write(const WordData &word);

    CrosswordGrid m_grid;
    QList<WordData> m_words;
    std::array<int, CrosswordGrid::Columns * CrosswordGrid::Rows> m_usedNodes{}; // words per cell; 2: no more can cross
    WordsBounds m_bounds;
};

} // namespace Pelmora::Trellune
