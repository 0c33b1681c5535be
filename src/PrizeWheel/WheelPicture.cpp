#include "PrizeWheel/WheelPicture.h"

#include <QPainter>

namespace Pelmora::Roulette {

WheelPicture::WheelPicture(QQuickItem *parent) : QQuickPaintedItem(parent)
{
    setAntialiasing(true);
    connect(this, &WheelPicture::changed, this, [this] { update(); });
}

// Clockwise from the top.
void WheelPicture::paint(QPainter *painter)
{
    constexpr double RimShare = 0.035;
    if (m_count == 0 || m_colors.isEmpty())
        return;
    painter->setRenderHint(QPainter::Antialiasing);
    painter->setPen(Qt::NoPen);
    const QRectF disc = boundingRect().adjusted(2, 2, -2, -2);
    painter->setBrush(m_rim);
    painter->drawEllipse(disc);
    const double rim = disc.width() * RimShare;
    const QRectF face = disc.adjusted(rim, rim, -rim, -rim);
    const double angle = 360.0 / m_count;
    for (int i = 0; i < m_count; ++i) {
        QRadialGradient shade(face.center(), face.width() / 2);
        const QColor color = m_colors[i % m_colors.size()];
        shade.setColorAt(0, color.lighter(118));
        shade.setColorAt(1, color);
        painter->setBrush(shade);
        painter->drawPie(face, qRound((90 - angle * i) * 16), -qRound(angle * 16));
    }
    painter->setBrush(Qt::NoBrush);
    painter->setPen(QPen(QColor(255, 255, 255, 90), disc.width() * 0.008));
    for (int i = 0; i < m_count; ++i) {
        const QLineF edge = QLineF::fromPolar(face.width() / 2, 90 - angle * i);
        painter->drawLine(edge.translated(face.center()));
    }
}

} // namespace Pelmora::Roulette
