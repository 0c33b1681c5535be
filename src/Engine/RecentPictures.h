#pragma once

#include <QImage>

#include <functional>

namespace Engine {

struct Picture
{
    QImage image;
    QSize fullSize; // of an Image that sets no sourceSize
};

// Returns the picture with this name and size, and calls `draw` if it isn't in the cache of recent pictures. The cache
// lets a page appear complete when the player returns to it. Thread-safe.
Picture recentPicture(const QString &name, const QSize &requestedSize, const std::function<Picture()> &draw);

} // namespace Engine
