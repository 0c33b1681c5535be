/*
 * Leaves a radius as it is unless the window is drawn in software, where it goes up to a suitable
 * whole number of canvas units.
 */
#include "Kit/Corners.h"

#include "Engine/Stage.h"

#include <QQuickWindow>

#include <cmath>

namespace Kit {

double Corners::closed(double radius)
{
    if (!Engine::Stage::exists())
        return radius;
    const Engine::Stage &stage = Engine::Stage::instance();
    if (stage.window()->rendererInterface()->graphicsApi() != QSGRendererInterface::Software)
        return radius;
    return closed(radius, stage.scale() * stage.window()->effectiveDevicePixelRatio());
}

double Corners::closed(double radius, double pixels)
{
    constexpr double Rounding = 1e-6;
    const double first = std::ceil(radius - Rounding);
    // With a radius of 20 and 1.21 pixels per unit, 20 ends at 24.2 and 21 at 25.41, both less
    // than half a pixel over; 22 ends at 26.62 and is returned.
    for (double next = first; next <= first + 1 + 1 / pixels; ++next) {
        const double past = next * pixels - std::floor(next * pixels + Rounding);
        if (past < Rounding || past >= 0.5)
            return next;
    }
    return radius;
}

} // namespace Kit
