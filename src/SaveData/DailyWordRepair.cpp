/*
 * Brings saved days back in line with the list of daily words, where the index of a word is its
 * number of days after the initial date. RepairDailyWords walks from the newest day back, takes
 * out each mismatch and lets moveToItsDate choose new dates. The choices wait in a separate map
 * until the walk is over, so that moved days are not checked again.
 */
#include "SaveData/DailyWordRepair.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Text/Utils.h"
#include "Shell/GameManager.h"

namespace Pelmora {

using DebugUtils::Log;

namespace {

QString dateOf(int dayIndex)
{
    return Utils::GetFormattedDateFromDateTime(GameManager::InitialDate().addDays(dayIndex), false);
}

bool sameWord(const QString &a, const QString &b)
{
    return a.compare(b, Qt::CaseInsensitive) == 0;
}

// Moves a day to the date that its word belongs to now, if there is one.
void moveToItsDate(const DailyLevelData &day, const QString &wordExpectedHere, const DailyLevels &days,
                   const QStringList &words, DailyLevels &moved)
{
    // The first day to claim a date keeps it. The day is copied, so the entry in the record can be
    // removed afterwards.
    const auto claim = [&](const QString &date) {
        if (!moved.contains(date))
            moved.insert(date, std::make_shared<DailyLevelData>(day));
    };
    QString free;
    bool exchanged = false;
    for (qsizetype i = words.size() - 1; i >= 0; --i) {
        if (words[i] != day.correctWord)
            continue;
        const QString date = dateOf(int(i));
        const auto other = days.value(date);
        if (!other) {
            // The walk starts at the newest word, so the first free date found is the latest one
            // and is kept.
            free = free.isEmpty() ? date : free;
        } else if (other->correctWord == wordExpectedHere) {
            claim(date);
            exchanged = true;
        }
    }
    // A free date is used only when no exchange was possible.
    if (!exchanged && !free.isEmpty())
        claim(free);
}

} // namespace

bool RepairDailyWords(DailyData &record, const QStringList &allWords, int todayIndex)
{
    // Cutting the list after today keeps later dates out of both the check and the moves.
    const QStringList words = allWords.mid(0, todayIndex + 1);
    if (words.isEmpty() || todayIndex < 0)
        return false;
    DailyLevels &days = record.DailyLevels;
    DailyLevels moved;
    bool isChanged = false;
    // The remainder keeps the index inside a list that ends before today.
    for (int i = int(todayIndex % words.size()); i >= 0; --i) {
        const QString date = dateOf(i);
        const auto day = days.value(date);
        if (!day || sameWord(day->correctWord, words[i]))
            continue;
        const QString word = day->correctWord;
        if (words.contains(word, Qt::CaseInsensitive)) {
            Log(QStringLiteral(
                    "Mismatch! Save data for %1 contains \"%2\", but the correct word for this date is \"%3\".")
                    .arg(date, word, words[i]));
            // Suppose day 5 holds A but should hold B, and day 2 the reverse. Day 5 is handled
            // first and claims date 2 by exchange. Once it is removed, date 5 is free, and day 2
            // claims it.
            moveToItsDate(*day, words[i], days, words, moved);
        }
        Log(QStringLiteral("Removing entry for word \"%1\"").arg(word));
        days.remove(date);
        isChanged = true;
    }
    for (const auto &[date, day] : moved) {
        Log(QStringLiteral("Reordering data from word \"%1\" to date %2").arg(day->correctWord, date));
        days.insert(date, day);
    }
    return isChanged;
}

} // namespace Pelmora
