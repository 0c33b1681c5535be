#pragma once

#include "Economy/PelGachaBox.h"
#include "LiveEvents/PelEvent.h"
#include "SaveData/Records/Reward.h"
#include "SaveData/Records/Swap.h"

#include <optional>

// The remote settings of the crossword event.
namespace Pelmora::Trellune {

// `max` is exclusive, unless both are equal.
struct Range
{
    int min = 0;
    int max = 0;
    FIELDS(min, max)
};

struct LevelConfig
{
    int level = 0; // the first level that uses it, counted from 0
    Range wordsCount;
    Range jumblePercentage;    // percentage of the letters
    Range extraSwapPercentage; // on top of the minimum to solve the puzzle
    FIELDS(level, wordsCount, jumblePercentage, extraSwapPercentage)
};

struct LivesConfig
{
    int livesSoftCap = 0; // lives at the start, and the most that regenerate
    int startingLives = 0;
    int secondsToRecharge = 0; // per life; 0: lives don't regenerate
    int rechargeLivesAmount = 0;
    int dailyRVAdsPurchases = 0;
    PelResource fullPackCost; // a pack has as many lives as the soft cap
    FIELDS(livesSoftCap, startingLives, secondsToRecharge, rechargeLivesAmount, dailyRVAdsPurchases, fullPackCost)
};

// A tier of the reward track.
struct RewardConfig
{
    int points = 0;
    QString iconName;
    QList<PelWeightedBundle> rewards; // one of them is chosen at random
    FIELDS(points, iconName, rewards)

    int neededPoints() const { return std::max(points, 1); }
};

struct TowerReward
{
    QString iconName;
    QList<PelResource> reward;
    FIELDS(iconName, reward)
};

struct LeaderboardConfig
{
    int bucketSize = 0;                 // number of rows shown
    QList<Leaderboard::Reward> rewards; // best rank first
    FIELDS(bucketSize, rewards)
};

struct TrelluneConfig
{
    PelEventConfig eventConfig{.id = -1}; // an id of -1 if the settings have none
    QString towerId;
    QString characterId;
    int floorCount = 0;
    int levelsPerFloor = 0;
    QList<LevelConfig> levelsConfig;
    std::optional<LivesConfig> livesConfig;
    QList<RewardConfig> rewardsConfig;
    std::optional<TowerReward> towerReward;
    std::optional<LeaderboardConfig> leaderboardConfig;
    std::optional<int> levelsOf; // the event whose levels this one repeats
    FIELDS(eventConfig, towerId, characterId, floorCount, levelsPerFloor, levelsConfig, livesConfig, rewardsConfig,
           towerReward, leaderboardConfig, levelsOf)

    bool isComplete() const;
    LevelConfig levelConfig(int zeroBasedLevel) const; // the last one that starts at or before this level
    int levelCount() const { return floorCount * levelsPerFloor; }
    static TrelluneConfig GetTestConfig();
};

// The player's progress on the reward track.
struct RewardsData
{
    int currentProgress = 0; // points in the current tier
    int currentTier = 0;
    int addedPoints = 0; // won, but not added to the track yet
    QList<RewardConfig> configs;

    RewardConfig GetCurrentConfig() const; // the last tier repeats
    void AddToProgress(int amount);
    bool isTierFull() const { return !configs.isEmpty() && currentProgress >= GetCurrentConfig().neededPoints(); }
    void beginNextTier();
    QList<RewardConfig> CountAll(); // adds all won points to the track; returns the tiers that they filled
};

// --- Tutorial ---

enum class WordOrientation { Horizontal, Vertical };

struct CustomWord
{
    int positionX = 0;
    int positionY = 0;
    WordOrientation orientation = WordOrientation::Horizontal;
    QString word;
    FIELDS(positionX, positionY, orientation, word)
};

struct TutorialSwap
{
    Position firstNodePos;
    Position secondNodePos;
    FIELDS(firstNodePos, secondNodePos)
};

struct TutorialConfig
{
    QString language; // its name
    int totalSwaps = 0;
    QList<CustomWord> crossWords;
    std::optional<TutorialSwap> firstSwap;
    std::optional<TutorialSwap> secondSwap;
    FIELDS(language, totalSwaps, crossWords, firstSwap, secondSwap)
};

// Adds the built-in tutorials for languages that have none. Returns invalid JSON unchanged.
QString completedTutorials(const QString &json, const QStringList &languageNames);
// Checks that every language of the game has one valid tutorial. Logs errors.
bool IsTutorialsConfigValid(const QString &json);
std::optional<TutorialConfig> tutorialFor(const QString &json, const QString &languageName);

} // namespace Pelmora::Trellune
