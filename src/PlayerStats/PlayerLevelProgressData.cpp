/*
 * Answers questions about the loaded level tables. Except for the level lookup, which goes by list
 * position, the searching getters compare one key field and turn a missing entry into an empty
 * string, 0 or nullopt.
 */
#include "PlayerStats/PlayerLevelProgressData.h"

#include <algorithm>

namespace Pelmora {

namespace {

// The result points into the list, so it must not be kept once the list changes. If a key occurs
// twice, the first entry wins.
template<typename Entry, typename Key>
const Entry *findEntry(const QList<Entry> &entries, Key Entry::*member, Key key)
{
    const auto found =
        std::find_if(entries.begin(), entries.end(), [&](const Entry &entry) { return entry.*member == key; });
    return found == entries.end() ? nullptr : &*found;
}

} // namespace

LevelProgressData PlayerLevelProgressData::GetActiveLevelProgressData(int currentLevel) const
{
    if (levelProgressData.isEmpty())
        return {};
    // With 10 entries, level 12 gives entry 9. An empty list must not get here, because std::clamp
    // needs an upper bound that is not below the lower one.
    return levelProgressData[std::clamp<qsizetype>(currentLevel, 0, levelProgressData.size() - 1)];
}

QString PlayerLevelProgressData::GetLevelRewardTypeSprite(LevelCompleteRewardType type) const
{
    const auto *entry = findEntry(levelRewardSpriteData, &LevelRewardSpriteData::RewardType, type);
    return entry ? entry->RewardSprite : QString();
}

int PlayerLevelProgressData::GetXpRewardPerWord(GameMode gameMode) const
{
    const auto *entry = findEntry(xpRewardPerGameModes, &XpRewardPerGameMode::GameMode, gameMode);
    return entry ? entry->XpRewardPerWord : 0;
}

int PlayerLevelProgressData::GetXpRewardBonusPerRemainingTries(GameMode gameMode, int remainingTries) const
{
    const auto *entry = findEntry(xpRewardPerGameModes, &XpRewardPerGameMode::GameMode, gameMode);
    // QList::value gives 0 outside the list, so more wrong guesses than the table covers earn no
    // bonus.
    return entry ? entry->XpRewardBonusPerRemainingTries.value(remainingTries) : 0;
}

std::optional<LockedFeature> PlayerLevelProgressData::GetLockedFeature(LockedFeatureType type) const
{
    const auto *entry = findEntry(lockedFeatures, &LockedFeature::LockedFeatureType, type);
    return entry ? std::optional(*entry) : std::nullopt;
}

} // namespace Pelmora
