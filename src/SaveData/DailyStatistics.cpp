/*
 * Computes statistics from the saved daily records, mostly on demand by walking their days. Small
 * conditions such as played, finished and won are combined with a period filter and counted by
 * countIn, or by countDays for one language and length. Wider totals add up the narrower ones or
 * go through records(). Completed months and the best month are the exception: CountMonth works
 * them out and stores them in the record.
 */
#include "Core/Text/Utils.h"
#include "Engine/Device.h"
#include "SaveData/Base/Statistics.h"
#include "SaveData/DailyDataHandler.h"
#include "Shell/GameManager.h"

// Totals of the daily words: months, games, attempts, win rates.
namespace Pelmora {

namespace {

// One guess is enough, so a day that was started and left unfinished counts as played.
bool played(const DailyLevelData &day)
{
    return !day.attempts.isEmpty();
}

bool finished(const DailyLevelData &day)
{
    return day.isFinished();
}

bool won(const DailyLevelData &day)
{
    return day.didWin;
}

// The period is turned into a test once and kept in the returned lambda, which can then be applied
// to many days. It judges a day by playedDateTime, not by the date it is saved under.
auto during(DataDuration duration)
{
    return [isSuitable = DateChecker::IsDataSuitable(duration)](const DailyLevelData &day) {
        return isSuitable(day.playedDateTime);
    };
}

template<typename Condition>
int countIn(const DailyData &record, Condition condition)
{
    // Each entry is a pair of date and pointer; a condition that holds adds 1 to the sum.
    return sum(record.DailyLevels, [&](const auto &day) { return condition(*day.second); });
}

} // namespace

// A language and length with no saved record count as 0, and no record is created for them.
int DailyDataHandler::countDays(const QString &language, int length,
                                const std::function<bool(const Day &)> &condition) const
{
    const auto record = find(language, length);
    return record ? countIn(*record, condition) : 0;
}

QList<std::shared_ptr<const DailyData>> DailyDataHandler::records() const
{
    QList<std::shared_ptr<const DailyData>> found;
    for (const auto &[key, record] : GetLoadedData()) {
        // LoadedData can hold records of other types, and as<DailyData> is only right for this
        // one.
        if (record.type == &savedType<DailyData>)
            found.append(record.as<DailyData>());
    }
    return found;
}

// ---- Months

Live<QList<DateTime>> DailyDataHandler::GetFullyCompletedMonths(const QString &language, int length) const
{
    return liveMember(find(language, length), &DailyData::FullyCompletedMonths);
}

void DailyDataHandler::SetFullyCompletedMonth(const QString &language, int length, const DateTime &month)
{
    const auto record = edit(language, length);
    // The check compares the whole DateTime, so callers must pass one fixed form of the month.
    // CountMonth uses its first day; another day of the same month would be added as a second
    // entry.
    if (!record->FullyCompletedMonths.contains(month))
        record->FullyCompletedMonths.append(month);
}

int DailyDataHandler::GetTotalCompletedMonths() const
{
    return sum(records(), [](const auto &record) { return record->FullyCompletedMonths.size(); });
}

int DailyDataHandler::GetMaxCompletedDaysInASingleMonth(const QString &language, int length) const
{
    return read(language, length)->maxCompletedDaysInAMonth;
}

int DailyDataHandler::GetMaxCompletedDaysInASingleMonth() const
{
    // With no records the result is 0.
    int most = 0;
    for (const auto &record : records())
        most = std::max(most, record->maxCompletedDaysInAMonth);
    return most;
}

void DailyDataHandler::SetMaxCompletedDaysInASingleMonth(const QString &language, int length, int days)
{
    edit(language, length)->maxCompletedDaysInAMonth = days;
}

// Looks up each calendar day by its formatted date and adds up didWin, so a day that was never won
// adds 0. In a month of 30 days, 29 wins do not complete it.
void DailyDataHandler::CountMonth(const QString &language, int length, const DateTime &month)
{
    const int days = QDate(month.year(), month.month(), 1).daysInMonth();
    int won = 0;
    for (int day = 1; day <= days; ++day)
        won += readDay(language, length,
                       Utils::GetFormattedDateFromDateTime(DateTime(month.year(), month.month(), day), false))
                   ->didWin;
    if (won == days)
        SetFullyCompletedMonth(language, length, DateTime(month.year(), month.month(), 1));
    if (won > GetMaxCompletedDaysInASingleMonth())
        SetMaxCompletedDaysInASingleMonth(language, length, won);
}

// Groups days by when they were played, unlike CountMonth, which goes by the saved date. One day
// without a win ends the check at once. Otherwise the wins must match the length of the month: 28
// won days complete a February of 28 days, while a month with no days gives 0 and fails.
bool DailyDataHandler::IsMonthCompleted(const DailyData &record, int year, int month)
{
    int days = 0;
    for (const auto &[date, day] : record.DailyLevels) {
        if (day->playedDateTime.year() != year || day->playedDateTime.month() != month)
            continue;
        if (!day->didWin)
            return false;
        ++days;
    }
    return days == QDate(year, month, 1).daysInMonth();
}

bool DailyDataHandler::IsAnyMonthCompleted() const
{
    const int currentYear = localNow().year();
    for (const QString &language : languageNames()) {
        for (const int length : selectedLengths()) {
            const auto record = find(language, length);
            // Testing record in the loop condition skips a length that has no saved record, before
            // it is dereferenced below.
            for (int year = GameManager::InitialDate().year(); record && year <= currentYear; ++year) {
                for (int month = 1; month <= 12; ++month) {
                    if (IsMonthCompleted(*record, year, month))
                        return true;
                }
            }
        }
    }
    return false;
}

// ---- Games

int DailyDataHandler::TotalPlayedGames(const QString &language, int length, DataDuration duration) const
{
    const auto isRecent = during(duration);
    return countDays(language, length, [&](const Day &day) { return played(day) && isRecent(day); });
}

int DailyDataHandler::TotalPlayedGames(const QString &language, DataDuration duration) const
{
    return sum(selectedLengths(), [&](int length) { return TotalPlayedGames(language, length, duration); });
}

int DailyDataHandler::TotalPlayedGames(DataDuration duration) const
{
    return sum(languageNames(), [&](const QString &language) { return TotalPlayedGames(language, duration); });
}

int DailyDataHandler::TotalFinishedGames(const QString &language, int length) const
{
    return countDays(language, length, finished);
}

int DailyDataHandler::TotalFinishedGames(const QString &language) const
{
    return sum(lengthsOf(language), [&](int length) { return TotalFinishedGames(language, length); });
}

// Goes through the saved records themselves, so unlike the overloads above it does not depend on a
// list of languages or lengths.
int DailyDataHandler::TotalFinishedGames() const
{
    return sum(records(), [](const auto &record) { return countIn(*record, finished); });
}

int DailyDataHandler::GamesFinishedToday(const QString &language) const
{
    // Each length gives true or false for today, so the sum is at most the number of selected
    // lengths.
    return sum(selectedLengths(), [&](int length) { return IsTodayGameOver(language, length); });
}

int DailyDataHandler::GamesWonToday(const QString &language) const
{
    return sum(selectedLengths(), [&](int length) { return IsTodayGameVictory(language, length); });
}

int DailyDataHandler::GamesWonOnSameDay(const QString &language, int length) const
{
    return countDays(language, length, [](const Day &day) { return day.isFinished() && day.isPlayedOnCurrentDay; });
}

int DailyDataHandler::GamesWonOnOldDays(const QString &language, int length) const
{
    return countDays(language, length, [](const Day &day) { return day.isFinished() && !day.isPlayedOnCurrentDay; });
}

int DailyDataHandler::GetCompletedWordCountByAttempt(int maxAttempts) const
{
    // The limit is inclusive: with maxAttempts 3, a win on the third guess counts and one on the
    // fourth does not.
    const auto isQuick = [&](const Day &day) { return day.didWin && day.attempts.size() <= maxAttempts; };
    return sum(records(), [&](const auto &record) { return countIn(*record, isQuick); });
}

WordTotals DailyDataHandler::GetTotals(const QString &language, DataDuration duration) const
{
    WordTotals totals;
    const auto isRecent = during(duration);
    for (const int length : lengthsOf(language)) {
        const auto record = read(language, length);
        for (const auto &[date, day] : record->DailyLevels) {
            // The three values are words, wins and guesses. A day won in 4 guesses adds 1, 1, 4,
            // and a finished day without a win adds 0 as its second value.
            if (day->isFinished() && isRecent(*day))
                totals = totals + WordTotals{1, day->didWin, int(day->attempts.size())};
        }
    }
    return totals;
}

// ---- Attempts

int DailyDataHandler::GetTotalDailyAttempts() const
{
    return sum(languageNames(),
               [&](const QString &language) { return GetTotalDailyAttempts(language, DataDuration::AllTime); });
}

// Guesses of unfinished days are included, which matches the days that TotalPlayedGames counts.
int DailyDataHandler::GetTotalDailyAttempts(const QString &language, DataDuration duration) const
{
    const auto isRecent = during(duration);
    return sum(selectedLengths(), [&](int length) {
        return sum(read(language, length)->DailyLevels,
                   [&](const auto &day) { return isRecent(*day.second) ? day.second->attempts.size() : 0; });
    });
}

float DailyDataHandler::GetAverageAttempts(const QString &language, DataDuration duration) const
{
    const int attempts = GetTotalDailyAttempts(language, duration);
    // Any guess found means at least one played day in the same period and lengths, so testing
    // attempts also keeps the divisor above 0. For example, 9 guesses over 2 played days give 4.5.
    return attempts == 0 ? 0.0f : float(attempts) / float(TotalPlayedGames(language, duration));
}

// Without a record the map is empty; with one it has the keys 1 to 6 even if there are no wins, so
// a caller can tell the two apart.
OrderedMap<int, int> DailyDataHandler::GetAttemptsData(const QString &language, int length) const
{
    constexpr int mostAttempts = 6;
    OrderedMap<int, int> winsByAttempts;
    const auto record = find(language, length);
    if (!record)
        return winsByAttempts;
    for (int attempts = 1; attempts <= mostAttempts; ++attempts)
        winsByAttempts.insert(attempts, 0);
    for (const auto &[date, day] : record->DailyLevels) {
        // Wins that took more than 6 guesses share the last key: a win in 8 is counted under 6.
        if (day->didWin)
            ++winsByAttempts[std::min(int(day->attempts.size()), mostAttempts)];
    }
    return winsByAttempts;
}

// ---- Win rates

int DailyDataHandler::GetAverageWinRate(const QString &language, int length, DataDuration duration, int *timesPlayed)
{
    // Creates the record if there is none, which is why this method is not const.
    ensure<DailyData>(GetDailyDataKey(language, length));
    const auto isRecent = during(duration);
    const int games = countDays(language, length, [&](const Day &day) { return finished(day) && isRecent(day); });
    const int wins = countDays(language, length, [&](const Day &day) { return won(day) && isRecent(day); });
    // The caller may pass null. Despite the name, the value is the number of finished games, the
    // same one the rate is based on.
    if (timesPlayed)
        *timesPlayed = games;
    return roundedPercent(wins, games);
}

// Averages the rates of the lengths, giving each the same weight however many games it has. A
// length with a rate of 0 is left out: rates of 80, 0 and 61 give 141 / 2, which integer division
// makes 70.
int DailyDataHandler::GetAverageWinRateByDate(const QString &language, DataDuration duration)
{
    int total = 0;
    int counted = 0;
    for (const int length : lengthsOf(language)) {
        const int rate = GetAverageWinRate(language, length, duration);
        total += rate;
        counted += rate > 0;
    }
    // When no length has a rate above 0, this divides by 1 and returns 0.
    return total / std::max(1, counted);
}

} // namespace Pelmora
