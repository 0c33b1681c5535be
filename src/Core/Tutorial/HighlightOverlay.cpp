/*
 * Dims the screen around highlighted items, with one current overlay at a time. highlight() stores
 * the elements and starts the animations; frame() then measures the elements anew and hands their
 * holes to the veil, which uses the same list to paint and to decide which presses it takes. A
 * highlight ends through ForceDisableHighlight(), and destroyed() stops the tweens and resets the
 * scales.
 */
#include "Core/Tutorial/HighlightOverlay.h"

#include "Engine/Stage.h"

#include <QPainter>
#include <QPainterPath>

namespace Pelmora {

namespace {

constexpr double PulseSeconds = 0.6;
constexpr double PulseScale = 1.08;
constexpr double Margin = 18;
constexpr double Corner = 40;

// The hole around a round button is also round.
double cornerOf(const QRectF &place, bool isRound)
{
    // Half of the shorter side is the largest radius that fits: a hole of 60 by 200 gets 30
    // instead of 40, and a round one of 200 by 200 gets 100.
    const double widest = std::min(place.width(), place.height()) / 2;
    return isRound ? widest : std::min(Corner, widest);
}

QPointer<HighlightOverlay> &current()
{
    // A QPointer, so that it becomes null if the overlay is deleted in some other way.
    static QPointer<HighlightOverlay> overlay;
    return overlay;
}

} // namespace

HighlightVeil::HighlightVeil(QQuickItem *parent) : QQuickPaintedItem(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton);
    setAntialiasing(true);
}

void HighlightVeil::setHoles(const std::vector<Hole> &holes)
{
    if (holes == m_holes)
        return;
    m_holes = holes;
    update();
}

void HighlightVeil::setGlow(double glow)
{
    m_glow = glow;
    update();
}

void HighlightVeil::paint(QPainter *painter)
{
    QPainterPath ground;
    ground.addRect(boundingRect());
    for (const Hole &hole : m_holes) {
        QPainterPath cut;
        const double corner = cornerOf(hole.place, hole.isRound);
        cut.addRoundedRect(hole.place, corner, corner);
        // Cut one by one, so that overlapping holes stay open. As shapes of one path with the
        // default odd-even fill, their common area would be dark again.
        ground = ground.subtracted(cut);
    }
    painter->fillPath(ground, m_color);
    for (const Hole &hole : m_holes) {
        if (!hole.glows)
            continue;
        QColor glow = m_glowColor;
        // The outline doesn't fade out completely: its alpha is 0.35 at glow 0, 0.675 at 0.5 and 1
        // at 1.
        glow.setAlphaF(float(0.35 + 0.65 * m_glow));
        painter->setPen(QPen(glow, 8));
        painter->setBrush(Qt::NoBrush);
        const double corner = cornerOf(hole.place, hole.isRound);
        painter->drawRoundedRect(hole.place, corner, corner);
    }
}

bool HighlightVeil::contains(const QPointF &point) const
{
    // Qt Quick asks this when it looks for the item under a press, and false lets the press go to
    // what lies below. The full rectangle of a hole counts, including its margin and the dark
    // corners outside the rounding.
    return m_isSolid && QQuickPaintedItem::contains(point) &&
           std::none_of(m_holes.begin(), m_holes.end(),
                        [&](const Hole &hole) { return hole.tappable && hole.place.contains(point); });
}

void HighlightOverlay::highlight(const QList<HighlightObject> &elements, bool isTapToContinue, const QString &message)
{
    m_elements = elements;
    m_message = message;
    emit messageChanged();
    if (!isTapToContinue) {
        // The veil takes no presses in this mode. The watcher only notices them and ends the
        // highlight, while the press goes on to the item below.
        m_veil->letPressesThrough();
        m_pressWatcher =
            std::make_unique<PressWatcher>(this, [](QPointF) { HighlightManager::ForceDisableHighlight(); });
    }
    for (const HighlightObject &element : elements) {
        if (!element.animate || !element.go)
            continue;
        m_pulses.push_back(scaleTo(element.go, PulseScale, PulseSeconds).ease(Ease::InOutSine));
        m_pulses.back().loops(Tween::Forever, Tween::Loop::BackAndForth);
    }
    m_pulses.push_back(tweenValue(m_veil, 0, 1, PulseSeconds, [veil = m_veil](double glow) {
                           veil->setGlow(glow);
                       }).loops(Tween::Forever, Tween::Loop::BackAndForth));
    // Cuts the holes at once instead of waiting for the next frame.
    frame(0);
    setFrames(true);
}

void HighlightOverlay::frame(double)
{
    std::vector<HighlightVeil::Hole> holes;
    for (const HighlightObject &element : std::as_const(m_elements)) {
        if (!element.go || !element.go->isVisible())
            continue;
        // Includes the element's current scale, so the hole follows the pulse as well as any
        // movement. An element of 100 by 50 at (200, 300) gets a hole of 136 by 86 at (182, 282).
        const QRectF place = element.go->mapRectToItem(m_veil, element.go->boundingRect());
        holes.push_back({place.adjusted(-Margin, -Margin, Margin, Margin), element.animateColor,
                         !element.disableButtons, element.isRound});
    }
    m_veil->setHoles(holes);
    if (holes.empty())
        HighlightManager::ForceDisableHighlight(); // don't leave the screen dark if nothing is left to highlight
}

void HighlightOverlay::destroyed()
{
    // The pulses loop forever, so they must stop before the scales are reset, or they could change
    // them again.
    for (const Tween &pulse : m_pulses)
        pulse.kill();
    for (const HighlightObject &element : std::as_const(m_elements)) {
        // The pulse may have stopped anywhere between 1 and 1.08. Scale 1 is taken as the normal
        // size of an element that pulses.
        if (element.go && element.animate)
            element.go->setScale(1);
    }
    View::destroyed();
}

namespace HighlightManager {

void HighlightElements(const QList<HighlightObject> &elements, bool enableTapToContinue, const QString &continueMessage)
{
    ForceDisableHighlight();
    // Stored before highlight() runs, because its first frame ends the highlight if no element is
    // visible, and ForceDisableHighlight() finds the overlay only through current().
    current() = createView<HighlightOverlay>("Core/HighlightOverlay", Stage::instance().layer(Stage::Layer::Popups));
    if (current())
        current()->highlight(elements, enableTapToContinue, continueMessage);
}

void ForceDisableHighlight()
{
    // Cleared before the overlay is destroyed, so a repeated call finds null and does nothing.
    if (HighlightOverlay *overlay = std::exchange(current(), {}))
        overlay->destroy();
}

} // namespace HighlightManager

} // namespace Pelmora
