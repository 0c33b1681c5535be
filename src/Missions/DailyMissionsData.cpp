/*
 * Chooses the missions for a week from the lists in the settings file and answers questions about
 * their rewards. A new set comes from InitializeMissions(), which takes either the prepared first
 * week or a random draw; both end in GenerateRandomMission(). The helpers at the top decide
 * whether the player can finish a mission with the current language, level and event games.
 * ReplaceImpossible() applies the language and level checks again to a set that is already in use,
 * and takes its substitutes from the same random draw.
 */
#include "Missions/DailyMissionsData.h"

#include "Core/Text/TimeUtilities.h"
#include "Daily/DailyWordMode.h"
#include "Economy/CurrencyIds.h"
#include "Engine/Device.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"

#include <algorithm>
#include <array>

namespace Pelmora {

namespace {

// Indexed by MissionRewardType.
constexpr std::array RewardCurrencies{
    CurrencyIds::GemsKey,       CurrencyIds::HintRandomLetter,       CurrencyIds::HintKeyboardKeys,
    CurrencyIds::SeltraneToken, CurrencyIds::SeltraneRandomWordHint, CurrencyIds::SeltraneWordCountHint,
    CurrencyIds::TrelluneToken, CurrencyIds::TrelluneAutoSwapHint,   CurrencyIds::TrelluneUndoHint,
};
// Keeps the table in step with the enum: each type before ThemeShard needs a currency here, in the
// same order. For types from ThemeShard on, missionRewardCurrency() returns an empty string.
static_assert(RewardCurrencies.size() == size_t(MissionRewardType::ThemeShard)); // theme pieces aren't in the wallet

// A mission that can't be done this week would make the chest unreachable.
bool suitsItsGame(const DailyMission &mission)
{
    // The functions are tested before they are called, because calling an empty std::function
    // throws. A game that hasn't set its functions yet therefore gets no missions.
    const auto suits = [&](bool switchedOn, const auto &isLocked, const EventGameLocks::HasRoom &hasRoom) {
        return switchedOn && isLocked && !isLocked() && hasRoom &&
               hasRoom(mission.requiredAchievement, TimeUtilities::GetTimeUntilNextMonday(localNow()));
    };
    using Locks = EventGameLocks;
    if (mission.DailyMissionCategory == DailyMissionCategory::Trellune)
        return suits(RemoteConfigManager::TrelluneEnabled(), Locks::IsTrelluneLocked, Locks::TrelluneHasRoom);
    if (mission.DailyMissionCategory == DailyMissionCategory::Seltrane)
        return suits(RemoteConfigManager::SeltraneIsEnabled(), Locks::IsSeltraneLocked, Locks::SeltraneHasRoom);
    return true;
}

// Whether the experience from a week of daily words, each solved with the fourth guess, is enough for the goal.
bool isInReach(const RequiredAchievement &goal)
{
    // Only level-up goals depend on experience, so other goals pass without a look at the levels.
    if (goal.AchievementType != AchievementType::LevelupXTimes)
        return true;
    constexpr int DaysInWeek = 7;
    constexpr int GuessesBefore = 3;
    constexpr int UsualLengths = 4;
    const PlayerLevelProgressData &levels = PlayerStatsManager::Instance()->playerLevelProgressData;
    const auto &player = saved<PlayerStatsDataHandler>();
    if (!RemoteConfigManager::PlayerStatsEnabled())
        return false;
    // Starts below zero because the experience the player already has counts towards the first
    // level. With 50 points and two levels that need 100 and 150, the sum is -50 + 100 + 150 =
    // 200.
    int missing = -player.GetPlayerXP();
    for (int step = 0; step < goal.Objectives.value(0); ++step) {
        // There is no level to reach after the last one, so a goal that would go past it can't be
        // met.
        if (levels.IsLastLevel(player.GetPlayerLevel() + step))
            return false;
        missing += levels.GetActiveLevelProgressData(player.GetPlayerLevel() + step).RequiredXPToComplete;
    }
    const int word = levels.GetXpRewardPerWord(GameMode::Daily) +
                     levels.GetXpRewardBonusPerRemainingTries(GameMode::Daily, GuessesBefore);
    // With 8 points for a word, a week gives 7 * 4 * 8 = 224 points, so 200 missing points are in
    // reach and 225 are not.
    return missing <= DaysInWeek * UsualLengths * word;
}

// Some languages don't have all word lengths in the daily words. Until a language is chosen, all lengths are allowed.
bool isInLanguage(AchievementType type)
{
    // A length of 0 passes in every language.
    const int length = wordLengthOf(type);
    const QList<int> lengths = GameManager::Instance() ? GameManager::Instance()->difficulties() : QList<int>();
    return length == 0 || lengths.isEmpty() || lengths.contains(length);
}

} // namespace

QList<DailyMission> DailyMissionsData::InitializeMissions() const
{
    constexpr int MissionsInWeek = 10;
    auto &player = saved<PlayerStatsDataHandler>();
    // Must be read before the next line counts the new set, or the first week would no longer be
    // recognised.
    const bool isFirstWeek = player.GetTotalGeneratedWeeklyMissions() == 0;
    player.SaveTotalGeneratedWeeklyMission(1);
    return isFirstWeek ? GenerateFTUEMissions() : GenerateRandomMission(MissionsInWeek);
}

// The prepared missions come first and skip the checks for level and language. If a random one has
// the same type, progress goes to the prepared one, since OnDailyMissionCompleted() takes the
// first match.
QList<DailyMission> DailyMissionsData::GenerateFTUEMissions() const
{
    constexpr int RandomMissionsInFirstWeek = 6;
    QList<DailyMission> missions;
    for (const DailyMission &mission : dailyMissions) {
        if (mission.DailyMissionType == DailyMissionType::FTUE)
            missions.append(mission);
    }
    return missions + GenerateRandomMission(RandomMissionsInFirstWeek);
}

// Groups the suitable missions by type and draws one from each group, so a type with many variants
// is no more likely than a type with one. Returns fewer than missionCount if there are too few
// types.
QList<DailyMission> DailyMissionsData::GenerateRandomMission(int missionCount) const
{
    const int level = PlayerStatsManager::Instance()->GetActiveLevelData().Level;
    OrderedMap<AchievementType, QList<DailyMission>> kinds;
    for (const DailyMission &mission : dailyMissions) {
        if (mission.DailyMissionType == DailyMissionType::Normal && mission.MinimumLevelToUnlock <= level &&
            isInLanguage(mission.requiredAchievement.AchievementType) && isInReach(mission.requiredAchievement) &&
            suitsItsGame(mission))
            kinds[mission.requiredAchievement.AchievementType].append(mission);
    }

    QList<DailyMission> missions;
    for (const auto &[kind, ofKind] : std::as_const(kinds))
        missions.append(ofKind[randomInt(0, int(ofKind.size()))]);
    // Without shuffling, the cut below would favour the types that come first in the map.
    std::shuffle(missions.begin(), missions.end(), device().random);
    return missions.first(std::min<qsizetype>(missionCount, missions.size()));
}

bool DailyMissionsData::ReplaceImpossible(QList<DailyMission> &missions) const
{
    const auto kindOf = [](const DailyMission &mission) { return mission.requiredAchievement.AchievementType; };
    const auto isImpossible = [&](const DailyMission &mission) {
        // A mission with progress is kept even if it no longer fits, so that the player doesn't
        // lose what was done.
        return mission.CurrentValue == 0 && !(isInLanguage(kindOf(mission)) && isInReach(mission.requiredAchievement));
    };
    if (std::none_of(missions.begin(), missions.end(), isImpossible))
        return false;
    // Asking for as many missions as exist gives one of each suitable type.
    QList<DailyMission> others = GenerateRandomMission(int(dailyMissions.size()));
    // Types that are already in the set are dropped, including those about to be replaced, so a
    // substitute never repeats a type.
    others.removeIf([&](const DailyMission &other) {
        return std::any_of(missions.begin(), missions.end(),
                           [&](const DailyMission &mission) { return kindOf(mission) == kindOf(other); });
    });
    // Replaces in place, so the other missions keep their index. If the substitutes run out, the
    // remaining missions stay as they are.
    for (DailyMission &mission : missions) {
        if (isImpossible(mission) && !others.isEmpty())
            mission = others.takeFirst();
    }
    return true;
}

MissionRewardData DailyMissionsData::GetMissionRewardDataByType(MissionRewardType type) const
{
    for (const MissionRewardData &reward : missionRewards) {
        if (reward.MissionRewardType == type)
            return reward;
    }
    // An unknown type gives the default record, with empty title and icon.
    return {};
}

WeeklyReward DailyMissionsData::GetWeeklyReward() const
{
    // An index outside the list, as with an empty list, gives a reward without contents.
    return weeklyRewards.value(randomInt(0, int(weeklyRewards.size())));
}

QString missionRewardCurrency(MissionRewardType type)
{
    // A negative number becomes a very large one in this conversion, so the single comparison
    // below covers both ends.
    const auto place = size_t(type); // may be invalid, as it can come from a file
    return place < RewardCurrencies.size() ? QString(RewardCurrencies[place]) : QString();
}

} // namespace Pelmora
