/*
 * Prepares values for display: a short text for the time left, the size class of the window and
 * the URL of a picture.
 */
#include "Core/Text/Utilities.h"

#include "Engine/Device.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"

#include <QQuickWindow>
#include <QScreen>

#include <cmath>

namespace Pelmora::Utilities {

QString GetRemainingDurationText(TimeSpan span)
{
    const auto format = [](int first, const char *firstUnit, int second, const char *secondUnit) {
        return QStringLiteral("%1%2:%3%4")
            .arg(first)
            .arg(QLatin1String(firstUnit))
            .arg(second)
            .arg(QLatin1String(secondUnit));
    };
    // The first unit above 0 decides the format, and the next smaller one follows even if it is 0:
    // 1 day and 30 minutes give "1D:0H".
    if (span.days() > 0)
        return format(span.days(), "D", span.hours(), "H");
    if (span.hours() > 0)
        return format(span.hours(), "H", span.minutes(), "M");
    if (span.minutes() > 0)
        return format(span.minutes(), "M", span.seconds(), "S");
    // Less than a full second also gives an empty text.
    return span.seconds() > 0 ? QStringLiteral("%1S").arg(span.seconds()) : QString();
}

QString GetRemainingDurationText(const DateTime &end)
{
    return GetRemainingDurationText(end - utcNow());
}

bool IsTablet()
{
    constexpr double SmallestTablet = 7; // inches
    if (!Stage::exists())
        return false;
    const QQuickWindow *window = Stage::instance().window();
    const double pixelsPerInch = window->screen() ? window->screen()->physicalDotsPerInch() : 0;
    // 1200 by 1600 pixels have a diagonal of 2000, which is 10 inches at 200 pixels per inch. An
    // unknown density is 0 here and gives false before the division.
    return pixelsPerInch > 0 && std::hypot(window->width(), window->height()) / pixelsPerInch >= SmallestTablet;
}

QString GetResourceSprite(const QString &id)
{
    return assetUrl(QStringLiteral("Icons/GameResources/") + id);
}

} // namespace Pelmora::Utilities
