#pragma once

#include "Seltrane/Levels/Grid.h"

#include <QList>
#include <QString>

#include <optional>

namespace Pelmora::Seltrane::MatrixUtils {

// Makes a square board from a level's letters, row by row. Empty if their number isn't a square.
std::optional<LetterGrid> ConvertListToMatrix(const QString &letters);

// The tiles around `tile`, row by row, without those in `ignore`.
QList<TilePosition> GetNeighbors(int columns, int rows, TilePosition tile, const QList<TilePosition> &ignore = {});

} // namespace Pelmora::Seltrane::MatrixUtils
