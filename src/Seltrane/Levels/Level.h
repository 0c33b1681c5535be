#pragma once

#include "Core/Core.h"
#include "Engine/OrderedMap.h"
#include "Engine/Record.h"

#include <QList>
#include <QString>

namespace Pelmora::Seltrane {

struct GridSize
{
    int x = 0; // columns
    int y = 0; // rows
    FIELDS(x, y)
    int GetGridArea() const { return x * y; }
};

struct Board
{
    QString boardSetup; // the letters, row by row
    QString language;   // a language id: "EN"
    FIELDS(boardSetup, language)
    bool operator==(const Board &) const = default;
};

struct Level
{
    int cost = 0; // in keys
    int difficultyId = 0;
    QList<Board> boards;
    FIELDS(cost, difficultyId, boards)
    bool operator==(const Level &) const = default;

    QString GetBoardByLanguageId(const QString &languageId) const; // null if there is none
};

struct Difficulty
{
    int id = 0;
    OrderedMap<int, int> maxWords; // by length: further common words are only scorable if they cover a new tile
    QString borderColor;           // of the level's button on the landing page; empty for none
    FIELDS(id, maxWords, borderColor)

    static QList<Difficulty> GetTestDifficulties();
};

} // namespace Pelmora::Seltrane
