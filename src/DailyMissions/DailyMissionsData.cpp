/*
 * Chooses the missions of a week and looks up rewards. The first set combines the fixed
 * introductory missions with random ones; later sets are random throughout. The random choice
 * filters the configured missions by player level and open events, groups them by achievement type
 * and takes one from each group before cutting the list to the requested size.
 */
#include "DailyMissions/DailyMissionsData.h"

#include "Economy/CurrencyIds.h"
#include "Engine/Device.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/RemoteConfigManager.h"

#include <algorithm>

namespace Pelmora {

namespace {

// A missing lock check counts as locked, since calling an empty std::function would throw.
bool isOpen(bool switchedOn, const std::function<bool()> &isLocked)
{
    return switchedOn && isLocked && !isLocked();
}

} // namespace

QList<DailyMission> DailyMissionsData::InitializeMissions() const
{
    constexpr int MissionsInWeek = 10;
    auto &saved = *SaveDataManager::Instance()->PlayerStatsDataHandler;
    // Has to be read before the next line updates the counter, or the first week would not be
    // recognized.
    const bool isFirstWeek = saved.GetTotalGeneratedWeeklyMissions() == 0;
    saved.SaveTotalGeneratedWeeklyMission(1);
    return isFirstWeek ? GenerateFTUEMissions() : GenerateRandomMission(MissionsInWeek);
}

QList<DailyMission> DailyMissionsData::GenerateFTUEMissions() const
{
    constexpr int RandomMissionsInFirstWeek = 6;
    QList<DailyMission> missions;
    for (const DailyMission &mission : dailyMissions) {
        if (mission.DailyMissionType == DailyMissionType::FTUE)
            missions.append(mission);
    }
    // Four fixed missions, for example, make a first week of up to ten. The random part knows
    // nothing of the fixed ones, so an achievement type can occur in both.
    return missions + GenerateRandomMission(RandomMissionsInFirstWeek);
}

QList<DailyMission> DailyMissionsData::GenerateRandomMission(int missionCount) const
{
    const int level = PlayerStatsManager::Instance()->GetActiveLevelData().Level;
    const bool hasTrellune = isOpen(RemoteConfigManager::TrelluneEnabled(), EventGameLocks::IsTrelluneLocked);
    const bool hasSeltrane = isOpen(RemoteConfigManager::SeltraneIsEnabled(), EventGameLocks::IsSeltraneLocked);

    // Grouping by achievement type keeps a random selection from asking for the same kind of thing
    // twice, however many variants are configured.
    OrderedMap<AchievementType, QList<DailyMission>> kinds;
    for (const DailyMission &mission : dailyMissions) {
        if (mission.DailyMissionType == DailyMissionType::Normal && mission.MinimumLevelToUnlock <= level &&
            (hasTrellune || mission.DailyMissionCategory != DailyMissionCategory::Trellune) &&
            (hasSeltrane || mission.DailyMissionCategory != DailyMissionCategory::Seltrane))
            kinds[mission.requiredAchievement.AchievementType].append(mission);
    }

    QList<DailyMission> missions;
    // A group comes into being with its first mission, so there is always one to pick from.
    for (const auto &[kind, ofKind] : std::as_const(kinds))
        missions.append(ofKind[randomInt(0, int(ofKind.size()))]);
    // Shuffled before the cut; otherwise the map's order would decide which kinds are left out.
    std::shuffle(missions.begin(), missions.end(), device().random);
    // With 8 kinds and 10 missions requested, all 8 are returned: the result can be shorter than
    // asked, and first() must not be given more than the size.
    return missions.first(std::min<qsizetype>(missionCount, missions.size()));
}

MissionRewardData DailyMissionsData::GetMissionRewardDataByType(MissionRewardType type) const
{
    for (const MissionRewardData &reward : missionRewards) {
        if (reward.MissionRewardType == type)
            return reward;
    }
    // A type that isn't configured yields a default reward rather than an error.
    return {};
}

WeeklyReward DailyMissionsData::GetWeeklyReward() const
{
    // Unlike indexing, value() returns a default reward for a position outside the list, which
    // covers an empty list.
    return weeklyRewards.value(randomInt(0, int(weeklyRewards.size())));
}

QString missionRewardCurrency(MissionRewardType type)
{
    switch (type) {
    case MissionRewardType::Gems:
        return CurrencyIds::GemsKey;
    case MissionRewardType::HintBooster:
        return CurrencyIds::HintRandomLetter;
    case MissionRewardType::BombBooster:
        return CurrencyIds::HintKeyboardKeys;
    case MissionRewardType::Keys:
        return CurrencyIds::SeltraneToken;
    case MissionRewardType::RevealRandomWordBooster:
        return CurrencyIds::SeltraneRandomWordHint;
    case MissionRewardType::RevealWordCountBooster:
        return CurrencyIds::SeltraneWordCountHint;
    case MissionRewardType::Life:
        return CurrencyIds::TrelluneToken;
    case MissionRewardType::AutoSwapBooster:
        return CurrencyIds::TrelluneAutoSwapHint;
    case MissionRewardType::UndoBooster:
        return CurrencyIds::TrelluneUndoHint;
    // Theme shards have no currency, so callers must be ready for an empty string.
    case MissionRewardType::ThemeShard:
        break;
    }
    return {};
}

} // namespace Pelmora
