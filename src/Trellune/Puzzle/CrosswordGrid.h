#pragma once

#include "Trellune/TrelluneConfig.h"

#include <QChar>
#include <QList>

#include <array>

namespace Pelmora::Trellune {

// The letters of a board of 7 columns and 10 rows; row 0 is the top one.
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
    } // null: empty, or off the grid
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

// A word on the grid, in upper case, with its cells in the order of the letters.
struct WordData
{
    QString word;
    QList<Position> gridNodes;
    WordOrientation orientation = WordOrientation::Horizontal;
};

} // namespace Pelmora::Trellune
