#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QList>
#include <QPointF>
#include <QtQml/qqmlregistration.h>

namespace Pelmora::Seltrane::Gameplay {

// The line through the traced tiles. Screens place the template `TraceLine` over the tiles and set points in its
// coordinates. It is visible from two points on.
class UILineRenderer : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QPointF> points READ Points NOTIFY pointsChanged)

public:
    using View::View;

    const QList<QPointF> &Points() const { return m_points; }
    void AddPoint(QPointF point)
    {
        m_points.append(point);
        emit pointsChanged();
    }
    void RemoveLastPoint()
    {
        if (m_points.isEmpty())
            return;
        m_points.removeLast();
        emit pointsChanged();
    }
    void ClearPoints()
    {
        m_points.clear();
        emit pointsChanged();
    }

signals:
    void pointsChanged();

private:
    QList<QPointF> m_points;
};

} // namespace Pelmora::Seltrane::Gameplay
