/*
 * Keeps the saved set of missions up to date and records the player's progress in it. After the
 * game has started, checkWeek() runs on changes of day, server time or language, and either makes
 * a new set or replaces single missions. Reports of progress go through OnDailyMissionCompleted(),
 * which saves the value and then announces the mission. The set itself is held only in the save,
 * so each method reads it from there.
 */
#include "Missions/DailyMissionsManager.h"

#include "Engine/Saves.h"
#include "Engine/SettingsFile.h"
#include "Missions/MissionClaims.h"
#include "PlayerStats/AchievementsManager.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/WorldWatch.h"

#include <algorithm>

namespace Pelmora {

namespace {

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
    startTask(this, followWeeks());
}

Task<> DailyMissionsManager::followWeeks()
{
    // The language check of the missions uses the word lengths from GameManager and lets every
    // length pass as long as there are none.
    co_await until(isStarted);
    keepUpToDate(this, Change::Day | Change::ServerTime | Change::Language, [this] { checkWeek(); });
}

void DailyMissionsManager::checkWeek()
{
    QList<DailyMission> missions = saved<PlayerStatsDataHandler>().GetActiveDailyMissions();
    // Must come before isWeekOver(), which would report a set dated too far ahead as over, and its
    // progress would be lost with it.
    MissionClaims::correctDay();
    // An empty list is filled at once. An existing set is only replaced when the day is known,
    // since a wrong phone clock could end the week early.
    if (missions.isEmpty() || (MissionClaims::isDayKnown() && MissionClaims::isWeekOver()))
        return makeMissions();
    if (!dailyMissionsData.ReplaceImpossible(missions))
        return;
    saved<PlayerStatsDataHandler>().SetActiveDailyMissions(missions);
    emit missionsReplaced();
}

void DailyMissionsManager::makeMissions()
{
    {
        // The list and its date belong together: the date decides to which week the missions
        // belong.
        const SaveAsOne together;
        saved<PlayerStatsDataHandler>().SetActiveDailyMissions(dailyMissionsData.InitializeMissions());
        saved<PlayerStatsDataHandler>().SaveMissionResetDate(MissionClaims::calendarNow());
        saved<PlayerStatsDataHandler>().SaveLastWeeklyRewardClaimTime({}); // in case it is in the future
    }
    emit missionsReplaced();
}

void DailyMissionsManager::OnDailyMissionCompleted(AchievementType achievementType, int progress)
{
    const int level = shownLevel();
    // Without missions, a player who has reached the required level gets a set now, so that this
    // report already counts.
    if (saved<PlayerStatsDataHandler>().GetActiveDailyMissions()->isEmpty()) {
        if (level < PlayerLevelToUnlockFeature)
            return;
        makeMissions();
    }
    // If two missions have the same type, only the first one counts. Normal weeks never have two.
    const auto missions = saved<PlayerStatsDataHandler>().GetActiveDailyMissions();
    const auto mission = std::find_if(missions.begin(), missions.end(), [&](const DailyMission &each) {
        return each.requiredAchievement.AchievementType == achievementType;
    });
    if (mission == missions.end() || mission->IsCompleted())
        return;
    // An index, because the list is saved again before the mission is read for the notification,
    // which needs the new progress.
    const auto place = mission - missions.begin();
    saved<PlayerStatsDataHandler>().SetActiveDailyMissionProgress(achievementType, progress);
    // On level 1, progress is saved without a notification.
    if (level > 1)
        EnableProgressNotification(missions->value(place));
}

QString DailyMissionsManager::GetMissionName(const DailyMission &mission) const
{
    return AchievementsManager::GetAchievementTranslation(mission.requiredAchievement);
}

bool DailyMissionsManager::CanEnableTutorial() const
{
    const QList<DailyMission> missions = saved<PlayerStatsDataHandler>().GetActiveDailyMissions();
    const auto isCompleted = [](const DailyMission &mission) { return mission.IsCompleted(); };
    const auto isClaimed = [](const DailyMission &mission) { return mission.IsClaimed; };
    // A count of 1 means that the first set is still in use. After the first claim this turns
    // false, which also ends the pointing hand in MissionsGuide.
    return shownLevel() > 1 && saved<PlayerStatsDataHandler>().GetTotalGeneratedWeeklyMissions() == 1 &&
           std::any_of(missions.begin(), missions.end(), isCompleted) &&
           std::none_of(missions.begin(), missions.end(), isClaimed);
}

} // namespace Pelmora
