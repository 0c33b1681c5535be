#pragma once

#include "Tutorial/TutorialConfig.h"

namespace Pelmora {

// The gift of a level is owed from the moment when the level is won, and given when the results have shown it: a game
// that is closed in between gives it later.
namespace TutorialRewards {

void owe(const FTUETutorialReward &reward);
enum class Show { InBoxes, Flying };
void give(
    Show show, const std::function<void()> &finished = [] {}); // at once when nothing is owed

} // namespace TutorialRewards
} // namespace Pelmora
