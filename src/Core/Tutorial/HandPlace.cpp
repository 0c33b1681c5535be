#include "Core/Tutorial/HandPlace.h"

#include "Engine/Stage.h"

#include <QColor>
#include <QQuickItem>
#include <QTransform>

#include <vector>

namespace Pelmora {

namespace {

constexpr QRectF Hand(-65, 0, 150, 175); // the picture in the QML template, relative to the fingertip
constexpr double Touches = 8;            // how far the fingertip reaches into the item it points at
constexpr double WorthMoving = 0.15;     // a new place must be better by this fraction of the hand's area

double area(const QRectF &rect)
{
    return rect.isEmpty() ? 0 : rect.width() * rect.height();
}

bool isGround(const QQuickItem *item)
{
    return item->inherits("QQuickRectangle") && item->property("color").value<QColor>().alpha() == 255;
}

bool tellsSomething(const QQuickItem *item)
{
    constexpr double LargestIcon = 300; // larger pictures are backdrops
    return item->inherits("QQuickText") ? !item->property("text").toString().isEmpty()
                                        : item->inherits("QQuickImage") && item->width() <= LargestIcon;
}

// Collects the areas of visible texts and icons, except the hand and anything covered by other items.
void collect(QQuickItem *item, const QQuickItem *canvas, const QQuickItem *hand, std::vector<QRectF> &found)
{
    if (item == hand || !item->isVisible() || item->opacity() == 0)
        return;
    const QRectF place = item->mapRectToItem(canvas, item->boundingRect());
    if (isGround(item))
        std::erase_if(found, [&](const QRectF &below) { return place.contains(below); });
    else if (tellsSomething(item))
        found.push_back(place);
    for (QQuickItem *child : item->childItems())
        collect(child, canvas, hand, found);
}

} // namespace

HandPlace PlaceBeside(const QQuickItem *aim, const QQuickItem *hand, const HandPlace &now)
{
    const QQuickItem *canvas = Stage::instance().layer(Stage::Layer::Scenes);
    std::vector<QRectF> telling;
    for (const Stage::Layer layer : {Stage::Layer::Scenes, Stage::Layer::Popups})
        collect(Stage::instance().layer(layer), canvas, hand, telling);

    QList<double> alongEdge{0.5, 0.75, 0.25, 1.0, 0.0};
    const auto *roundPart = aim->property("aim").value<QQuickItem *>();
    if (roundPart)
        aim = roundPart;
    const QRectF target = aim->mapRectToItem(canvas, aim->boundingRect());
    if (roundPart || target.width() < 2 * Hand.width())
        // The corners of a round part are empty, and those of a narrow item too close to its neighbour.
        alongEdge.resize(3);
    const QRectF edge = target.adjusted(Touches, Touches, -Touches, -Touches);
    HandPlace best;
    double least = std::numeric_limits<double>::max();
    for (const double along : std::as_const(alongEdge)) {
        const double x = edge.left() + along * edge.width();
        const double y = edge.top() + along * edge.height();
        for (const HandPlace &place : {HandPlace{{x, edge.bottom()}, 0}, HandPlace{{x, edge.top()}, 180},
                                       HandPlace{{edge.right(), y}, -90}, HandPlace{{edge.left(), y}, 90}}) {
            const QRectF shape = QTransform().rotate(place.angle).mapRect(Hand).translated(place.tip);
            double covered = area(shape) - area(shape & canvas->boundingRect()); // the part outside the screen
            for (const QRectF &each : telling)
                covered += area(shape & each);
            if (place == now)
                covered -= WorthMoving * area(shape);
            if (covered < least) {
                least = covered;
                best = place;
            }
        }
    }
    return best;
}

} // namespace Pelmora
