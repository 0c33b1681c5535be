#pragma once

#include "Economy/OwedBundle.h"

namespace Pelmora {

inline constexpr OwedBundle TutorialGift{"TutorialReward", Category::FTUETutorial}; // of the level just won

// For somebody who knows the game by now. Whoever has begun the tutorial is owed the gifts that are left in it.
void skipTutorial(const QString &language);

} // namespace Pelmora
