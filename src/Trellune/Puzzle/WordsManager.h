#pragma once

#include "Core/Random/SeededRandom.h"
#include "Trellune/Puzzle/CrosswordGrid.h"
#include "Trellune/TrelluneConfig.h"

#include <QStringList>

namespace Pelmora::Trellune {

// Lays words out as a crossword. The same seed and list give the same crossword in every version of the game, since a
// saved level is made anew from them: keep each draw and its place in the order.
class WordsManager
{
public:
    // At most so many words of the list, which must be in upper case. Fewer when no other fits.
    void CreateCrossWords(SeededRandom &rng, int numberOfWords, const QStringList &allWords);
    // Words at given places, up to the first one that does not fit: false then, with a line in the log.
    bool CreateCustomCrossWords(const QList<CustomWord> &customWords);

    const QList<WordData> &GetAllCrossWords() const { return m_words; }
    QList<Position> GetWordsNodes() const; // each cell once, in the order of the words
    const CrosswordGrid &grid() const { return m_grid; }

private:
    // The room around a cell for a word that crosses there.
    struct PlacementInfo
    {
        struct Letter
        {
            int distance;
            QChar letter;
        };
        using Letters = QVarLengthArray<Letter, CrosswordGrid::Rows>;

        int negativeLength = 0; // cells before it and after it; -1 when a letter touches it
        int positiveLength = 0;
        Letters negativeLetters; // those that the word must meet on its way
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
    std::array<int, CrosswordGrid::Columns * CrosswordGrid::Rows> m_usedNodes{}; // words through a cell; 2: it is taken
    WordsBounds m_bounds;
};

} // namespace Pelmora::Trellune
