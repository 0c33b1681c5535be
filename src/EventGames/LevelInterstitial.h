#pragma once

#include "Engine/Task.h"
#include "Shell/GameManager.h"

namespace Pelmora {

// The ad before or after a level of an event game, where the game's settings ask for one; who saw it is offered the
// removal of ads. `game` is its key in the settings. The answer says whether an ad was shown.
Task<bool> showLevelInterstitial(QString game, LevelInterstitialLocation place, QString placement);

} // namespace Pelmora
