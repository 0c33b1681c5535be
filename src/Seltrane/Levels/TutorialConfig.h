#pragma once

#include "SaveData/Records/TilePosition.h"
#include "Seltrane/Levels/Grid.h"
#include "Seltrane/Levels/Level.h"

#include <optional>

namespace Pelmora::Seltrane {

struct TutorialWord
{
    QString word;
    QList<TilePosition> positions; // one tile for each letter
    FIELDS(word, positions)
};

// The player's first tutorial: a board that shows one word at a time.
struct TutorialConfig
{
    QString language; // a language's name, or "EN" for all languages without an entry
    std::optional<GridSize> gridSize;
    QList<TutorialWord> words; // in the order in which the player traces them
    FIELDS(language, gridSize, words)

    static bool IsTutorialsConfigValid(const QString &tutorialContent); // logs what is wrong
    static QList<TutorialConfig> GetTestTutorials();
};

// The tutorial to play in a language. Empty if there is none.
std::optional<TutorialConfig> findTutorial(const QList<TutorialConfig> &tutorials, const QString &languageName);

LetterGrid emptyGrid(const TutorialConfig &tutorial);
LetterGrid gridOfWord(const TutorialConfig &tutorial, const TutorialWord &word); // ignores positions outside the board

} // namespace Pelmora::Seltrane
