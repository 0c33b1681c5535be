#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/OrderedMap.h"
#include "Engine/Record.h"

#include <QStringList>

#include <memory>

namespace Pelmora {

// The level that is being played.
struct LadderLevelData
{
    int level = 0; // that the guesses belong to
    QStringList attempts;
    QList<int> revealedLetters;
    QStringList revealedKeyboardLabels;
    FIELDS(level, attempts, revealedLetters, revealedKeyboardLabels)
};
using EndlessLevelData = LadderLevelData;
using FtueTutorialLevelData = LadderLevelData;

// How far the player has come in a mode of one level after the other.
struct LevelLadder
{
    int currentLevel = 0; // levels finished; also the index of the one being played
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

// The word of an endless level. The list is shuffled anew each time that the player has gone through it; saved games
// rely on the order. The list must not be empty.
QString EndlessWordOfLevel(const QStringList &words, int level);

} // namespace Pelmora
