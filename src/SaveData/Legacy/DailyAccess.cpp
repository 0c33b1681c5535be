/*
 * Reads and changes the daily words in LoadedDailySaveData, which maps a language to word lengths
 * and a length to days by date key. Single days are read through findDay(), which adds nothing;
 * changes go to a day from ensureDay() or findDay() and are followed by SaveDailyData(). The
 * totals walk the same maps with a function that gives the value of one day. Streaks have two maps
 * of their own, so changing or removing a day doesn't touch them. LoadAllSaveData() must have
 * filled the maps first.
 */
#include "Core/Text/Utils.h"
#include "SaveData/Base/Languages.h"
#include "SaveData/Base/Statistics.h"
#include "SaveData/Legacy/DataManager.h"
#include "Shell/GameManager.h"

// The daily words in the older save files.
namespace Pelmora::Legacy {

namespace {

constexpr int UsualAttempts = 6;

// Days are stored under this text, so methods that take a dateString or wordDate need it in the
// same format.
QString dayKey(const DateTime &date)
{
    return Utils::GetFormattedDateFromDateTime(date, false);
}

// A win completes a day at any attempt, for example the third; without one it takes six. The day's
// own maxAttempts plays no part here, unlike in IsTodayGameOver().
bool isCompleted(const DailyLevelData &day)
{
    return day.didWin || day.attempts.size() >= UsualAttempts;
}

// Days are dereferenced unchecked, which relies on LoadAllSaveData() having dropped the null ones.
// A bool adds 0 or 1, so a condition turns the sum into a count.
template<typename Value>
int sumOfDays(const DataManager::DaysByLength &lengths, Value value)
{
    return sum(lengths, [&](const auto &length) {
        return sum(length.second, [&](const auto &day) { return value(*day.second); });
    });
}

template<typename Value>
int sumOfDays(const OrderedMap<QString, DataManager::DaysByLength> &languages, Value value)
{
    return sum(languages, [&](const auto &language) { return sumOfDays(language.second, value); });
}

// Makes the sum count each day that has a record, even one that a revealed letter created before
// the first attempt.
bool every(const DailyLevelData &)
{
    return true;
}

bool wasWon(const DailyLevelData &day)
{
    return day.didWin;
}

} // namespace

// Null if the language, the length or the day is missing. It avoids [], which would add empty
// entries.
std::shared_ptr<DailyLevelData> DataManager::findDay(const QString &language, int length,
                                                     const QString &dateString) const
{
    const auto lengths = LoadedDailySaveData.find(language);
    if (lengths == LoadedDailySaveData.end())
        return nullptr;
    const auto days = lengths->second.find(length);
    return days == lengths->second.end() ? nullptr : days->second.value(dateString);
}

// The word is used only for a new day; an existing one keeps the word it was created with. The map
// owns the day, so the reference must not be used after the day is removed.
DailyLevelData &DataManager::ensureDay(const QString &language, int length, const QString &dateString,
                                       const QString &wordOfNew)
{
    std::shared_ptr<DailyLevelData> &day = LoadedDailySaveData[language][length][dateString];
    if (!day) {
        day = std::make_shared<DailyLevelData>();
        day->correctWord = wordOfNew;
    }
    return *day;
}

void DataManager::SaveAttempt(const DateTime &date, const QString &language, int length, const QString &rightWord,
                              const QString &userWord, bool lastTry, bool didWin)
{
    DailyLevelData &day = ensureDay(language, length, dayKey(date), rightWord);
    day.attempts.append(userWord);
    // A win counts only together with lastTry; any other call leaves the day as not won.
    day.didWin = lastTry && didWin;
    SaveDailyData();
}

// Counts calls and not calendar days, so it should run once for each finished game. A win takes a
// streak of 4 and a best of 4 to 5 and 5; a loss after that gives 0 and 5.
void DataManager::UpdateStreaks(const QString &language, int length, bool didWin)
{
    int &streak = LoadedDailyStreaksData[language][length];
    streak = didWin ? streak + 1 : 0;
    int &best = LoadedDailyMaxStreaksData[language][length];
    best = std::max(best, streak);
    SaveToGameData("daily_streaks_key", LoadedDailyStreaksData);
    SaveToGameData("daily_max_streaks_key", LoadedDailyMaxStreaksData);
}

int DataManager::GetPlayedDailyGamesForLanguage(const QString &language) const
{
    return sumOfDays(LoadedDailySaveData.value(language), every);
}

int DataManager::GetCompletedDailyGamesForLanguage(const QString &language) const
{
    return sumOfDays(LoadedDailySaveData.value(language), isCompleted);
}

int DataManager::GetDailyVictoriesForLanguage(const QString &language) const
{
    return sumOfDays(LoadedDailySaveData.value(language), wasWon);
}

int DataManager::GetTotalPlayedDailyGames() const
{
    return sumOfDays(LoadedDailySaveData, every);
}

int DataManager::GetTotalFinishedDailyGames() const
{
    return sumOfDays(LoadedDailySaveData, isCompleted);
}

int DataManager::GetTotalNumberOfDailyAttempts() const
{
    return sumOfDays(LoadedDailySaveData, [](const DailyLevelData &day) { return day.attempts.size(); });
}

OrderedMap<int, int> DataManager::GetDailyAttemptsDataWithParams(const QString &language, int length) const
{
    OrderedMap<int, int> winsByAttempts;
    // All six keys exist even without a win. A win that took 8 attempts is counted under 6.
    for (int attempts = 1; attempts <= UsualAttempts; ++attempts)
        winsByAttempts.insert(attempts, 0);
    for (const auto &[date, day] : LoadedDailySaveData.value(language).value(length)) {
        if (day->didWin)
            ++winsByAttempts[std::min(int(day->attempts.size()), UsualAttempts)];
    }
    return winsByAttempts;
}

void DataManager::IncreaseDailyMaxAttempts(const DateTime &date, const QString &language, int length, int maxAttempts)
{
    // A day without a record stays without one; only an existing day gets the new limit.
    if (const auto day = findDay(language, length, dayKey(date)))
        day->maxAttempts = maxAttempts;
    SaveDailyData();
}

void DataManager::AddDailyEndGamePurchase(const DateTime &date, const QString &language, int length)
{
    if (const auto day = findDay(language, length, dayKey(date)))
        ++day->endGamePurchasesCount;
    SaveDailyData();
}

// An unknown language gives no value rather than an empty map. The maps are copied, but their days
// are the loaded ones, so a change to a day in the result changes the loaded data too.
std::optional<DataManager::DaysByLength> DataManager::GetSaveDataForLanguage(const QString &language) const
{
    const auto lengths = LoadedDailySaveData.find(language);
    return lengths == LoadedDailySaveData.end() ? std::nullopt : std::optional(lengths->second);
}

std::shared_ptr<DailyLevelData> DataManager::GetSaveDataForDate(const QString &language, int length,
                                                                const DateTime &date) const
{
    return findDay(language, length, dayKey(date));
}

bool DataManager::IsTodayGameOver(const QString &language, int length) const
{
    const auto day = GetSaveDataForDate(language, length, today());
    // With a maxAttempts of 0, only a win ends the game. With 7, six wrong words leave it open and
    // the seventh ends it.
    return day && (day->didWin || (day->maxAttempts != 0 && day->attempts.size() >= day->maxAttempts));
}

bool DataManager::IsTodayGameVictory(const QString &language, int length) const
{
    const auto day = GetSaveDataForDate(language, length, today());
    return day && day->didWin;
}

// Returns the attempted words themselves; the size of the list is the count.
QStringList DataManager::GetDailyAttemptsCountForDate(const QString &language, int length, const DateTime &date) const
{
    const auto day = GetSaveDataForDate(language, length, date);
    return day ? day->attempts : QStringList();
}

int DataManager::GamesFinishedToday(const QString &language) const
{
    int count = 0;
    for (const int length : selectedLengths()) {
        const auto day = GetSaveDataForDate(language, length, today());
        // One selected length without a record for today makes the whole result 0. With three
        // lengths, two finished and the third not begun, it is 0 and not 2.
        if (!day)
            return 0;
        count += day->isFinished();
    }
    return count;
}

int DataManager::GamesWonToday(const QString &language) const
{
    int count = 0;
    for (const int length : selectedLengths()) {
        const auto day = GetSaveDataForDate(language, length, today());
        if (!day)
            return 0;
        count += day->didWin;
    }
    return count;
}

void DataManager::SaveDailyRevealedLetterIndex(const QString &language, int length, const QString &dateString,
                                               int revealedIndex, const QString &correctWord)
{
    QList<int> &revealed = ensureDay(language, length, dateString, correctWord).revealedIndexes;
    // A position revealed twice is kept once. The keyboard labels in the next method are appended
    // without such a check.
    if (!revealed.contains(revealedIndex))
        revealed.append(revealedIndex);
    SaveDailyData();
}

void DataManager::SaveDailyRevealedKeyboardLabels(const QString &language, int length, const QString &dateString,
                                                  const QString &correctWord, const QStringList &keyboardLabels)
{
    ensureDay(language, length, dateString, correctWord).revealedKeyboardLabels += keyboardLabels;
    SaveDailyData();
}

QList<int> DataManager::GetDailyRevealedIndexesForLevel(const QString &language, int length,
                                                        const QString &dateString) const
{
    const auto day = findDay(language, length, dateString);
    return day ? day->revealedIndexes : QList<int>();
}

QStringList DataManager::GetDailyRevealedKeyboardLetters(const QString &language, int length,
                                                         const QString &dateString) const
{
    const auto day = findDay(language, length, dateString);
    return day ? day->revealedKeyboardLabels : QStringList();
}

void DataManager::ResetLevelDataByDate(const QString &wordDate, int length)
{
    const GameManager *game = GameManager::Instance();
    const QString language = game ? game->SelectedLanguageName() : QString();
    // Returning here keeps the [] below from creating empty entries for an unknown language or
    // length, and spares a save that changes nothing.
    if (!findDay(language, length, wordDate))
        return;
    LoadedDailySaveData[language][length].remove(wordDate);
    SaveDailyData();
}

// Each language has its own key, which must be built the same way here and in the setter. Without
// a stored date the result is the minimum, which comes before any claimed date.
DateTime DataManager::GetLastDailyProgressClaimedDate(const QString &language) const
{
    return gameValue("last_daily_progress_claimed_date_" + language, DateTime::minimum());
}

void DataManager::SetLastDailyProgressClaimedDate(const QString &language, const DateTime &date)
{
    SaveToGameData("last_daily_progress_claimed_date_" + language, date);
}

} // namespace Pelmora::Legacy
