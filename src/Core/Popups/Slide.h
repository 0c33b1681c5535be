#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"

#include <QMatrix4x4>
#include <QQuickItem>

namespace Pelmora {

// Moves an item down from where its layout has put it, so that anchored and laid-out items can be moved as well.
class Slide : public QQuickTransform
{
    Q_OBJECT

public:
    explicit Slide(QQuickItem *item) : QQuickTransform(item) { appendToItem(item); }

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
    void applyTo(QMatrix4x4 *matrix) const override { matrix->translate(0, float(m_offset)); }

private:
    double m_offset = 0;
};

} // namespace Pelmora
