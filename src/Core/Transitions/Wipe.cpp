/*
 * Builds the two tweens of a transition from one overlay and one band. Both begin with the same
 * preparation, which stops earlier animations on the two items and shows them, and then move the
 * band's edges as fractions of its parent's width. The items stay visible after covering, so that
 * uncovering can take over from a full band and hide them at its end.
 */
#include "Core/Transitions/Wipe.h"

#include <QQuickItem>

namespace Pelmora {

namespace {

constexpr double SweepSeconds = 0.4;
constexpr double DimSeconds = 0.2;
constexpr double DimOpacity = 0.4;

// Places the band between `left` and `right`, which are fractions of the screen's width.
void layBand(QQuickItem *band, double left, double right)
{
    // Read at each step, so the band follows a resized screen. For a parent 1080 wide, 0.25 and 1
    // give x 270 and width 810.
    const double width = band->parentItem()->width();
    band->setX(width * left);
    band->setWidth(width * (right - left));
}

void prepare(QQuickItem *overlay, QQuickItem *band, const QColor &colour)
{
    killTweens(overlay);
    killTweens(band);
    band->setProperty("color", colour);
    band->setVisible(true);
    overlay->setVisible(true);
}

} // namespace

Tween coverScreen(QQuickItem *overlay, QQuickItem *band, const QColor &colour)
{
    prepare(overlay, band, colour);
    overlay->setOpacity(0);
    layBand(band, 0, 0);
    return together({fadeTo(overlay, DimOpacity, DimSeconds),
                     tween(band, SweepSeconds, [=](double share) { layBand(band, 0, share); }).ease(Ease::InQuad)});
}

Tween uncoverScreen(QQuickItem *overlay, QQuickItem *band, const QColor &colour)
{
    prepare(overlay, band, colour);
    layBand(band, 0, 1);
    // The right edge stays at 1 and only the left one moves, so the band shrinks to the right.
    const Tween sweep = tween(band, SweepSeconds, [=](double share) { layBand(band, share, 1); }).ease(Ease::OutQuad);
    return inTurn({sweep, call(band, [=] {
                       band->setVisible(false);
                       overlay->setVisible(false);
                   })});
}

} // namespace Pelmora
