/*
 * Turns an id into a picture: the part after the last slash is the colour, the part before it the
 * path of an SVG file. The colour is written into the SVG source before it is parsed, and each
 * request reads and draws the file anew.
 */
#include "IconImages.h"

#include <QColor>
#include <QFile>
#include <QPainter>
#include <QSvgRenderer>

namespace {

constexpr int DefaultPixels = 96;

/// A colour as QML writes it without its '#': rrggbb or aarrggbb.
QColor readColor(const QString& digits)
{
    const QColor color(QLatin1Char('#') + digits);
    return color.isValid() ? color : QColor(Qt::black);
}

} // namespace

IconImages::IconImages(QString folder)
    : QQuickImageProvider(QQuickImageProvider::Image)
    , m_folder(std::move(folder))
{
}

QImage IconImages::requestImage(const QString& id, QSize* size, const QSize& requestedSize)
{
    const qsizetype slash = id.lastIndexOf(QLatin1Char('/'));
    const QColor color = readColor(id.mid(slash + 1));

    QFile file(m_folder + id.left(slash) + QStringLiteral(".svg"));
    if (!file.open(QIODevice::ReadOnly)) {
        return {};
    }
    // name() leaves out alpha, so ff2e2140 is written into the SVG as #2e2140.
    QSvgRenderer renderer(file.readAll().replace("currentColor", color.name().toLatin1()));

    const int width = requestedSize.width() > 0 ? requestedSize.width() : DefaultPixels;
    // A request with only a width, such as 48, gives a 48 × 48 image.
    const int height = requestedSize.height() > 0 ? requestedSize.height() : width;
    QImage image(width, height, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    renderer.setAspectRatioMode(Qt::KeepAspectRatio);
    renderer.render(&painter);

    if (size) {
        *size = image.size();
    }
    return image;
}
