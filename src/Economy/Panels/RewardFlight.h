#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"

#include <QPointF>
#include <QPointer>
#include <QQuickItem>

#include <functional>

namespace Pelmora {

// Icons of a reward that burst out at one place and fly to another, one after the other.
struct RewardFlight
{
    QString resourceId;
    int amount = 1;             // also the highest number of icons
    QPointer<QQuickItem> layer; // the parent of the icons
    QPointF from;               // in the coordinates of the layer
    QPointer<QQuickItem> target;
    std::function<void()> firstArrived;
};

Task<> fly(RewardFlight flight); // finishes when the last icon has arrived

// The icon of this currency's counter if the player can see it, otherwise null.
QQuickItem *counterOnScreen(const QString &currencyId);

// Where rewards without a counter fly to in the menu. Set by the tab bar. Null if it isn't visible.
struct RewardsHome
{
    static inline std::function<QQuickItem *()> Find = [] { return nullptr; };
};

} // namespace Pelmora
