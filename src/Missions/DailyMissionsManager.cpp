#include "Missions/DailyMissionsManager.h"

#include "Core/Text/TimeUtilities.h"
#include "Engine/Saves.h"
#include "Engine/SettingsFile.h"
#include "PlayerStats/AchievementsManager.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

#include <algorithm>

namespace Pelmora {

namespace {

PlayerStatsDataHandler &saved()
{
    return *SaveDataManager::Instance()->PlayerStatsDataHandler;
}

int shownLevel()
{
    return PlayerStatsManager::Instance()->GetActiveLevelData().Level;
}

bool isStarted()
{
    return GameManager::Instance() && GameManager::Instance()->IsInitialized;
}

} // namespace

DailyMissionsManager::DailyMissionsManager(QObject *parent)
    : QObject(parent), dailyMissionsData(readSettingsFile<DailyMissionsData>(QStringLiteral("Missions.json")))
{
    startTask(this, checkWeek());
}

// Only here: a week that begins while the game runs is noticed at its next start.
Task<> DailyMissionsManager::checkWeek()
{
    co_await until(isStarted);
    const bool hasMissions = !saved().GetActiveDailyMissions()->isEmpty();
    if (!hasMissions || !TimeUtilities::AreDatesInSameWeek(saved().GetLastMissionResetDate(), localNow()))
        makeMissions();
}

void DailyMissionsManager::makeMissions()
{
    const SaveAsOne together;
    saved().SetActiveDailyMissions(dailyMissionsData.InitializeMissions());
    saved().SaveMissionResetDate(localNow());
}

void DailyMissionsManager::Report(AchievementType achievementType, int progress)
{
    if (DailyMissionsManager *missions = Instance())
        missions->OnDailyMissionCompleted(achievementType, progress);
}

void DailyMissionsManager::OnDailyMissionCompleted(AchievementType achievementType, int progress)
{
    const int level = shownLevel();
    if (saved().GetActiveDailyMissions()->isEmpty()) {
        if (level < PlayerLevelToUnlockFeature)
            return;
        makeMissions();
    }
    // Of two missions of one kind the first counts, and then neither.
    const auto missions = saved().GetActiveDailyMissions();
    const auto mission = std::find_if(missions.begin(), missions.end(), [&](const DailyMission &each) {
        return each.requiredAchievement.AchievementType == achievementType;
    });
    if (mission == missions.end() || mission->IsCompleted())
        return;
    const auto place = mission - missions.begin();
    saved().SetActiveDailyMissionProgress(achievementType, progress);
    if (level > 1)
        EnableProgressNotification(missions->value(place));
}

QString DailyMissionsManager::GetMissionName(const DailyMission &mission) const
{
    return AchievementsManager::GetAchievementTranslation(mission.requiredAchievement);
}

bool DailyMissionsManager::CanEnableTutorial() const
{
    const QList<DailyMission> missions = saved().GetActiveDailyMissions();
    const auto isCompleted = [](const DailyMission &mission) { return mission.IsCompleted(); };
    const auto isClaimed = [](const DailyMission &mission) { return mission.IsClaimed; };
    return shownLevel() > 1 && saved().GetTotalGeneratedWeeklyMissions() == 1 &&
           std::any_of(missions.begin(), missions.end(), isCompleted) &&
           std::none_of(missions.begin(), missions.end(), isClaimed);
}

} // namespace Pelmora
