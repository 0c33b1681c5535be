#pragma once

#include "Seltrane/Levels/LevelWords.h"

#include <QList>
#include <QPointF>
#include <QSet>
#include <QStringList>

namespace Pelmora::Seltrane::Gameplay {

// --- Touch ---

enum class TraceStep { Ignore, Add, RemoveLast };

// What entering a tile does to a trace: a neighbour is added, and the last tile but one removes the last.
TraceStep traceStep(const QList<TilePosition> &trace, TilePosition entered);

// The tiles that the finger crosses between two touch events. Coordinates are in tiles: the centre of tile (x, y) is (x
// + 0.5, y + 0.5). Corners don't count, so that a diagonal trace doesn't include the tiles next to it.
QList<TilePosition> tilesOnTheWay(QPointF from, QPointF to);

// --- The traced word ---

enum class Judgement { Nothing, TooShort, TooLong, AlreadyFound, Scorable, Bonus, Invalid };

Judgement judgeWord(const QString &word, const QStringList &found, const LevelWords &left, const QString &languageId);

// --- Words left for a tile ---

struct RemainingData
{
    int total = 0;
    int start = 0;    // words that start on the tile
    int contains = 0; // words that use the tile, including those that start on it
    bool operator==(const RemainingData &) const = default;
};

RemainingData GetTileRemainings(const QStringList &targetList, const QSet<QString> &startWords,
                                const QSet<QString> &containsWords);

} // namespace Pelmora::Seltrane::Gameplay
