#pragma once

#include <QPointer>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

namespace Vantigo::inline Tools {

// A handle that moves its target when dragged. Pressing it without moving is a click. Put the visible parts inside it.
class UIDrag : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *target READ target WRITE setTarget)

public:
    explicit UIDrag(QQuickItem *parent = nullptr);

    QQuickItem *target() const { return m_target; }
    void setTarget(QQuickItem *target) { m_target = target; }
    QQuickItem *TargetParent() const { return m_target ? m_target->parentItem() : nullptr; } // where the target moves

    // Positions are in window coordinates.
    void OnPointerDown(QPointF point);
    void OnPointerUp();
    void OnDrag(QPointF point);

signals:
    void clicked();
    void finishedDragging();

protected:
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void mouseUngrabEvent() override;

private:
    QPointer<QQuickItem> m_target;
    bool m_isDragging = false;
    QPointF m_pressPoint;
    QPointF m_dragPrevLocalPoint;
};

} // namespace Vantigo::inline Tools
