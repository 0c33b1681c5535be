#include "Engine/RecentPictures.h"

#include <QCache>

#include <mutex>

namespace Engine {

Picture recentPicture(const QString &name, const std::function<Picture()> &draw)
{
    constexpr qsizetype MostBytes = 16 * 1024 * 1024;
    static std::mutex mutex;
    static QCache<QString, Picture> pictures(MostBytes);
    {
        const std::lock_guard lock(mutex);
        if (const Picture *found = pictures.object(name))
            return *found;
    }
    const Picture picture = draw();
    const std::lock_guard lock(mutex);
    pictures.insert(name, new Picture(picture), picture.image.sizeInBytes());
    return picture;
}

} // namespace Engine
