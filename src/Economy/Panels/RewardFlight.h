#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"

#include <QPointF>
#include <QPointer>
#include <QQuickItem>

#include <functional>

namespace Pelmora {

// Icons of a reward that burst out of one place and fly to another, one behind the other.
struct RewardFlight
{
    QString resourceId;
    int amount = 1;             // no more icons than that
    QPointer<QQuickItem> layer; // they fly in this item
    QPointF from;               // in it
    QPointer<QQuickItem> target;
    std::function<void()> firstArrived;
};

Task<> fly(RewardFlight flight); // ends when the last has arrived

// The icon of the counter that the player sees of this currency, or null.
QQuickItem *counterOnScreen(const QString &currencyId);

// Where the menu keeps what has no counter: the tab bar fills it in. Null while the player doesn't see it.
struct RewardsHome
{
    static inline std::function<QQuickItem *()> Find = [] { return nullptr; };
};

} // namespace Pelmora
