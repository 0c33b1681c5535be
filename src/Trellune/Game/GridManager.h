#pragma once

#include "Engine/Tween.h"
#include "Engine/View.h"
#include "Trellune/Puzzle/CrosswordPuzzle.h"

#include <QHash>
#include <QRect>
#include <QtQml/qqmlregistration.h>

#include <functional>

namespace Pelmora::Trellune {

// A letter on the board. Template "Trellune/GridCell".
class GridNodeObject : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString letter MEMBER letter NOTIFY changed)
    Q_PROPERTY(int type READ typeNumber NOTIFY changed) // a NodeType
    Q_PROPERTY(bool dimmed MEMBER dimmed NOTIFY changed)

public:
    using View::View;

    QString letter;
    NodeType type = NodeType::Grid;
    bool dimmed = false; // the tutorial speaks of others
    int typeNumber() const { return int(type); }

signals:
    void changed();
};

// The board of a crossword: shows it, and tells what the player does with its letters. Two are exchanged by a tap on
// each, or by dragging one onto the other. Letters that are in place stay there.
class GridManager : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit GridManager(QQuickItem *parent = nullptr);

    void CreateGrid(const CrosswordPuzzle &puzzle);
    void UpdateNodes(const CrosswordPuzzle &puzzle);
    void Select(std::optional<Position> cell); // shows one letter as picked
    void ShowCompleted();

    // Both letters change places before the eyes of the player; the board then has to be updated.
    Tween AnimateSwap(Position first, Position second);

    void EnableInput(bool enable);
    void Highlight(const std::function<bool(Position)> &isSpokenOf); // the others are dimmed and take no taps
    GridNodeObject *node(Position cell) const;                       // or null

signals:
    void tapped(Pelmora::Position cell);
    void dropped(Pelmora::Position dragged, Pelmora::Position onto);

protected:
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void mouseUngrabEvent() override;
    void resized() override;

private:
    std::optional<Position> cellAt(QPointF point) const; // one whose letter can be moved
    QPointF placeOf(Position cell) const;
    void layOut();
    void release();

    QHash<int, GridNodeObject *> m_nodes; // by CrosswordGrid::index()
    QRect m_used;                         // the columns and rows with letters: they fill the screen
    double m_nodeSize = 0;
    std::optional<Position> m_pressed;
    QPointF m_pressedAt;
    bool m_dragging = false;
    bool m_isMoving = false; // two letters change places
};

} // namespace Pelmora::Trellune
