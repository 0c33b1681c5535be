#pragma once

#include "Core/GameLogic/Rows.h"
#include "Engine/DateTime.h"
#include "Engine/OrderedMap.h"
#include "Engine/Record.h"

#include <QStringList>

#include <memory>

namespace Pelmora {

// The word in progress.
struct RunLevelData
{
    QStringList attempts;
    QList<int> revealedLetters;
    QStringList revealedKeyboardLabels;
    int endGamePurchasesCount = 0; // how often the player bought more rows
    int maxAttempts = 0;           // rows, including bought ones; 0 = not set
    FIELDS(attempts, revealedLetters, revealedKeyboardLabels, endGamePurchasesCount, maxAttempts)
};

// Progress of the word run or the normal mode in one language. Chapters consist of levels, and levels of words.
struct RunData
{
    using CountByDate = OrderedMap<DateTime, int>;

    int currentLevel = 1;
    int currentChapter = 1;
    int currentAbsoluteLevel = 1; // counted from the start of the run
    QString currentWord = QStringLiteral("");
    int bestLevelReached = 0; // an absolute level
    int wordsCompleted = 0;
    int wordsFailed = 0;
    int claimedChestCount = 0;
    std::shared_ptr<RunLevelData> levelData = std::make_shared<RunLevelData>();
    QList<int> stats;                 // guesses used for each finished word
    OrderedMap<int, int> wonAttempts; // number of words won, by guesses used
    CountByDate attemptsPerDate;
    CountByDate completedWordsCountPerDate;
    CountByDate failedWordsCountPerDate;
    QStringList lastWordsPlayed;
    QList<int> lastLengthsPlayed;
    QList<DateTime> gameplayTimes; // when each word was finished
    QString background = QStringLiteral("");

    void loaded()
    {
        if (!levelData)
            levelData = std::make_shared<RunLevelData>();
        levelData->maxAttempts = saneRows(levelData->maxAttempts);
    }

protected:
    // The fields that have the same names in both files, in two groups.
    template<typename Visitor>
    void visitProgress(Visitor &&visit)
    {
        visit("currentLevel", currentLevel);
        visit("currentChapter", currentChapter);
        visit("currentAbsoluteLevel", currentAbsoluteLevel);
        visit("currentWord", currentWord);
        visit("bestLevelReached", bestLevelReached);
        visit("wordsCompleted", wordsCompleted);
        visit("wordsFailed", wordsFailed);
        visit("claimedChestCount", claimedChestCount);
    }
    template<typename Visitor>
    void visitHistory(Visitor &&visit)
    {
        visit("attemptsPerDate", attemptsPerDate);
        visit("completedWordsCountPerDate", completedWordsCountPerDate);
        visit("failedWordsCountPerDate", failedWordsCountPerDate);
        visit("lastWordsPlayed", lastWordsPlayed);
        visit("lastLengthsPlayed", lastLengthsPlayed);
        visit("gameplayTimes", gameplayTimes);
    }
};

struct WordRunData : RunData
{
    template<typename Visitor>
    void visitFields(Visitor &&visit)
    {
        visitProgress(visit);
        visit("wordRunLevelData", levelData);
        visit("wordRunStats", stats);
        visit("failedWordRunAttempts", wonAttempts); // misleading name, but existing files use it
        visitHistory(visit);
        visit("background", background);
    }
};

// What the player can get for an ad after winning a level, until they accept or decline it.
struct LevelOffer
{
    int guesses = 0;         // that the level was won with; 0 = no offer
    bool isCardGame = false; // otherwise a reward for using few guesses
    bool isPaid = false;     // the player may turn cards
    QList<int> openCards;    // turned so far
    FIELDS(guesses, isCardGame, isPaid, openCards)
};

// The record shared by all languages uses the members after currentEnergy. The records of each language use the others.
struct NormalModeData : RunData
{
    int currentEnergy = 0; // per language
    bool firtTimeSettingLives = false;
    DateTime EnergyRegenStamp; // server time; the minimum date if nothing is regenerating
    int currentRVAdsPurchases = 0;
    OrderedMap<QString, int> collectedThemePieces; // by theme
    QString selectedThemeID;
    qint64 themeRewardedAdsResetTime = 0; // packed date
    int watchedThemeRewardedAds = 0;
    float themeShardingProgressBar = 0; // 0 to 100
    QList<int> claimedThemeProgressRewards;
    QStringList themesToNotify;
    int milestoneRewardIndex = 0;
    LevelOffer levelOffer;
    DateTime unlimitedLivesLastIncrease;
    int unlimitedLivesLastDuration = 0; // seconds

    template<typename Visitor>
    void visitFields(Visitor &&visit)
    {
        visitProgress(visit);
        visit("currentEnergy", currentEnergy);
        visit("firtTimeSettingLives", firtTimeSettingLives);
        visit("normalModeLevelData", levelData);
        visit("normalModeStats", stats);
        visit("failedNormalModeAttempts", wonAttempts);
        visitHistory(visit);
        visit("EnergyRegenStamp", EnergyRegenStamp);
        visit("currentRVAdsPurchases", currentRVAdsPurchases);
        visit("background", background);
        visit("collectedThemePieces", collectedThemePieces);
        visit("selectedThemeID", selectedThemeID);
        visit("themeRewardedAdsResetTime", themeRewardedAdsResetTime);
        visit("watchedThemeRewardedAds", watchedThemeRewardedAds);
        visit("themeShardingProgressBar", themeShardingProgressBar);
        visit("claimedThemeProgressRewards", claimedThemeProgressRewards);
        visit("themesToNotify", themesToNotify);
        visit("milestoneRewardIndex", milestoneRewardIndex);
        visit("levelOffer", levelOffer);
        visit("unlimitedLivesLastIncrease", unlimitedLivesLastIncrease);
        visit("unlimitedLivesLastDuration", unlimitedLivesLastDuration);
    }
};

} // namespace Pelmora
