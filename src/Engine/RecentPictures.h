#pragma once

#include <QImage>

#include <functional>

namespace Engine {

struct Picture
{
    QImage image;
    QSize fullSize; // of the file that it was drawn from
};

// Draws it, or takes it as it was when it has that name already: the last ones are kept, so that who comes back to a
// page sees it whole at once. Any thread may ask.
Picture recentPicture(const QString &name, const std::function<Picture()> &draw);

} // namespace Engine
