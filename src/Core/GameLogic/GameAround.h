#pragma once

#include "Core/GameLogic/BaseGameController.h"

namespace Pelmora {

// Returns the game whose scene contains the item, or null.
inline BaseGameController *gameAround(const QQuickItem *item)
{
    QQuickItem *parent = item->parentItem();
    while (parent && !qobject_cast<BaseGameController *>(parent))
        parent = parent->parentItem();
    return qobject_cast<BaseGameController *>(parent);
}

} // namespace Pelmora
