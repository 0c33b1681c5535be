/*
 * Turns a string of letters into a square board and lists the tiles around a position.
 */
#include "Seltrane/Levels/MatrixUtils.h"

#include "Engine/Log.h"

#include <algorithm>
#include <cmath>

namespace Pelmora::Seltrane::MatrixUtils {

std::optional<LetterGrid> ConvertListToMatrix(const QString &letters)
{
    // Ten letters round to a side of 3, but 3 * 3 isn't 10, so they are refused. Nine fit.
    const int size = int(std::lround(std::sqrt(double(letters.size()))));
    if (letters.isEmpty() || size * size != letters.size()) {
        logError(QStringLiteral("Board Convertion is invalid!"));
        return {};
    }
    LetterGrid grid(size, size);
    std::copy(letters.begin(), letters.end(), grid.begin());
    return grid;
}

QList<TilePosition> GetNeighbors(int columns, int rows, TilePosition tile, const QList<TilePosition> &ignore)
{
    QList<TilePosition> neighbors;
    // The bounds are cut at the edges: around {0, 0} both loops run from 0 to 1, which leaves
    // three neighbours.
    for (int y = std::max(tile.y - 1, 0); y <= std::min(tile.y + 1, rows - 1); ++y) {
        for (int x = std::max(tile.x - 1, 0); x <= std::min(tile.x + 1, columns - 1); ++x) {
            if (const TilePosition neighbor{x, y}; neighbor != tile && !ignore.contains(neighbor))
                neighbors.append(neighbor);
        }
    }
    return neighbors;
}

} // namespace Pelmora::Seltrane::MatrixUtils
