#pragma once

#include "Core/GameLogic/GameMode.h"

#include <QString>

namespace Pelmora {

// For a shared result: each game brings it once, and so many a day (assets/Settings/Sharing.json).
void rewardShare(GameMode mode, const QString &key);

} // namespace Pelmora
