/*
 * Holds the rules of tracing and judging as functions without state: which tiles a movement
 * enters, what an entry does to the trace, how a finished word is judged and how many words a tile
 * still has.
 */
#include "Seltrane/Gameplay/TraceRules.h"

#include <cmath>

namespace Pelmora::Seltrane::Gameplay {

namespace {

// Below 0.5, so the circles of neighbouring tiles never touch. A diagonal from (0.5, 0.5) to (1.5,
// 1.5) stays about 0.71 from the centres of the two tiles beside it.
constexpr double Reach = 0.42; // distance from a tile's centre that counts as entering it
constexpr int StepsPerTile = 12;

} // namespace

TraceStep traceStep(const QList<TilePosition> &trace, TilePosition entered)
{
    if (trace.isEmpty())
        return TraceStep::Add;
    // With the trace A, B, C, entering B removes C, while entering A or C does nothing.
    if (trace.contains(entered))
        return trace.size() >= 2 && trace[trace.size() - 2] == entered ? TraceStep::RemoveLast : TraceStep::Ignore;
    const TilePosition last = trace.last();
    // Diagonal neighbours count: after (2, 2), (3, 3) is added and (4, 2) ignored.
    return std::abs(last.x - entered.x) <= 1 && std::abs(last.y - entered.y) <= 1 ? TraceStep::Add : TraceStep::Ignore;
}

QList<TilePosition> tilesOnTheWay(QPointF from, QPointF to)
{
    const QPointF way = to - from;
    // A way of 1.5 tiles gives 18 samples. At least one is taken, which avoids dividing by zero
    // when the finger hasn't moved.
    const int steps = std::max(1, int(std::ceil(std::hypot(way.x(), way.y()) * StepsPerTile)));
    QList<TilePosition> tiles;
    for (int i = 1; i <= steps; ++i) {
        const QPointF point = from + way * i / steps;
        const TilePosition tile{int(std::floor(point.x())), int(std::floor(point.y()))};
        const bool isInside = std::hypot(point.x() - tile.x - 0.5, point.y() - tile.y - 0.5) <= Reach;
        if (isInside && (tiles.isEmpty() || tiles.last() != tile))
            tiles.append(tile);
    }
    return tiles;
}

Judgement judgeWord(const QString &word, const QStringList &found, const LevelWords &left, const QString &languageId)
{
    if (word.size() <= 1)
        return Judgement::Nothing;
    // Words of 4 to 8 characters reach the lists; with "KO", those of 2 and 3 do too.
    if (word.size() <= 3 && languageId != u"KO")
        return Judgement::TooShort;
    if (word.size() >= 9)
        return Judgement::TooLong;
    if (found.contains(word))
        return Judgement::AlreadyFound;
    if (left.scorable.contains(word))
        return Judgement::Scorable;
    return left.bonus.contains(word) ? Judgement::Bonus : Judgement::Invalid;
}

RemainingData GetTileRemainings(const QStringList &targetList, const QSet<QString> &startWords,
                                const QSet<QString> &containsWords)
{
    RemainingData data;
    for (const QString &word : targetList) {
        const bool starts = startWords.contains(word);
        const bool contains = containsWords.contains(word);
        data.start += starts;
        data.contains += contains;
        // A word that both starts on the tile and uses it counts once in the total.
        data.total += starts || contains;
    }
    return data;
}

} // namespace Pelmora::Seltrane::Gameplay
