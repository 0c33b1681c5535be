#pragma once

#include "Economy/OwedBundle.h"

namespace Pelmora {

inline constexpr OwedBundle TutorialGift{"TutorialReward", Category::FTUETutorial}; // of the level just won

// For players who already know the game. Those who have begun the tutorial still get its remaining gifts.
void skipTutorial(const QString &language);

} // namespace Pelmora
