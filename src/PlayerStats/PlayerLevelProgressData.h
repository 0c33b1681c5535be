/*
 * Defines the records of the level settings and the queries on them. PlayerLevelProgressData holds
 * all lists; its entries refer to rewards, features and game modes by enum value, which is the key
 * for the lookups. FIELDS names the members of each record that belong to the settings.
 */
#pragma once

#include "Core/Core.h"
#include "Core/GameLogic/GameMode.h"
#include "Engine/Record.h"

#include <QList>
#include <QString>

#include <optional>

namespace Pelmora {

// Q_ENUM needs a class with a meta-object, hence this holder. It makes the enum names available at
// run time: UnlockButtonByLevel turns a feature name from QML into a value this way.
class PlayerLevelTerms
{
    Q_GADGET

public:
    enum class LockedFeatureType {
        DailyWord,
        Endless,
        WordRun,
        Tournament,
        Challenge,
        Seltrane,
        Trellune,
        DailyMissions
    };
    Q_ENUM(LockedFeatureType)
    enum class LevelCompleteRewardType { HardCurrency, BombHint, BoosterHint, Shard, Badge };
    Q_ENUM(LevelCompleteRewardType)
};
using LockedFeatureType = PlayerLevelTerms::LockedFeatureType;
using LevelCompleteRewardType = PlayerLevelTerms::LevelCompleteRewardType;

struct LockedFeature
{
    // The namespace is needed because the member has the same name as its type.
    Pelmora::LockedFeatureType LockedFeatureType = Pelmora::LockedFeatureType::DailyWord;
    // Compared with LevelProgressData::Level, not with the saved level, which is a list position.
    int TargetLevelToUnlock = 0;
    FIELDS(LockedFeatureType, TargetLevelToUnlock)
};

struct XpRewardPerGameMode
{
    Pelmora::GameMode GameMode = Pelmora::GameMode::Undefined;
    int XpRewardPerWord = 0;
    QList<int> XpRewardBonusPerRemainingTries; // by number of wrong guesses before the right one
    FIELDS(GameMode, XpRewardPerWord, XpRewardBonusPerRemainingTries)
};

struct LevelRewardSpriteData
{
    LevelCompleteRewardType RewardType = LevelCompleteRewardType::HardCurrency;
    QString RewardSprite; // icon name
    FIELDS(RewardType, RewardSprite)
};

struct LevelCompleteReward
{
    LevelCompleteRewardType RewardType = LevelCompleteRewardType::HardCurrency;
    int Amount = 0;
    FIELDS(RewardType, Amount)
    bool operator==(const LevelCompleteReward &) const = default;
};

struct LevelProgressData
{
    // Also the key under which the rewards are remembered as handed out, so it has to be unique
    // and stay the same between releases.
    int Level = 0; // as shown to the player
    // Counted from the start of this level, not in total: a level-up subtracts it from the saved
    // experience.
    int RequiredXPToComplete = 0;
    QList<LevelCompleteReward> LevelCompleteRewards;
    FIELDS(Level, RequiredXPToComplete, LevelCompleteRewards)
};

// Levels and their rewards, from assets/Settings/PlayerLevels.json. Entry i is for players whose saved level is i.
// Players beyond the last entry use the last one.
struct PlayerLevelProgressData
{
    QList<GameMode> gameModesToGetXP;
    QList<LockedFeature> lockedFeatures;
    QList<XpRewardPerGameMode> xpRewardPerGameModes;
    QList<LevelRewardSpriteData> levelRewardSpriteData;
    QList<LevelProgressData> levelProgressData;
    FIELDS(gameModesToGetXP, lockedFeatures, xpRewardPerGameModes, levelRewardSpriteData, levelProgressData)

    LevelProgressData GetActiveLevelProgressData(int currentLevel) const;
    QList<LevelProgressData> GetAllLevelsProgressData(int length) const { return levelProgressData.mid(0, length); }
    QString GetLevelRewardTypeSprite(LevelCompleteRewardType type) const;
    int GetXpRewardPerWord(GameMode gameMode) const;
    int GetXpRewardBonusPerRemainingTries(GameMode gameMode, int remainingTries) const;
    bool CanGetXP(GameMode gameMode) const { return gameModesToGetXP.contains(gameMode); }
    std::optional<LockedFeature> GetLockedFeature(LockedFeatureType type) const;
    // With 10 entries, level 9 is the last. An empty table makes this true from level 0 on, so
    // nobody can level up without one.
    bool IsLastLevel(int level) const { return level >= levelProgressData.size() - 1; }
};

} // namespace Pelmora
