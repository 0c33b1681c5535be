#pragma once

#include "Core/Text/DateChecker.h"
#include "SaveData/Base/BaseDataHandler.h"
#include "SaveData/Base/Statistics.h"
#include "SaveData/RunData.h"

namespace Pelmora {

// Base class for the handlers of the word run and the normal mode.
class RunDataHandler : public BaseDataHandler
{
    using Text = const QString &;

public:
    // The word in progress
    int GetCurrentAbsoluteLevel(Text language) const { return readRun(language)->currentAbsoluteLevel; }
    QString GetCurrentWord(Text language) const { return readRun(language)->currentWord; }
    void SaveCurrentWord(Text language, Text word) { editRun(language)->currentWord = word; }
    void DropCurrentWord(Text language); // it is replaced by another one with the same number of rows
    std::shared_ptr<RunLevelData> GetLevelData(Text language) const { return readRun(language)->levelData; }
    Live<QStringList> GetCurrentAttempts(Text language) const { return liveLevel(language, &RunLevelData::attempts); }
    void SaveAttempt(Text language, Text guess) { editRun(language)->levelData->attempts.append(guess); }
    int GetMaxAttempts(Text language) const { return GetLevelData(language)->maxAttempts; }
    void SaveMaxAttempts(Text language, int maxAttempts) { editRun(language)->levelData->maxAttempts = maxAttempts; }
    int GetEndGamePurchasesCount(Text language) const { return GetLevelData(language)->endGamePurchasesCount; }
    void IncrementEndGamePurchaseCount(Text language) { addTo(editRun(language)->levelData->endGamePurchasesCount); }
    Live<QList<int>> GetRevealedIndexes(Text language) const
    {
        return liveLevel(language, &RunLevelData::revealedLetters);
    }
    void SaveRevealedLetterIndex(Text language, int index)
    {
        editRun(language)->levelData->revealedLetters.append(index);
    }
    Live<QStringList> GetRevealedKeyboardLetters(Text language) const
    {
        return liveLevel(language, &RunLevelData::revealedKeyboardLabels);
    }
    void SaveRevealedKeyboardLabels(Text language, const QStringList &labels)
    {
        editRun(language)->levelData->revealedKeyboardLabels += labels;
    }

    // The end of a word. Call SaveStats afterwards, also for a lost word.
    void SaveLevelAfterWin(Text language, int level, int chapter, int absoluteLevel); // the position of the next word
    virtual void SaveLevelAfterLoss(Text language) = 0;
    void SaveStats(Text language, int attempts);
    int GetBestLevelReached(Text language) const { return readRun(language)->bestLevelReached; }
    void SaveBestLevelReached(Text language, int absoluteLevel); // if it is better than the saved one

    // For choosing the next word
    Live<QStringList> GetLastWordsPlayed(Text language) const { return liveRun(language, &RunData::lastWordsPlayed); }
    void SaveLastWordsPlayed(Text language, const QStringList &words) { editRun(language)->lastWordsPlayed = words; }
    Live<QList<int>> GetLastLengthsPlayed(Text language) const
    {
        return liveRun(language, &RunData::lastLengthsPlayed);
    }
    void SaveLastLengthsPlayed(Text language, const QList<int> &lengths)
    {
        editRun(language)->lastLengthsPlayed = lengths;
    }

    QString GetCurrentBackground(Text language) const { return readRun(language)->background; }
    void SaveCurrentBackground(Text language, Text background) { editRun(language)->background = background; }
    int GetClaimedChestCount() const; // in all languages
    void SaveClaimedChest(Text language, int chestCount)
    {
        addTo(editRun(language)->claimedChestCount, chestCount);
    } // adds to the count

    // Statistics
    Live<QList<int>> LoadStats(Text language) const { return liveRun(language, &RunData::stats); }
    QList<int> LoadStatsByDate(Text language, DataDuration window) const;
    Live<OrderedMap<int, int>> GetAllAttempts(Text language) const { return liveRun(language, &RunData::wonAttempts); }
    WordTotals GetTotals(Text language, DataDuration window) const;
    float GetAverageAttempts(Text language) const;
    float GetAverageAttemptsByDate(Text language, DataDuration window) const;
    int GetAverageWinRateByDate(Text language, DataDuration window) const; // in percent
    int GetWordsCompleted(Text language) const { return readRun(language)->wordsCompleted; }
    int GetWordsFailed(Text language) const { return readRun(language)->wordsFailed; }
    int GetTotalPlayedWords(Text language) const { return GetWordsCompleted(language) + GetWordsFailed(language); }
    int GetWordsCompletedByDate(Text language, DataDuration window) const;
    int GetWordsFailedByDate(Text language, DataDuration window) const;
    int GetAllPlayedWordsCountByDate(Text language, DataDuration window) const;
    int GetTotalWordsCompleted() const; // in all languages, like the next two
    int GetTotalWordsFailed() const;
    bool HasFinishedGames() const override { return GetTotalWordsCompleted() > 0; }
    int GetCompletedWordCountByAttempt(int maxAttempts) const;

protected:
    virtual std::shared_ptr<RunData> findRun(Text language) const = 0;
    virtual std::shared_ptr<RunData> ensureRun(Text language) = 0;

    std::shared_ptr<const RunData> readRun(Text language) const;
    virtual Edit<RunData> editRun(Text language) { return {*this, ensureRun(language)}; }

private:
    template<typename Container>
    Live<Container> liveRun(Text language, Container RunData::*member) const
    {
        return liveMember(findRun(language), member);
    }
    template<typename Container>
    Live<Container> liveLevel(Text language, Container RunLevelData::*member) const
    {
        return liveMember(GetLevelData(language), member);
    }
};

} // namespace Pelmora
