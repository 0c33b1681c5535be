#pragma once

#include "Economy/OwedBundle.h"

namespace Pelmora {

inline constexpr OwedBundle TutorialGift{"TutorialReward", Category::FTUETutorial}; // of the level just won

// For players who already know the game.
void skipTutorial(const QString &language);

} // namespace Pelmora
