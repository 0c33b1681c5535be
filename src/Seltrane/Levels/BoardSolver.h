#pragma once

#include "Core/WordList.h"
#include "Seltrane/Levels/Grid.h"
#include "Seltrane/Levels/Tries.h"

#include <QHash>
#include <QSet>
#include <QStringList>

namespace Pelmora::Seltrane {

// Finds every word of 4 to 7 letters that can be traced on a board, from tile to neighbouring tile, without using a
// tile twice.
class BoardSolver
{
public:
    using Path = QList<TilePosition>; // from the first letter to the last

    void Solve(const QHash<int, WordList> &dictionary, const LetterGrid &board); // `dictionary` has a list per length

    QStringList PossibleWords; // each once, in the order in which they were found
    Grid<QSet<QString>> WordsUsedPerTile;
    Grid<QSet<QString>> WordsStartingInTile;
    QHash<QString, Path> TileComboPerWord; // the first path found

private:
    // A word can have many paths, so its tiles are only marked during the search.
    struct FoundWord
    {
        QString word;
        Path path;
        Grid<char> used;
        Grid<char> starts;
    };
    void FindWords(TilePosition tile, Tries::Node beginning);
    void addWord(Tries::Node end);
    void listWords();

    Tries m_words;
    QHash<Tries::Node, int> m_numbers; // indexes of the found words, by the node of their last letter
    std::vector<FoundWord> m_found;
    LetterGrid m_board;
    Grid<QList<TilePosition>> m_neighbors;
    Grid<char> m_used;
    Path m_path;
    QString m_word; // the letters of m_path
};

} // namespace Pelmora::Seltrane
