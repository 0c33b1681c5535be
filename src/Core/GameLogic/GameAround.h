#pragma once

#include "Core/GameLogic/BaseGameController.h"

namespace Pelmora {

// The game in whose scene an item lies, or null.
inline BaseGameController *gameAround(const QQuickItem *item)
{
    QQuickItem *parent = item->parentItem();
    while (parent && !qobject_cast<BaseGameController *>(parent))
        parent = parent->parentItem();
    return qobject_cast<BaseGameController *>(parent);
}

} // namespace Pelmora
