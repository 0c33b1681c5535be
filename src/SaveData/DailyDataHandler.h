#pragma once

#include "Core/Text/DateChecker.h"
#include "SaveData/Base/BaseDataHandler.h"
#include "SaveData/Base/Statistics.h"
#include "SaveData/DailyData.h"

#include <functional>

namespace Pelmora {

// The history of the daily word. "length" is the number of letters; a "dateString" is a day as "yyyyMMdd".
//
// Unless noted otherwise, statistics use the word lengths of the selected language, even for another language.
class DailyDataHandler : public BaseDataHandler
{
public:
    explicit DailyDataHandler(const DataSource &source);

    static QString GetDailyDataKey(const QString &language, int length);

    // Creates the record if there is none, without saving it. To read one day or a statistic, use the functions below:
    // callers could change any day of this record, so the next save writes all of them.
    std::shared_ptr<DailyData> GetSaveData(const QString &language, int length);
    std::shared_ptr<const DailyLevelData> GetSaveData(const QString &language, int length, const DateTime &date) const;

    // One day: playing
    void SetDailyMaxAttempts(const DateTime &date, const QString &language, int length, int maxAttempts);
    void SaveAttemptData(const DateTime &date, const QString &language, int length, const QString &correctWord,
                         const QString &guess, bool lastAttempt, bool won);
    void SetGameplaySeconds(const QString &language, int length, const DateTime &date, int seconds,
                            const QString &correctWord = {}); // adds to the saved time
    void IncrementDailyEndGamePurchase(const QString &language, int length, const DateTime &date);
    void SaveRevealedLetterIndex(const QString &language, int length, const QString &dateString, int index,
                                 const QString &correctWord);
    void SaveRevealedKeyboardLabels(const QString &language, int length, const QString &dateString,
                                    const QStringList &labels, const QString &correctWord);
    void ResetLevelData(const QString &language, int length, const QString &dateString);

    // One day: reading
    Live<QStringList> GetAttempts(const QString &language, int length, const DateTime &date) const;
    int GetSavedGameplaySeconds(const QString &language, int length, const DateTime &date) const;
    int GetEndGamePurchasesCount(const QString &language, int length, const DateTime &date) const;
    Live<QList<int>> GetRevealedIndexes(const QString &language, int length, const QString &dateString) const;
    Live<QStringList> GetRevealedKeyboardLetters(const QString &language, int length, const DateTime &date) const;
    bool IsTodayGameOver(const QString &language, int length) const;
    bool IsTodayGameVictory(const QString &language, int length) const;

    // Streaks
    int GetCurrentStreak(const QString &language, int length) const;
    int GetMaxStreak(const QString &language, int length) const;
    void SetCurrentStreak(const QString &language, int length, int value);
    void SetMaxStreak(const QString &language, int length, int value);
    void IncrementStreak(const QString &language, int length);
    void ResetCurrentStreak(const QString &language, int length) { SetCurrentStreak(language, length, 0); }

    // Months
    void CountMonth(const QString &language, int length, const DateTime &month); // call it after each win in that month
    Live<QList<DateTime>> GetFullyCompletedMonths(const QString &language, int length) const;
    void SetFullyCompletedMonth(const QString &language, int length, const DateTime &month);
    int GetTotalCompletedMonths() const;
    int GetMaxCompletedDaysInASingleMonth(const QString &language, int length) const;
    int GetMaxCompletedDaysInASingleMonth() const;
    void SetMaxCompletedDaysInASingleMonth(const QString &language, int length, int days);
    static bool IsMonthCompleted(const DailyData &record, int year, int month); // based on when the days were played
    bool IsAnyMonthCompleted() const;

    // Statistics
    int TotalPlayedGames(const QString &language, int length, DataDuration duration) const;
    int TotalPlayedGames(const QString &language, DataDuration duration) const;
    int TotalPlayedGames(DataDuration duration) const;
    int TotalFinishedGames(const QString &language, int length) const;
    int TotalFinishedGames(const QString &language) const; // in all lengths of that language
    int TotalFinishedGames() const;
    bool HasFinishedGames() const override { return TotalFinishedGames() > 0; }
    int GamesFinishedToday(const QString &language) const;
    int GamesWonToday(const QString &language) const;
    int GamesWonOnSameDay(const QString &language, int length) const; // includes lost games, like the next one
    int GamesWonOnOldDays(const QString &language, int length) const;
    int GetCompletedWordCountByAttempt(int maxAttempts) const;
    WordTotals GetTotals(const QString &language, DataDuration duration) const;
    int GetTotalDailyAttempts() const;
    int GetTotalDailyAttempts(const QString &language, DataDuration duration) const;
    float GetAverageAttempts(const QString &language, DataDuration duration) const;
    int GetAverageWinRate(const QString &language, int length, DataDuration duration, int *timesPlayed = nullptr);
    int GetAverageWinRateByDate(const QString &language, DataDuration duration);     // in all lengths of that language
    OrderedMap<int, int> GetAttemptsData(const QString &language, int length) const; // wins by number of guesses

    // Paid resets of a day, and the reward for daily progress
    int GetResetPurchaseCount() const;
    void SetResetPurchaseCount(int count);
    QString GetLastResetDate() const;
    void SetLastResetDate(const QString &dateString);
    DateTime GetLastDailyProgressClaimedDate(const QString &language) const;
    void SetLastDailyProgressClaimedDate(const QString &language, const DateTime &time);

    // Maintenance
    void PopulateDailyDataAfterConversion(const QString &language, int length, const DailyLevels &days, int streak,
                                          int maxStreak);
    // Repairs the days after the daily word lists have changed. Returns an error message, or an empty text.
    QString HandleChangedWords(const QString &language);
    void DeleteFutureWords(const QString &language);

protected:
    bool IsWholeFileDue() const override;
    void WholeFileSaved() override;
    SavedRecords RecentChanges() const override;
    void TakeRecentChanges(const SavedRecords &recent) override;

private:
    using Day = DailyLevelData;
    std::shared_ptr<DailyData> find(const QString &language, int length) const;
    std::shared_ptr<const DailyData> read(const QString &language, int length) const;
    Edit<DailyData> edit(const QString &language, int length);
    QList<std::shared_ptr<const DailyData>> records() const; // of all languages, in all lengths that each one offers
    std::shared_ptr<Day> findDay(const QString &language, int length, const QString &dateString) const;
    std::shared_ptr<const Day> readDay(const QString &language, int length, const QString &dateString) const;
    Edit<Day> editDay(const QString &language, int length, const QString &dateString, const QString &correctWord = {});

    // A list of one day that callers may change.
    template<typename List>
    Live<List> listOfDay(const QString &language, int length, const QString &dateString, List Day::*list) const;

    int countDays(const QString &language, int length, const std::function<bool(const Day &)> &condition) const;

    // Changes since the whole file was last written
    bool m_changedAnyDay = false;
    mutable QSet<std::pair<QString, QString>> m_changedDays; // by save key and date
};

} // namespace Pelmora
