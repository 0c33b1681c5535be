/*
 * Lays out one view per letter of a crossword, repaints the views from the puzzle, animates swaps
 * and turns presses into taps. CreateGrid() has to run first, because layout, drawing and hit
 * testing all rely on the nodes and the used rectangle it fills. The nodes hold only a copy of
 * each letter and type, so what Select(), ShowCompleted() or AnimateSwap() paint lasts until the
 * next UpdateNodes().
 */
#include "Trellune/Game/GridManager.h"

#include <QMouseEvent>

namespace Pelmora::Trellune {

using Grid = CrosswordGrid;

namespace {

constexpr double Gap = 8;
constexpr double LargestNode = 176;
constexpr double SecondsToMove = 0.3;

} // namespace

GridManager::GridManager(QQuickItem *parent) : View(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton);
}

// --- Display ---

void GridManager::CreateGrid(const CrosswordPuzzle &puzzle)
{
    for (GridNodeObject *each : std::as_const(m_nodes))
        each->destroy();
    m_nodes.clear();
    // Starts from a null rectangle, since uniting that with a 1x1 cell gives just the cell.
    // Letters in columns 2 to 5 end up as a width of 4.
    m_used = QRect();
    for (const Position cell : puzzle.cells()) {
        m_used |= QRect(cell.x, cell.y, 1, 1);
        if (auto *created = createView<GridNodeObject>(QStringLiteral("Trellune/GridCell"), this)) {
            created->setObjectName(QStringLiteral("cell%1-%2").arg(cell.x).arg(cell.y));
            m_nodes.insert(Grid::index(cell), created);
        }
    }
    layOut();
    UpdateNodes(puzzle);
}

void GridManager::resized()
{
    layOut();
}

void GridManager::layOut()
{
    // Without letters the divisions below would have zero as their divisor.
    if (m_used.isEmpty())
        return;
    // The tightest limit wins and keeps the nodes square: 5 by 6 cells in 1000 by 900 give
    // min(200, 150, 176) = 150, of which 142 are drawn and 8 are gap.
    m_nodeSize = std::min({width() / m_used.width(), height() / m_used.height(), LargestNode});
    for (auto each = m_nodes.begin(); each != m_nodes.end(); ++each) {
        (*each)->setSize(QSizeF(m_nodeSize - Gap, m_nodeSize - Gap));
        (*each)->setPosition(placeOf({each.key() % Grid::Columns, each.key() / Grid::Columns}));
    }
}

QPointF GridManager::placeOf(Position cell) const
{
    // Gap is added because nothing is drawn after the last column. With the numbers above, the
    // first node starts at (1000 - 750 + 8) / 2 = 129 and the last one ends at 871, again 129 from
    // the edge.
    return {(width() - m_nodeSize * m_used.width() + Gap) / 2 + (cell.x - m_used.x()) * m_nodeSize,
            (height() - m_nodeSize * m_used.height() + Gap) / 2 + (cell.y - m_used.y()) * m_nodeSize};
}

GridNodeObject *GridManager::node(Position cell) const
{
    // The bounds are checked first, as an outside position could share its index with a real cell.
    return Grid::contains(cell) ? m_nodes.value(Grid::index(cell)) : nullptr;
}

void GridManager::UpdateNodes(const CrosswordPuzzle &puzzle)
{
    for (const Position cell : puzzle.cells()) {
        if (GridNodeObject *each = node(cell)) {
            each->letter = puzzle.letter(cell);
            each->type = puzzle.type(cell);
            emit each->changed();
        }
    }
}

void GridManager::Select(std::optional<Position> cell)
{
    // Without a cell nothing changes; an earlier selection is cleared by UpdateNodes(), not here.
    if (GridNodeObject *picked = cell ? node(*cell) : nullptr) {
        picked->type = NodeType::Selected;
        emit picked->changed();
    }
}

void GridManager::ShowCompleted()
{
    for (GridNodeObject *each : std::as_const(m_nodes)) {
        each->type = NodeType::PuzzleComplete;
        emit each->changed();
    }
}

Tween GridManager::AnimateSwap(Position first, Position second)
{
    std::vector<Tween> rise, move, sink;
    for (const auto &[cell, target] : {std::pair(first, second), std::pair(second, first)}) {
        GridNodeObject *moving = node(cell);
        if (!moving)
            continue;
        moving->type = NodeType::Selected;
        emit moving->changed();
        moveToFront(moving);
        rise.push_back(scaleTo(moving, 1.1, 0.1).ease(Ease::OutCubic));
        move.push_back(moveTo(moving, placeOf(target), SecondsToMove).ease(Ease::OutCubic));
        sink.push_back(scaleTo(moving, 1, 0.2).ease(Ease::InCubic));
    }
    // By then the board has the new letters, so the cells can return to their own places unnoticed.
    return inTurn({together(rise), together(move), together(sink), call(this, [this] { layOut(); })});
}

void GridManager::Highlight(const std::function<bool(Position)> &isSpokenOf)
{
    for (auto each = m_nodes.begin(); each != m_nodes.end(); ++each) {
        (*each)->dimmed = !isSpokenOf({each.key() % Grid::Columns, each.key() / Grid::Columns});
        emit(*each)->changed();
    }
}

// --- Input ---

void GridManager::EnableInput(bool enable)
{
    // A press held while input goes off must not become a tap after it is back on.
    if (!enable)
        m_pressed.reset();
    setEnabled(enable);
}

std::optional<Position> GridManager::cellAt(QPointF point) const
{
    if (m_nodeSize <= 0)
        return {};
    // Counts in whole cells from column and row 0, even if those hold no letters. A cast without
    // floor() would turn -0.3 into 0 instead of -1 and hit the wrong cell.
    const QPointF place = (point - placeOf({0, 0})) / m_nodeSize;
    const Position cell{int(std::floor(place.x())), int(std::floor(place.y()))};
    const GridNodeObject *found = node(cell);
    const bool canMove = found && !found->dimmed && found->type != NodeType::Correct;
    return canMove ? std::optional(cell) : std::nullopt;
}

void GridManager::mousePressEvent(QMouseEvent *event)
{
    m_pressed = cellAt(event->position());
    event->setAccepted(m_pressed.has_value());
}

// A finger that has slipped to another letter selects nothing.
void GridManager::mouseReleaseEvent(QMouseEvent *event)
{
    const std::optional<Position> pressed = std::exchange(m_pressed, {});
    if (pressed && pressed == cellAt(event->position()))
        emit tapped(*pressed);
}

void GridManager::mouseUngrabEvent()
{
    m_pressed.reset();
}

} // namespace Pelmora::Trellune
