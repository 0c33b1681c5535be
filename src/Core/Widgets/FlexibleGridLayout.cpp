/*
 * Places child items in a grid of equal cells. Changes of the settings, the size, the children or
 * the grid's dimensions all lead to arrangeSoon(), which keeps at most one task waiting for the
 * end of the frame, so several changes cost one Arrange(). While the item is inactive nothing is
 * scheduled; enabled() catches up.
 */
#include "Core/Widgets/FlexibleGridLayout.h"

namespace Pelmora {

FlexibleGridLayout::FlexibleGridLayout(QQuickItem *parent) : View(parent)
{
    connect(this, &FlexibleGridLayout::settingsChanged, this, &FlexibleGridLayout::arrangeSoon);
}

void FlexibleGridLayout::SetSize(int rows, int columns)
{
    // At least 1, because Arrange() divides by both numbers.
    m_rows = std::max(1, rows);
    m_columns = std::max(1, columns);
    arrangeSoon();
}

void FlexibleGridLayout::Arrange()
{
    // There is one gap less than there are cells: a width of 320 with 3 columns and a spacing of
    // 10 gives cells 100 wide.
    QSizeF cell((width() - m_spacing * (m_columns - 1)) / m_columns, (height() - m_spacing * (m_rows - 1)) / m_rows);
    if (m_square)
        cell = cell.boundedTo(cell.transposed());
    // Half of the space left over, which square cells can leave: 3 columns of 80 with a spacing of
    // 10 take 260 of 320, so the grid starts at 30.
    const QPointF start((width() - m_columns * (cell.width() + m_spacing) + m_spacing) / 2,
                        (height() - m_rows * (cell.height() + m_spacing) + m_spacing) / 2);
    int index = 0;
    // Every child takes a cell, even a hidden one. Children beyond rows times columns continue
    // below the last row.
    for (QQuickItem *child : childItems()) {
        const int row = index / m_columns;
        const int column = m_fromRight ? m_columns - 1 - index % m_columns : index % m_columns;
        child->setSize(cell);
        child->setPosition(start + QPointF(column * (cell.width() + m_spacing), row * (cell.height() + m_spacing)));
        ++index;
    }
}

void FlexibleGridLayout::enabled()
{
    View::enabled();
    arrangeSoon();
}

void FlexibleGridLayout::resized()
{
    arrangeSoon();
}

void FlexibleGridLayout::itemChange(ItemChange change, const ItemChangeData &data)
{
    View::itemChange(change, data);
    if (change == ItemChildAddedChange || change == ItemChildRemovedChange)
        arrangeSoon();
}

void FlexibleGridLayout::arrangeSoon()
{
    if (isActiveInHierarchy() && !m_waiting.isRunning())
        m_waiting = startTask(this, arrangeAtEndOfFrame());
}

Task<> FlexibleGridLayout::arrangeAtEndOfFrame()
{
    co_await endOfFrame();
    Arrange();
}

} // namespace Pelmora
