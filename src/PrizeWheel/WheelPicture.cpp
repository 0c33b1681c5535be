/*
 * Paints the wheel as a picture for QML. WheelPicture::source() packs the number of sections and
 * the colours into a url, and the provider registered by create() unpacks them and paints the rim,
 * the sections and the lines between them. Both ends have to agree on the format, in which the
 * colour of the rim comes last.
 */
#include "PrizeWheel/WheelPicture.h"

#include <QPainter>
#include <QQmlEngine>
#include <QQuickImageProvider>

namespace Pelmora::Roulette {

namespace {

// Paints a golden rim with lamps between two dark edges. Returns the area inside it.
QRectF paintRim(QPainter &painter, const QRectF &disc, const QColor &edge)
{
    constexpr int Lamps = 24;
    // One percent of the diameter, so the radius is 50 units.
    const double unit = disc.width() / 100;
    const auto inset = [&disc](double by) { return disc.adjusted(by, by, -by, -by); };
    const auto drawRing = [&](double by, const QBrush &brush) {
        painter.setBrush(brush);
        painter.drawEllipse(inset(by * unit));
    };
    QLinearGradient gold(disc.topLeft(), disc.bottomLeft());
    gold.setColorAt(0, QColor(0xFF, 0xDD, 0x7A));
    gold.setColorAt(1, QColor(0xEB, 0xA2, 0x1A));
    drawRing(0, edge);
    drawRing(1, gold);
    drawRing(5, edge);
    for (int i = 0; i < Lamps; ++i) {
        // The golden ring reaches from radius 49 to 45, and 47 is its middle. The half step leaves
        // the top free, with a lamp 7.5 degrees to each side.
        const QPointF middle = QLineF::fromPolar(47 * unit, 360.0 * (i + 0.5) / Lamps).p2() + disc.center();
        painter.setBrush(QColor(0xC7, 0x7F, 0x12));
        painter.drawEllipse(middle, 1.35 * unit, 1.35 * unit);
        painter.setBrush(i % 2 ? QColor(0xFF, 0xFD, 0xF0) : QColor(0xFF, 0xF0, 0xB8));
        painter.drawEllipse(middle, 1.05 * unit, 1.05 * unit);
    }
    // More than the 5 above, so that 0.8 units of the inner dark edge stay visible.
    return inset(5.8 * unit);
}

// Paints the sections clockwise, starting at the top.
void paint(QPainter &painter, const QRectF &disc, int count, const QList<QColor> &colors, const QColor &rimColor)
{
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    const QRectF face = paintRim(painter, disc, rimColor);
    const double angle = 360.0 / count;
    for (int i = 0; i < count; ++i) {
        QRadialGradient shade(face.center(), face.width() / 2);
        const QColor color = colors[i % colors.size()];
        shade.setColorAt(0, color.lighter(118));
        shade.setColorAt(1, color);
        painter.setBrush(shade);
        // Qt counts in sixteenths of a degree, counter-clockwise from the right, so 90 is the top
        // and a negative span goes clockwise. With 8 sections, section 1 starts at 45 degrees, or
        // 720, and spans -720. RoulettePanel relies on this order for its target angle.
        painter.drawPie(face, qRound((90 - angle * i) * 16), -qRound(angle * 16));
    }
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(QColor(255, 255, 255, 90), disc.width() * 0.008));
    // Drawn after all sections, so that no section covers a line.
    for (int i = 0; i < count; ++i) {
        const QLineF edge = QLineF::fromPolar(face.width() / 2, 90 - angle * i);
        painter.drawLine(edge.translated(face.center()));
    }
}

// Draws pictures with ids like "2/ff8259cc/fff2982a/ff4a2483": the number of sections, their colours, and the colour of
// the rim.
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
        // The rim takes one colour, so at least two are needed to leave one for the sections.
        if (count < 1 || colors.size() < 2 || requestedSize.isEmpty())
            return {};
        const QColor rim = colors.takeLast();
        QImage image(requestedSize, QImage::Format_ARGB32_Premultiplied);
        // The pixels of a new QImage are undefined until they are filled.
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
    // The engine takes ownership of the provider.
    engine->addImageProvider("wheel", new WheelPictures);
    return new WheelPicture;
}

QUrl WheelPicture::source(int count, const QList<QColor> &colors, const QColor &rim) const
{
    if (count == 0) // the panel isn't set up yet
        return {};
    QString path = u'/' + QString::number(count);
    // The '#' is cut off, because it would begin the fragment of the url; requestImage() puts it
    // back.
    for (const QColor &color : colors + QList{rim})
        path += u'/' + color.name(QColor::HexArgb).mid(1);
    QUrl url("image://wheel/");
    url.setPath(path);
    return url;
}

} // namespace Pelmora::Roulette
