/*
 * Forwards mission progress to the one listener that was set last, and drops it if there is none.
 */
#include "Core/GameEvents/MissionReport.h"

namespace Pelmora {

static std::function<void(AchievementType, int)> missions;

void reportMission(AchievementType type, int progress)
{
    if (missions)
        missions(type, progress);
}

void onMissionReport(std::function<void(AchievementType, int)> listener)
{
    missions = std::move(listener);
}

} // namespace Pelmora
