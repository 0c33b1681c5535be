#pragma once

#include <QImage>

#include <functional>

namespace Engine {

struct Picture
{
    QImage image;
    QSize fullSize; // of an Image that says no other
};

// Draws it, unless it has been drawn by this name and for this size: the last ones are kept, so that who comes back to
// a page sees it whole at once. Any thread may ask.
Picture recentPicture(const QString &name, const QSize &requestedSize, const std::function<Picture()> &draw);

} // namespace Engine
