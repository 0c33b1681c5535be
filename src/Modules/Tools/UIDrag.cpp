/*
 * Turns a press into either a drag of the target or a click. The press stores the starting point,
 * enough movement starts the drag, and the release emits the matching signal.
 */
#include "Modules/Tools/UIDrag.h"

#include <QGuiApplication>
#include <QStyleHints>

namespace Vantigo::inline Tools {

UIDrag::UIDrag(QQuickItem *parent) : QQuickItem(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton);
    setKeepMouseGrab(true);
}

void UIDrag::OnPointerDown(QPointF point)
{
    m_isDragging = false;
    m_pressPoint = point;
    if (const QQuickItem *space = TargetParent())
        m_dragPrevLocalPoint = space->mapFromScene(point);
}

void UIDrag::OnPointerUp()
{
    // Reset before emitting, so that losing the grab after the release doesn't finish the drag
    // twice.
    if (std::exchange(m_isDragging, false))
        emit finishedDragging();
    else
        emit clicked();
}

void UIDrag::OnDrag(QPointF point)
{
    const QQuickItem *space = TargetParent();
    if (!space)
        return;
    // Measured in the target's parent, so its scale is respected. If the pointer goes from 10 to
    // 14 there, a target at 100 moves to 104.
    const QPointF local = space->mapFromScene(point);
    m_target->setPosition(m_target->position() + local - std::exchange(m_dragPrevLocalPoint, local));
    m_isDragging = true;
}

void UIDrag::mousePressEvent(QMouseEvent *event)
{
    OnPointerDown(event->scenePosition());
}

// Ignore tiny movements, because a finger never stays completely still.
void UIDrag::mouseMoveEvent(QMouseEvent *event)
{
    const double way = (event->scenePosition() - m_pressPoint).manhattanLength();
    // Once a drag has begun, even the smallest movement counts.
    if (m_isDragging || way >= QGuiApplication::styleHints()->startDragDistance())
        OnDrag(event->scenePosition());
}

void UIDrag::mouseReleaseEvent(QMouseEvent *)
{
    OnPointerUp();
}

// Called when something else takes over the touch. That is not a click.
void UIDrag::mouseUngrabEvent()
{
    if (m_isDragging)
        OnPointerUp();
}

} // namespace Vantigo::inline Tools
