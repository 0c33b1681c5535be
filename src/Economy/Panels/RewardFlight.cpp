/*
 * Animates rewards as icons that burst out around a point and then fly to a target one after the
 * other. fly builds a sequence of tweens per icon, runs them together and waits for the whole. An
 * arriving icon is destroyed and punches the target, and the first one also calls firstArrived.
 * counterOnScreen finds a suitable target among the visible items of the window.
 */
#include "Economy/Panels/RewardFlight.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Economy/Counters/CurrencyHandler.h"
#include "Engine/Device.h"
#include "Engine/Stage.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QQuickWindow>

#include <algorithm>
#include <cmath>

namespace Pelmora {

namespace {

constexpr int MostIcons = 12;
constexpr double Duration = 1.5; // of the whole animation
constexpr double BurstSeconds = 0.3;
constexpr double FlightSeconds = 0.55;
constexpr double Radius = 75;

// Completes the previous punch first, so that the target always returns to its original size.
void punch(QQuickItem *target)
{
    // Shared by all targets, so a punch on one also completes a running punch on another.
    static Tween last;
    last.complete();
    last = punchScale(target, 0.12, 0.2);
}

QPointF middleOf(const QQuickItem *item)
{
    return {item->width() / 2, item->height() / 2};
}

QQuickItem *counterIn(QQuickItem *item, const QString &currencyId)
{
    // A hidden item rules out its whole subtree.
    if (!item->isVisible())
        return nullptr;
    // Being visible isn't enough: the counter must also be clickable, or the search goes on among
    // its children.
    if (const auto *counter = qobject_cast<CurrencyHandler *>(item);
        counter && counter->currencyId() == currencyId && IsClickable(counter))
        return counter->property("icon").value<QQuickItem *>();
    for (QQuickItem *child : item->childItems()) {
        if (QQuickItem *found = counterIn(child, currencyId))
            return found;
    }
    return nullptr;
}

} // namespace

QQuickItem *counterOnScreen(const QString &currencyId)
{
    return counterIn(Stage::instance().window()->contentItem(), currencyId);
}

Task<> fly(RewardFlight flight)
{
    // An amount of 0 still shows one icon, and 500 shows 12.
    const int count = std::clamp(flight.amount, 1, MostIcons);
    // Spreads the departures so that the last icon lands on time. With 12 icons the gap is 0.65 /
    // 11, so the last one waits 0.65 seconds and arrives after 0.3 + 0.65 + 0.55 = 1.5. A single
    // icon needs just 0.85.
    const double gap = count > 1 ? (Duration - BurstSeconds - FlightSeconds) / (count - 1) : 0;
    std::vector<Tween> flights;
    for (int i = 0; i < count && flight.layer && flight.target; ++i) {
        QQuickItem *icon = createItem(QStringLiteral("Economy/FlyingReward"), flight.layer,
                                      {{QStringLiteral("resourceId"), flight.resourceId}});
        if (!icon)
            break;
        const double angle = randomUnit() * 2 * M_PI;
        // A single icon doesn't burst aside but grows where it starts.
        const double distance = count > 1 ? Radius * (0.4 + randomUnit()) : 0;
        const QPointF start = flight.from - middleOf(icon);
        const QPointF burst = start + QPointF(std::cos(angle), std::sin(angle)) * distance;
        // Computed once at the start, so icons don't follow a target that moves later.
        const QPointF end = flight.layer->mapFromItem(flight.target, middleOf(flight.target)) - middleOf(icon);
        icon->setPosition(start);
        icon->setScale(0);
        // The target is captured as a QPointer, since it may be deleted during the flight.
        const auto arrived = [icon, target = flight.target, first = i == 0 ? flight.firstArrived : nullptr] {
            icon->setVisible(false);
            destroyItem(icon);
            if (target)
                punch(target);
            if (first)
                first();
        };
        // The different easing of x and y bends the path into a curve.
        flights.push_back(inTurn({
            together({moveTo(icon, burst, BurstSeconds).ease(Ease::OutCubic),
                      scaleTo(icon, 1, BurstSeconds).ease(Ease::OutBack)}),
            pause(i * gap),
            together({moveXTo(icon, end.x(), FlightSeconds).ease(Ease::InQuad),
                      moveYTo(icon, end.y(), FlightSeconds).ease(Ease::InCubic),
                      scaleTo(icon, 0.7, FlightSeconds).ease(Ease::InQuad)}),
            call(icon, arrived),
        }));
    }
    const Tween all = together(std::move(flights));
    co_await finished(all);
}

} // namespace Pelmora
