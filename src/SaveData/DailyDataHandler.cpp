/*
 * Stores the daily word history as one record for each language and word length, in which the days
 * are keyed by date text. Reads of a single day go through findDay() or readDay() and create
 * nothing, while changes to it go through editDay(), which creates what is missing and notes the
 * day in m_changedDays. Code that changes days without editDay() has to set m_changedAnyDay
 * instead, because nothing else tells which days differ from the saved file. Paid resets and claim
 * dates have their own records beside the history.
 */
#include "SaveData/DailyDataHandler.h"

#include "Core/Text/Utils.h"
#include "Engine/Device.h"
#include "SaveData/DailyWordRepair.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {

const QString ResetDataKey = QStringLiteral("reset_data");
const QString ProgressClaimKey = QStringLiteral("daily_progress_claim_date");
using ClaimDates = OrderedMap<QString, DateTime>;

// Functions that take a DateTime and those that take text meet in the same map, so this has to
// return the format of its keys: "20261225" for 25 December 2026.
QString dateString(const DateTime &date)
{
    return Utils::GetFormattedDateFromDateTime(date, false);
}

// Needed after the first guess or hint: with 0 rows, isFinished() would compare 1 guess >= 0 rows
// and end the day. A number that is already set stays.
void ensureRows(DailyLevelData &day, int length)
{
    if (day.maxAttempts == 0)
        day.maxAttempts = GameManager::AttemptsPerDifficulty(length);
}

} // namespace

DailyDataHandler::DailyDataHandler(const DataSource &source)
{
    QList<HandlerKey> keys;
    for (const LanguageInfo &language : languages()) {
        for (const int length : language.difficulties)
            keys.append(keptWhenSet<DailyData>(GetDailyDataKey(language.languageName, length)));
    }
    // These two records exist once for all languages. The claims are told apart by language inside
    // their map, but the resets share one count.
    keys.append(keptWhenSet<Pelmora::ResetLevelData>(ResetDataKey));
    keys.append(keptWhenSet<ClaimDates>(ProgressClaimKey));
    Initialize(source, keys);
}

// Language names that differ only in case share a record: "English" and "english" with 5 letters
// both give "daily_data_english_5". Saved progress is found by this text, so another format would
// lose sight of it.
QString DailyDataHandler::GetDailyDataKey(const QString &language, int length)
{
    return QStringLiteral("daily_data_%1_%2").arg(language.toLower(), QString::number(length));
}

// ---- Records

std::shared_ptr<DailyData> DailyDataHandler::find(const QString &language, int length) const
{
    return BaseDataHandler::find<DailyData>(GetDailyDataKey(language, length));
}

// Callers use the result without a check, whereas they test that of find() for null.
std::shared_ptr<const DailyData> DailyDataHandler::read(const QString &language, int length) const
{
    return BaseDataHandler::read<DailyData>(GetDailyDataKey(language, length));
}

// Notes no changed day. Whoever replaces days through this must also set m_changedAnyDay, as
// PopulateDailyDataAfterConversion() does.
BaseDataHandler::Edit<DailyData> DailyDataHandler::edit(const QString &language, int length)
{
    return BaseDataHandler::edit<DailyData>(GetDailyDataKey(language, length));
}

std::shared_ptr<DailyLevelData> DailyDataHandler::findDay(const QString &language, int length,
                                                          const QString &dateString) const
{
    const auto record = find(language, length);
    return record ? record->DailyLevels.value(dateString) : nullptr;
}

// A missing day is read as a new one that isn't stored, so getters return 0 or false and the
// history doesn't grow by being looked at.
std::shared_ptr<const DailyLevelData> DailyDataHandler::readDay(const QString &language, int length,
                                                                const QString &dateString) const
{
    const auto day = findDay(language, length, dateString);
    return day ? day : std::make_shared<Day>();
}

// `correctWord` only fills a gap and doesn't replace a word that the day already has.
// SaveAttemptData() therefore assigns its word itself.
BaseDataHandler::Edit<DailyLevelData> DailyDataHandler::editDay(const QString &language, int length,
                                                                const QString &dateString, const QString &correctWord)
{
    const QString key = GetDailyDataKey(language, length);
    // The save key belongs to the entry, because the same date can exist in several languages and
    // lengths.
    m_changedDays.insert({key, dateString});
    // For a new day, the map first holds a null pointer. `day` is a reference to that entry, so
    // the object created below lands in the map.
    std::shared_ptr<Day> &day = ensure<DailyData>(key)->DailyLevels[dateString];
    if (!day)
        day = std::make_shared<Day>();
    if (day->correctWord.isEmpty()) // days without a word are discarded at the next start
        day->correctWord = correctWord;
    return {*this, day};
}

std::shared_ptr<DailyData> DailyDataHandler::GetSaveData(const QString &language, int length)
{
    m_changedAnyDay = true;
    return ensure<DailyData>(GetDailyDataKey(language, length));
}

std::shared_ptr<const DailyLevelData> DailyDataHandler::GetSaveData(const QString &language, int length,
                                                                    const DateTime &date) const
{
    return findDay(language, length, dateString(date));
}

// Callers can change the returned list later without this class noticing, so an existing day
// counts as changed as soon as its list is handed out. That is why m_changedDays is mutable. A
// missing day is neither created nor noted.
template<typename List>
Live<List> DailyDataHandler::listOfDay(const QString &language, int length, const QString &dateString,
                                       List Day::*list) const
{
    const auto day = findDay(language, length, dateString);
    if (day)
        m_changedDays.insert({GetDailyDataKey(language, length), dateString});
    return liveMember(day, list);
}

// ---- One day

void DailyDataHandler::SetDailyMaxAttempts(const DateTime &date, const QString &language, int length, int maxAttempts)
{
    editDay(language, length, dateString(date))->maxAttempts = maxAttempts;
}

void DailyDataHandler::SaveAttemptData(const DateTime &date, const QString &language, int length,
                                       const QString &correctWord, const QString &guess, bool lastAttempt, bool won)
{
    const auto day = editDay(language, length, dateString(date));
    day->correctWord = correctWord;
    day->attempts.append(guess);
    // Set anew by each guess, so a win is only kept if it comes with `lastAttempt`.
    day->didWin = lastAttempt && won;
    // Also decided anew by each guess: if the word of 20261224 gets three guesses before midnight
    // and a fourth after it, the result is false.
    day->isPlayedOnCurrentDay = dateString(date) == dateString(today());
    day->playedDateTime = localNow();
    ensureRows(*day, length);
}

// Can create the day before its first guess, which is why it accepts the word.
void DailyDataHandler::SetGameplaySeconds(const QString &language, int length, const DateTime &date, int seconds,
                                          const QString &correctWord)
{
    addTo(editDay(language, length, dateString(date), correctWord)->savedGameplaySeconds, seconds);
}

void DailyDataHandler::IncrementDailyEndGamePurchase(const QString &language, int length, const DateTime &date)
{
    addTo(editDay(language, length, dateString(date))->endGamePurchasesCount);
}

void DailyDataHandler::SaveRevealedLetterIndex(const QString &language, int length, const QString &dateString,
                                               int index, const QString &correctWord)
{
    const auto day = editDay(language, length, dateString, correctWord);
    if (!day->revealedIndexes.contains(index))
        day->revealedIndexes.append(index);
    ensureRows(*day, length);
}

void DailyDataHandler::SaveRevealedKeyboardLabels(const QString &language, int length, const QString &dateString,
                                                  const QStringList &labels, const QString &correctWord)
{
    const auto day = editDay(language, length, dateString, correctWord);
    day->revealedKeyboardLabels += labels;
    ensureRows(*day, length);
}

void DailyDataHandler::ResetLevelData(const QString &language, int length, const QString &dateString)
{
    // editDay() would create the day, and then count a reset of something that was never played.
    if (!findDay(language, length, dateString))
        return;
    const auto day = editDay(language, length, dateString);
    day->attempts.clear();
    day->revealedIndexes.clear();
    day->revealedKeyboardLabels.clear();
    // Assigned directly, because ensureRows() would keep a number that SetDailyMaxAttempts() has
    // changed.
    day->maxAttempts = GameManager::AttemptsPerDifficulty(length);
    addTo(day->resetCount);
}

Live<QStringList> DailyDataHandler::GetAttempts(const QString &language, int length, const DateTime &date) const
{
    return listOfDay(language, length, dateString(date), &Day::attempts);
}

int DailyDataHandler::GetSavedGameplaySeconds(const QString &language, int length, const DateTime &date) const
{
    return readDay(language, length, dateString(date))->savedGameplaySeconds;
}

int DailyDataHandler::GetEndGamePurchasesCount(const QString &language, int length, const DateTime &date) const
{
    return readDay(language, length, dateString(date))->endGamePurchasesCount;
}

Live<QList<int>> DailyDataHandler::GetRevealedIndexes(const QString &language, int length,
                                                      const QString &dateString) const
{
    return listOfDay(language, length, dateString, &Day::revealedIndexes);
}

Live<QStringList> DailyDataHandler::GetRevealedKeyboardLetters(const QString &language, int length,
                                                               const DateTime &date) const
{
    return listOfDay(language, length, dateString(date), &Day::revealedKeyboardLabels);
}

bool DailyDataHandler::IsTodayGameOver(const QString &language, int length) const
{
    const auto day = GetSaveData(language, length, today());
    // With 6 rows, a lost game is over at the sixth guess, and a won one as soon as didWin is set.
    return day && day->isFinished();
}

bool DailyDataHandler::IsTodayGameVictory(const QString &language, int length) const
{
    return readDay(language, length, dateString(today()))->didWin;
}

// ---- Streaks

int DailyDataHandler::GetCurrentStreak(const QString &language, int length) const
{
    return read(language, length)->CurrentStreak;
}

int DailyDataHandler::GetMaxStreak(const QString &language, int length) const
{
    return read(language, length)->MaxStreak;
}

// Leaves MaxStreak alone, even if the new value is higher. IncrementStreak() updates both.
void DailyDataHandler::SetCurrentStreak(const QString &language, int length, int value)
{
    edit(language, length)->CurrentStreak = value;
}

void DailyDataHandler::SetMaxStreak(const QString &language, int length, int value)
{
    edit(language, length)->MaxStreak = value;
}

void DailyDataHandler::IncrementStreak(const QString &language, int length)
{
    const auto record = edit(language, length);
    addTo(record->CurrentStreak);
    // A streak that rises from 4 to 5 lifts a maximum of 4 to 5, but leaves a maximum of 9.
    record->MaxStreak = std::max(record->MaxStreak, record->CurrentStreak);
}

// ---- Resets, claims, upkeep

int DailyDataHandler::GetResetPurchaseCount() const
{
    return BaseDataHandler::read<Pelmora::ResetLevelData>(ResetDataKey)->purchaseCount;
}

// The count and its date are written separately and neither setter touches the other, so a caller
// that begins a new day has to set both.
void DailyDataHandler::SetResetPurchaseCount(int count)
{
    BaseDataHandler::edit<Pelmora::ResetLevelData>(ResetDataKey)->purchaseCount = count;
}

QString DailyDataHandler::GetLastResetDate() const
{
    return BaseDataHandler::read<Pelmora::ResetLevelData>(ResetDataKey)->date;
}

void DailyDataHandler::SetLastResetDate(const QString &dateString)
{
    BaseDataHandler::edit<Pelmora::ResetLevelData>(ResetDataKey)->date = dateString;
}

// The language is looked up exactly as given, not in lower case as in GetDailyDataKey(), so
// reading and writing need the same spelling.
DateTime DailyDataHandler::GetLastDailyProgressClaimedDate(const QString &language) const
{
    return BaseDataHandler::read<ClaimDates>(ProgressClaimKey)->value(language);
}

void DailyDataHandler::SetLastDailyProgressClaimedDate(const QString &language, const DateTime &time)
{
    BaseDataHandler::edit<ClaimDates>(ProgressClaimKey)->insert(language, time);
}

// Replaces the whole history instead of merging it: days that aren't in `days` are gone. The map
// holds shared pointers, so the caller's day objects are the stored ones afterwards.
void DailyDataHandler::PopulateDailyDataAfterConversion(const QString &language, int length,
                                                        const Pelmora::DailyLevels &days, int streak, int maxStreak)
{
    m_changedAnyDay = true;
    const auto record = edit(language, length);
    record->DailyLevels = days;
    record->CurrentStreak = streak;
    record->MaxStreak = maxStreak;
}

// DailyWords is looked up by length alone. Lengths without a record are skipped, so a missing word
// list is only reported where there is history.
QString DailyDataHandler::HandleChangedWords(const QString &language)
{
    QString error;
    bool isChanged = false;
    for (const int length : selectedLengths()) {
        const auto record = find(language, length);
        if (!record)
            continue;
        const QStringList words = GameManager::Instance()->DailyWords.value(length);
        // Doesn't end the loop, so the other lengths are still repaired. If the lists for 4 and 6
        // letters are both missing, the message names the one that comes last.
        if (words.isEmpty())
            error = QStringLiteral("there are no daily words of %1 letters").arg(length);
        if (RepairDailyWords(*record, words, GameManager::ElapsedDays()))
            m_changedAnyDay = isChanged = true;
    }
    // One save covers all repaired lengths, and there is none if every day was already right.
    if (isChanged)
        SaveData();
    return error;
}

void DailyDataHandler::DeleteFutureWords(const QString &language)
{
    constexpr int daysAhead = 40;
    // The days are removed without editDay(), so m_changedDays doesn't know about them.
    m_changedAnyDay = true;
    for (const int length : selectedLengths()) {
        if (const auto record = find(language, length)) {
            // Starts with tomorrow, so today's game stays. On 20261225 this removes 20261226 to
            // 20270203; dates without an entry don't matter.
            for (int day = 1; day <= daysAhead; ++day)
                record->DailyLevels.remove(dateString(today().addDays(day)));
        }
    }
    SaveData();
}

} // namespace Pelmora
