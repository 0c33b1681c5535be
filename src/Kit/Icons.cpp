/*
 * Gives QML the address of a picture and draws those that take a colour. source() puts the name
 * and colour of a "UI/" icon into an image URL; the provider splits that id again at its last
 * slash and writes the colour into the SVG. Creating the singleton also registers the provider and
 * starts following the size of the stage, if there is one.
 */
#include "Kit/Icons.h"

#include "Engine/RecentPictures.h"
#include "Engine/Stage.h"

#include <QFile>
#include <QPainter>
#include <QQmlEngine>
#include <QQuickImageProvider>
#include <QQuickWindow>
#include <QSvgRenderer>

namespace Kit {

namespace {

// Draws "UI/back/2e2140": the icon with its `currentColor` replaced by the given colour.
class ColoredIcons : public QQuickImageProvider
{
public:
    ColoredIcons() : QQuickImageProvider(Image) {}

    QImage requestImage(const QString &id, QSize *size, const QSize &requestedSize) override
    {
        const Engine::Picture picture =
            Engine::recentPicture(id, requestedSize, [&] { return draw(id, requestedSize); });
        *size = picture.fullSize;
        return picture.image;
    }

private:
    static Engine::Picture draw(const QString &id, const QSize &requestedSize)
    {
        const qsizetype slash = id.lastIndexOf('/');
        QFile file(":/assets/Icons/" + id.left(slash) + ".svg");
        if (!file.open(QIODevice::ReadOnly))
            return {};
        QSvgRenderer icon(file.readAll().replace("currentColor", "#" + id.mid(slash + 1).toLatin1()));
        icon.setAspectRatioMode(Qt::KeepAspectRatio);

        // isEmpty() is true when either side is zero or less, so a request for 48 × 0 is drawn at
        // the SVG's default size.
        QImage image(requestedSize.isEmpty() ? icon.defaultSize() : requestedSize, QImage::Format_ARGB32_Premultiplied);
        image.fill(Qt::transparent);
        QPainter painter(&image);
        icon.render(&painter);
        return {image, image.size()};
    }
};

double pixelScaleNow()
{
    if (!Engine::Stage::exists())
        return 1;
    const Engine::Stage &stage = Engine::Stage::instance();
    return stage.scale() * stage.window()->effectiveDevicePixelRatio();
}

} // namespace

Icons *Icons::create(QQmlEngine *engine, QJSEngine *)
{
    // The engine takes ownership of the provider.
    engine->addImageProvider("icon", new ColoredIcons);
    auto *icons = new Icons;
    if (Engine::Stage::exists())
        connect(&Engine::Stage::instance(), &Engine::Stage::resized, icons, [icons] {
            // Each resize cancels the wait begun by the one before, so a drag that resizes every
            // 0.05 seconds changes the scale once, 0.2 seconds after its end.
            icons->m_following.stop();
            icons->m_following = startTask(icons, icons->followWindow());
        });
    return icons;
}

Icons::Icons() : m_pixelScale(pixelScaleNow()) {}

Engine::Task<> Icons::followWindow()
{
    co_await Engine::realSeconds(0.2);
    m_pixelScale = pixelScaleNow();
    emit pixelScaleChanged();
}

QUrl Icons::source(const QString &name, const QColor &color) const
{
    if (name.isEmpty())
        return {};
    // Remote settings may name prizes that have no picture.
    if (name.startsWith("GameResources/") && !QFile::exists(":/assets/Icons/" + name + ".svg"))
        return QUrl("qrc:/assets/Icons/GameResources/GIFT_BOX_BLUE.svg");
    // The colour has no effect on these: they load straight from the resources, without the
    // provider.
    if (!name.startsWith("UI/"))
        return QUrl("qrc:/assets/Icons/" + name + ".svg");
    QUrl url("image://icon/");
    // mid(1) drops the '#', so "UI/back" in #2e2140 gets the path /UI/back/2e2140.
    url.setPath("/" + name + "/" + color.name().mid(1));
    return url;
}

} // namespace Kit
