#pragma once

#include "Economy/OwedBundle.h"
#include "Shell/ModeRecord.h"

namespace Pelmora {

const ModeRecord &tutorialMode();
inline constexpr OwedBundle TutorialGift{"OwedTutorialReward", Category::FTUETutorial}; // of the level just won

} // namespace Pelmora
