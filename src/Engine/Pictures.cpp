/*
 * Before Qt 6.5, sends the SVG resources that QML shows through an image provider. The interceptor
 * rewrites their URLs, the engine then asks the provider, and the provider takes the picture from
 * recentPicture() or draws it. From Qt 6.5 on, providePictures() does nothing.
 */
#include "Engine/Pictures.h"

#include <QtGlobal>

#if QT_VERSION >= QT_VERSION_CHECK(6, 5, 0) // later versions don't have the problem described in Pictures.h

void Engine::providePictures(QQmlEngine *) {}

#else

#include "Engine/RecentPictures.h"

#include <QImageReader>
#include <QQmlAbstractUrlInterceptor>
#include <QQmlEngine>
// QQuickImageProviderWithOptions, the only kind of provider that gets an Image's fillMode
#include <QtQuick/private/qquickpixmapcache_p.h>

#include <algorithm>
#include <span>

namespace Engine {

namespace {

const QString ProviderName = QStringLiteral("resource");

// Works only for 32-bit pixels, which leave no padding at the end of a row; the caller checks the
// format first.
bool isOpaque(const QImage &image)
{
    const std::span pixels(reinterpret_cast<const QRgb *>(image.constBits()), image.sizeInBytes() / sizeof(QRgb));
    return std::ranges::all_of(pixels, [](QRgb pixel) { return qAlpha(pixel) == 255; });
}

class Pictures : public QQuickImageProviderWithOptions
{
public:
    Pictures() : QQuickImageProviderWithOptions(Image) {}

    using QQuickImageProviderWithOptions::requestImage;
    QImage requestImage(const QString &path, QSize *size, const QSize &requestedSize,
                        const QQuickImageProviderOptions &options) override
    {
        // The fill mode goes into loadSize() and can change the size drawn, so it is part of the
        // name in the cache.
        const QString fill = options.preserveAspectRatioCrop()  ? QStringLiteral(" cropped")
                             : options.preserveAspectRatioFit() ? QStringLiteral(" whole")
                                                                : QString();
        const Picture picture = recentPicture(path + fill, requestedSize, [&]() -> Picture {
            QImageReader reader(QStringLiteral(":/") + path, "svg");
            const QSize fullSize = reader.size();
            // Set before read(), so that the drawing is rendered at this size instead of being
            // scaled afterwards.
            reader.setScaledSize(loadSize(fullSize, requestedSize, reader.format(), options));
            QImage image = reader.read();
            // Without an alpha channel, the scene graph doesn't draw what is behind the picture.
            if (image.format() == QImage::Format_ARGB32_Premultiplied && isOpaque(image))
                image.reinterpretAsFormat(QImage::Format_RGB32);
            return {image, fullSize};
        });
        *size = picture.fullSize;
        return picture.image;
    }
};

class ToProvider : public QQmlAbstractUrlInterceptor
{
    QUrl intercept(const QUrl &url, DataType type) override
    {
        if (type != UrlString || url.scheme() != u"qrc" || !url.path().endsWith(u".svg"))
            return url;
        // The path stays as it is: /assets/a.svg reaches the provider as assets/a.svg, to which it
        // adds the resource prefix again.
        QUrl provided = url;
        provided.setScheme(QStringLiteral("image"));
        provided.setHost(ProviderName);
        return provided;
    }
};

} // namespace

void providePictures(QQmlEngine *engine)
{
    // The engine takes ownership of the provider but not of the interceptor.
    static ToProvider toProvider;
    engine->addImageProvider(ProviderName, new Pictures);
    engine->addUrlInterceptor(&toProvider);
}

} // namespace Engine

#endif
