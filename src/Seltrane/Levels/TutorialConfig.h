#pragma once

#include "SaveData/Records/TilePosition.h"
#include "Seltrane/Levels/Grid.h"
#include "Seltrane/Levels/Level.h"

#include <optional>

namespace Pelmora::Seltrane {

struct TutorialWord
{
    QString word;
    QList<TilePosition> positions; // the tile of each letter
    FIELDS(word, positions)
};

// A board that shows one word after the other, for the first steps of a player.
struct TutorialConfig
{
    QString language; // a language's name, or "EN" for all that have none of their own
    std::optional<GridSize> gridSize;
    QList<TutorialWord> words; // in the order in which they are asked for
    FIELDS(language, gridSize, words)

    static bool IsTutorialsConfigValid(const QString &tutorialContent); // says in the log what is wrong
    static QList<TutorialConfig> GetTestTutorials();
};

// The entry to play in a language, or none.
std::optional<TutorialConfig> findTutorial(const QList<TutorialConfig> &tutorials, const QString &languageName);

LetterGrid emptyGrid(const TutorialConfig &tutorial);
LetterGrid gridOfWord(const TutorialConfig &tutorial, const TutorialWord &word); // positions off the board are left out

} // namespace Pelmora::Seltrane
