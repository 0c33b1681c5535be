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
    bool dimmed = false; // while the tutorial highlights other letters
    int typeNumber() const { return int(type); }

signals:
    void changed();
};

// The board of a crossword. Shows the letters and reports which ones the player taps. Correct letters can't be tapped.
class GridManager : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit GridManager(QQuickItem *parent = nullptr);

    void CreateGrid(const CrosswordPuzzle &puzzle);
    void UpdateNodes(const CrosswordPuzzle &puzzle);
    void Select(std::optional<Position> cell); // shows this letter as selected
    void ShowCompleted();

    // Animates both letters to each other's place. The board must be updated afterwards.
    Tween AnimateSwap(Position first, Position second);

    void EnableInput(bool enable);
    void Highlight(const std::function<bool(Position)> &isSpokenOf); // dims and disables all others
    GridNodeObject *node(Position cell) const;                       // may be null

signals:
    void tapped(Pelmora::Position cell);

protected:
    void mousePressEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void mouseUngrabEvent() override;
    void resized() override;

private:
    std::optional<Position> cellAt(QPointF point) const; // only cells whose letter can be moved
    QPointF placeOf(Position cell) const;
    void layOut();

    QHash<int, GridNodeObject *> m_nodes; // by CrosswordGrid::index()
    QRect m_used;                         // the columns and rows with letters, scaled to fill the screen
    double m_nodeSize = 0;
    std::optional<Position> m_pressed;
};

} // namespace Pelmora::Trellune
