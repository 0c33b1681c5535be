#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"

#include <QMatrix4x4>
#include <QQuickItem>

namespace Pelmora {

// Shifts an item down or to the right without changing its layout position, so it works with anchors and layouts.
class Slide : public QQuickTransform
{
    Q_OBJECT

public:
    explicit Slide(QQuickItem *item, Qt::Orientation way = Qt::Vertical) : QQuickTransform(item), m_way(way)
    {
        appendToItem(item);
    }

    double offset() const { return m_offset; }
    void setOffset(double offset)
    {
        m_offset = offset;
        update();
    }
    Tween to(double offset, double seconds)
    {
        const auto from = std::make_shared<double>(0);
        return tween(
            this, seconds, [=, this](double progress) { setOffset(*from + (offset - *from) * progress); },
            [=, this] { *from = m_offset; });
    }
    void applyTo(QMatrix4x4 *matrix) const override
    {
        m_way == Qt::Vertical ? matrix->translate(0, float(m_offset)) : matrix->translate(float(m_offset), 0);
    }

private:
    Qt::Orientation m_way;
    double m_offset = 0;
};

// Moves an item from outside the screen to its place. Left and right are swapped in Arabic, as in layouts.
Tween SlideIn(QQuickItem *item, Qt::Edge from, double seconds);

} // namespace Pelmora
