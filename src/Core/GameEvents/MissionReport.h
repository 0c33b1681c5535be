#pragma once

#include "Core/GameEvents/MissionTerms.h"

#include <functional>

namespace Pelmora {

// Call this where the player does something that a mission of this type counts. It does nothing if the player has no
// such mission.
void reportMission(AchievementType type, int progress = 1);

// For the missions, which listen while the game runs.
void onMissionReport(std::function<void(AchievementType type, int progress)> listener);

} // namespace Pelmora
