#pragma once

#include "Core/GameLogic/GameMode.h"

#include <QString>

namespace Pelmora {

// Rewards the player for sharing a result: once per game, and a limited number per day (assets/Settings/Sharing.json).
void rewardShare(GameMode mode, const QString &key);

} // namespace Pelmora
