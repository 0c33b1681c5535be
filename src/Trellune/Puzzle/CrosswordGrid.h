#pragma once

#include "Trellune/TrelluneConfig.h"

#include <QChar>
#include <QList>

#include <array>

namespace Pelmora::Trellune {

// The letters on a grid of 7 columns and 10 rows. Row 0 is at the top.
class CrosswordGrid
{
public:
    static constexpr int Columns = 7;
    static constexpr int Rows = 10;

    static constexpr bool contains(Position at) { return at.x >= 0 && at.x < Columns && at.y >= 0 && at.y < Rows; }
    static constexpr int index(Position at) { return at.y * Columns + at.x; }

    QChar at(Position at) const
    {
        return contains(at) ? m_letters[index(at)] : QChar();
    } // null if empty or outside the grid
    bool isEmpty(Position at) const { return this->at(at).isNull(); }
    void set(Position at, QChar letter) { m_letters[index(at)] = letter; }

private:
    std::array<QChar, Columns * Rows> m_letters{};
};

constexpr Position step(WordOrientation orientation, int count = 1)
{
    return orientation == WordOrientation::Horizontal ? Position{count, 0} : Position{0, count};
}
constexpr WordOrientation across(WordOrientation orientation)
{
    return orientation == WordOrientation::Horizontal ? WordOrientation::Vertical : WordOrientation::Horizontal;
}
constexpr Position operator+(Position a, Position b)
{
    return {a.x + b.x, a.y + b.y};
}
constexpr Position operator-(Position a, Position b)
{
    return {a.x - b.x, a.y - b.y};
}

// A word on the grid, in upper case, with one cell for each letter.
struct WordData
{
    QString word;
    QList<Position> gridNodes;
    WordOrientation orientation = WordOrientation::Horizontal;
};

} // namespace Pelmora::Trellune
