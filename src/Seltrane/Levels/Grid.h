/*
 * Keeps a value for each tile in one vector, row after row, and finds it from the tile's position.
 * Iteration runs in the same order as the indexes, which lets ConvertListToMatrix copy a string of
 * letters straight into a grid.
 */
#pragma once

#include "SaveData/Records/TilePosition.h"

#include <QChar>

#include <vector>

namespace Pelmora::Seltrane {

// One value for each tile of a board.
template<typename T>
class Grid
{
public:
    Grid() = default;
    // The cells start value-initialized: zero for char, a null letter for QChar.
    Grid(int columns, int rows) : m_columns(columns), m_rows(rows), m_cells(size_t(columns) * size_t(rows)) {}

    int columns() const { return m_columns; }
    int rows() const { return m_rows; }
    bool isEmpty() const { return m_cells.empty(); }
    // The subscript operators don't check the position, so test one from settings here first, as
    // gridOfWord does.
    bool contains(TilePosition tile) const
    {
        return tile.x >= 0 && tile.x < m_columns && tile.y >= 0 && tile.y < m_rows;
    }

    T &operator[](TilePosition tile) { return m_cells[index(tile)]; }
    const T &operator[](TilePosition tile) const { return m_cells[index(tile)]; }

    auto begin() { return m_cells.begin(); } // row by row
    auto end() { return m_cells.end(); }
    auto begin() const { return m_cells.begin(); }
    auto end() const { return m_cells.end(); }
    bool operator==(const Grid &) const = default;

private:
    // With 4 columns, tile {1, 2} is at 2 * 4 + 1 = 9.
    size_t index(TilePosition tile) const { return size_t(tile.y) * size_t(m_columns) + size_t(tile.x); }

    int m_columns = 0;
    int m_rows = 0;
    std::vector<T> m_cells;
};

using LetterGrid = Grid<QChar>; // null for a tile without a letter

} // namespace Pelmora::Seltrane
