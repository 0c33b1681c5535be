#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/OrderedMap.h"
#include "Engine/Record.h"

#include <QStringList>

#include <memory>

namespace Pelmora {

// The level in progress.
struct LadderLevelData
{
    int level = 0; // the level that the guesses belong to
    QStringList attempts;
    QList<int> revealedLetters;
    QStringList revealedKeyboardLabels;
    FIELDS(level, attempts, revealedLetters, revealedKeyboardLabels)
};
using EndlessLevelData = LadderLevelData;
using FtueTutorialLevelData = LadderLevelData;

// The player's progress in a mode with a fixed sequence of levels.
struct LevelLadder
{
    int currentLevel = 0; // number of levels finished, which is also the index of the current one
    std::shared_ptr<LadderLevelData> levelData = std::make_shared<LadderLevelData>();
    OrderedMap<int, int> stats; // guesses used, by level
    bool endOfContent = false;

    void loaded()
    {
        if (!levelData)
            levelData = std::make_shared<LadderLevelData>();
    }
};

struct EndlessData : LevelLadder
{
    QList<DateTime> levelCompleteDates;

    template<typename Visitor>
    void visitFields(Visitor &&visit)
    {
        visit("currentLevel", currentLevel);
        visit("endlessLevelData", levelData);
        visit("EndlessStats", stats);
        visit("levelCompleteDates", levelCompleteDates);
        visit("endOfContent", endOfContent);
    }
};

struct FtueTutorialData : LevelLadder
{
    template<typename Visitor>
    void visitFields(Visitor &&visit)
    {
        visit("currentLevel", currentLevel);
        visit("FtueTutorialLevelData", levelData);
        visit("FtueTutorialStats", stats);
        visit("endOfContent", endOfContent);
    }
};

// The word of an endless level. The list is reshuffled each time the player has completed it. Saved games rely on this
// order. The list must not be empty.
QString EndlessWordOfLevel(const QStringList &words, int level);

} // namespace Pelmora
