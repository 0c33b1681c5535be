#pragma once

#include "Engine/Task.h"
#include "Shell/GameManager.h"

namespace Pelmora {

// Shows an ad before or after a level of an event game, if the game's settings ask for one, and then offers to remove
// ads. `game` is its key in the settings. Returns whether an ad was shown.
Task<bool> showLevelInterstitial(QString game, LevelInterstitialLocation place, QString placement);

} // namespace Pelmora
