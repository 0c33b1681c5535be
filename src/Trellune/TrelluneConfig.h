#pragma once

#include "Economy/PelGachaBox.h"
#include "LiveEvents/PelEvent.h"
#include "SaveData/Records/Reward.h"
#include "SaveData/Records/Swap.h"

#include <optional>

// The crossword event as remote settings describe it.
namespace Pelmora::Trellune {

// From the lowest up to, but not including, the highest; equal ones mean just that number.
struct Range
{
    int min = 0;
    int max = 0;
    FIELDS(min, max)
};

struct LevelConfig
{
    int level = 0; // the first level, counted from 0, that it is for
    Range wordsCount;
    Range jumblePercentage;    // of the letters
    Range extraSwapPercentage; // beyond the fewest swaps that solve the puzzle
    FIELDS(level, wordsCount, jumblePercentage, extraSwapPercentage)
};

struct LivesConfig
{
    int livesSoftCap = 0; // given at the start; lives come back up to here
    int startingLives = 0;
    int secondsToRecharge = 0; // for one life; 0: none comes back
    int rechargeLivesAmount = 0;
    int dailyRVAdsPurchases = 0;
    PelResource fullPackCost; // of as many lives as the soft cap
    FIELDS(livesSoftCap, startingLives, secondsToRecharge, rechargeLivesAmount, dailyRVAdsPurchases, fullPackCost)
};

// A tier of the reward track.
struct RewardConfig
{
    int points = 0;
    QString iconName;
    QList<PelWeightedBundle> rewards; // one of them, by chance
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
    int bucketSize = 0;                 // rows shown
    QList<Leaderboard::Reward> rewards; // best rank first
    FIELDS(bucketSize, rewards)
};

struct TrelluneConfig
{
    PelEventConfig eventConfig{.id = -1}; // one that is not given is none
    QString towerId;
    QString characterId;
    int floorCount = 0;
    int levelsPerFloor = 0;
    QList<LevelConfig> levelsConfig;
    std::optional<LivesConfig> livesConfig;
    QList<RewardConfig> rewardsConfig;
    std::optional<TowerReward> towerReward;
    std::optional<LeaderboardConfig> leaderboardConfig;
    std::optional<int> levelsOf; // the event that this one repeats
    FIELDS(eventConfig, towerId, characterId, floorCount, levelsPerFloor, levelsConfig, livesConfig, rewardsConfig,
           towerReward, leaderboardConfig, levelsOf)

    bool isComplete() const;
    LevelConfig levelConfig(int zeroBasedLevel) const; // the last one that begins at this level or before it
    int levelCount() const { return floorCount * levelsPerFloor; }
    static TrelluneConfig GetTestConfig();
};

// How far the player is on the reward track.
struct RewardsData
{
    int currentProgress = 0; // points in the current tier
    int currentTier = 0;
    int addedPoints = 0; // won, but not yet on the track
    QList<RewardConfig> configs;

    RewardConfig GetCurrentConfig() const; // the last tier repeats
    void AddToProgress(int amount);
    bool isTierFull() const { return !configs.isEmpty() && currentProgress >= GetCurrentConfig().neededPoints(); }
    void beginNextTier();
    QList<RewardConfig> CountAll(); // puts all added points on the track; the tiers that they filled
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

// With the built-in tutorials of the named languages where there is none. A text that can't be read stays as it is.
QString completedTutorials(const QString &json, const QStringList &languageNames);
// One good tutorial for every language of the game; logs what is wrong.
bool IsTutorialsConfigValid(const QString &json);
std::optional<TutorialConfig> tutorialFor(const QString &json, const QString &languageName);

} // namespace Pelmora::Trellune
