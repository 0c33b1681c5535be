#include "PrizeWheel/WheelPicture.h"

#include <QPainter>
#include <QQmlEngine>
#include <QQuickImageProvider>

namespace Pelmora::Roulette {

namespace {

// Clockwise from the top.
void paint(QPainter &painter, const QRectF &disc, int count, const QList<QColor> &colors, const QColor &rimColor)
{
    constexpr double RimShare = 0.035;
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    painter.setBrush(rimColor);
    painter.drawEllipse(disc);
    const double rim = disc.width() * RimShare;
    const QRectF face = disc.adjusted(rim, rim, -rim, -rim);
    const double angle = 360.0 / count;
    for (int i = 0; i < count; ++i) {
        QRadialGradient shade(face.center(), face.width() / 2);
        const QColor color = colors[i % colors.size()];
        shade.setColorAt(0, color.lighter(118));
        shade.setColorAt(1, color);
        painter.setBrush(shade);
        painter.drawPie(face, qRound((90 - angle * i) * 16), -qRound(angle * 16));
    }
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(QColor(255, 255, 255, 90), disc.width() * 0.008));
    for (int i = 0; i < count; ++i) {
        const QLineF edge = QLineF::fromPolar(face.width() / 2, 90 - angle * i);
        painter.drawLine(edge.translated(face.center()));
    }
}

// Draws "2/ff8259cc/fff2982a/ff4a2483": the number of sections, the colours of the slices, and that of the rim.
class WheelPictures : public QQuickImageProvider
{
public:
    WheelPictures() : QQuickImageProvider(Image) {}

    QImage requestImage(const QString &id, QSize *size, const QSize &requestedSize) override
    {
        const QStringList parts = id.split(u'/');
        QList<QColor> colors;
        for (const QString &part : parts.mid(1))
            colors.append(QColor(u'#' + part));
        const int count = parts.first().toInt();
        if (count < 1 || colors.size() < 2 || requestedSize.isEmpty())
            return {};
        const QColor rim = colors.takeLast();
        QImage image(requestedSize, QImage::Format_ARGB32_Premultiplied);
        image.fill(Qt::transparent);
        QPainter painter(&image);
        paint(painter, QRectF(image.rect()).adjusted(2, 2, -2, -2), count, colors, rim);
        *size = image.size();
        return image;
    }
};

} // namespace

WheelPicture *WheelPicture::create(QQmlEngine *engine, QJSEngine *)
{
    engine->addImageProvider("wheel", new WheelPictures);
    return new WheelPicture;
}

QUrl WheelPicture::source(int count, const QList<QColor> &colors, const QColor &rim) const
{
    if (count == 0) // the panel is still being filled
        return {};
    QString path = u'/' + QString::number(count);
    for (const QColor &color : colors + QList{rim})
        path += u'/' + color.name(QColor::HexArgb).mid(1);
    QUrl url("image://wheel/");
    url.setPath(path);
    return url;
}

} // namespace Pelmora::Roulette
