/*
 * Keeps drawn pictures in a shared cache limited by their size in bytes, with the least recently
 * used dropped first.
 */
#include "Engine/RecentPictures.h"

#include <QCache>

#include <mutex>

namespace Engine {

Picture recentPicture(const QString &name, const QSize &requestedSize, const std::function<Picture()> &draw)
{
    const QString key = QStringLiteral("%1 %2x%3").arg(name).arg(requestedSize.width()).arg(requestedSize.height());
    constexpr qsizetype MostBytes = 16 * 1024 * 1024;
    static std::mutex mutex;
    static QCache<QString, Picture> pictures(MostBytes);
    {
        const std::lock_guard lock(mutex);
        if (const Picture *found = pictures.object(key))
            return *found;
    }
    // Drawn without the lock, so that other threads aren't held up. Two may draw the same picture;
    // the later one replaces the earlier.
    const Picture picture = draw();
    const std::lock_guard lock(mutex);
    pictures.insert(key, new Picture(picture), picture.image.sizeInBytes());
    return picture;
}

} // namespace Engine
