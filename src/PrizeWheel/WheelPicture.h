#pragma once

#include "Core/Core.h"

#include <QQuickPaintedItem>
#include <QtQml/qqmlregistration.h>

namespace Pelmora::Roulette {

// The disc of the wheel, painted once: a rim, and a slice for each section.
class WheelPicture : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int count MEMBER m_count NOTIFY changed)
    Q_PROPERTY(QList<QColor> colors MEMBER m_colors NOTIFY changed)
    Q_PROPERTY(QColor rim MEMBER m_rim NOTIFY changed)

public:
    explicit WheelPicture(QQuickItem *parent = nullptr);
    void paint(QPainter *painter) override;

signals:
    void changed();

private:
    int m_count = 0;
    QList<QColor> m_colors;
    QColor m_rim;
};

} // namespace Pelmora::Roulette
