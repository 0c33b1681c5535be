#pragma once

#include "Seltrane/Levels/Grid.h"

#include <QList>
#include <QString>

#include <optional>

namespace Pelmora::Seltrane::MatrixUtils {

// The square board that a level's letters give, row by row; nothing when they make no square.
std::optional<LetterGrid> ConvertListToMatrix(const QString &letters);

// The tiles around one, row by row, without those to ignore.
QList<TilePosition> GetNeighbors(int columns, int rows, TilePosition tile, const QList<TilePosition> &ignore = {});

} // namespace Pelmora::Seltrane::MatrixUtils
