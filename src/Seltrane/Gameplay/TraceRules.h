#pragma once

#include "Seltrane/Levels/LevelWords.h"

#include <QList>
#include <QPointF>
#include <QSet>
#include <QStringList>

namespace Pelmora::Seltrane::Gameplay {

// --- The finger on the board ---

enum class TraceStep { Ignore, Add, RemoveLast };

// What entering a tile does to a trace: a neighbour goes on with it, and the last tile but one takes the last back.
TraceStep traceStep(const QList<TilePosition> &trace, TilePosition entered);

// The tiles that the finger enters between two moves, however far apart these are. Places are counted in tiles: the
// middle of the tile (x, y) is at x + 0.5, y + 0.5. The corners of a tile do not count, so that a finger that goes
// diagonally does not catch the tiles beside its way.
QList<TilePosition> tilesOnTheWay(QPointF from, QPointF to);

// --- The traced word ---

enum class Judgement { Nothing, TooShort, TooLong, AlreadyFound, Scorable, Bonus, Invalid };

Judgement judgeWord(const QString &word, const QStringList &found, const LevelWords &left, const QString &languageId);

// --- What a tile is still good for ---

struct RemainingData
{
    int total = 0;
    int start = 0;    // words that start on the tile
    int contains = 0; // words that lead over it, these included
    bool operator==(const RemainingData &) const = default;
};

RemainingData GetTileRemainings(const QStringList &targetList, const QSet<QString> &startWords,
                                const QSet<QString> &containsWords);

} // namespace Pelmora::Seltrane::Gameplay
