#include "Kit/Icons.h"

#include <QFile>
#include <QPainter>
#include <QQmlEngine>
#include <QQuickImageProvider>
#include <QSvgRenderer>

namespace Kit {

namespace {

// Draws "UI/back/2e2140": the icon with its `currentColor` replaced.
class ColoredIcons : public QQuickImageProvider
{
public:
    ColoredIcons() : QQuickImageProvider(Image) {}

    QImage requestImage(const QString &id, QSize *size, const QSize &requestedSize) override
    {
        const qsizetype slash = id.lastIndexOf('/');
        QFile file(":/assets/Icons/" + id.left(slash) + ".svg");
        if (!file.open(QIODevice::ReadOnly))
            return {};
        QSvgRenderer icon(file.readAll().replace("currentColor", "#" + id.mid(slash + 1).toLatin1()));
        icon.setAspectRatioMode(Qt::KeepAspectRatio);

        QImage image(requestedSize.isEmpty() ? icon.defaultSize() : requestedSize, QImage::Format_ARGB32_Premultiplied);
        image.fill(Qt::transparent);
        QPainter painter(&image);
        icon.render(&painter);
        *size = image.size();
        return image;
    }
};

} // namespace

Icons *Icons::create(QQmlEngine *engine, QJSEngine *)
{
    engine->addImageProvider("icon", new ColoredIcons);
    return new Icons;
}

QUrl Icons::source(const QString &name, const QColor &color) const
{
    if (name.isEmpty())
        return {};
    if (!name.startsWith("UI/"))
        return QUrl("qrc:/assets/Icons/" + name + ".svg");
    QUrl url("image://icon/");
    url.setPath("/" + name + "/" + color.name().mid(1));
    return url;
}

} // namespace Kit
