/*
 * Picks the length and the word of the next level, using the short histories in the save.
 * newLength() and newWord() read a history, let pickLength() or pickWord() choose, and write the
 * history back, cut to its newest entries. The functions that hold the rules work on plain lists
 * and don't touch the save.
 */
#include "Classic/RunWords.h"

#include "Engine/Device.h"
#include "SaveData/RunDataHandler.h"
#include "Shell/GameManager.h"

#include <QSet>

namespace Pelmora {

namespace {

template<typename T>
T anyOf(const QList<T> &list)
{
    return list.isEmpty() ? T() : list[randomInt(0, int(list.size()))];
}

template<typename T>
QList<T> lastOf(const QList<T> &list, int count)
{
    // With 5 entries and a count of 2 this starts at index 3. A shorter list starts at 0 and stays
    // whole.
    return list.mid(std::max<qsizetype>(0, list.size() - count));
}

} // namespace

int newLength(RunDataHandler &saves, const QString &language, int wished)
{
    constexpr int Remembered = 2;
    const QList<int> possible = GameManager::Instance()->GetLanguageInfoByLanguageName(language).difficulties;
    QList<int> lengths = saves.GetLastLengthsPlayed(language);
    // A wished length enters the history too, so it counts for the rule against repeats in
    // pickLength().
    lengths.append(possible.contains(wished) ? wished : pickLength(possible, lengths));
    saves.SaveLastLengthsPlayed(language, lastOf(lengths, Remembered));
    return lengths.last();
}

QString newWord(RunDataHandler &saves, const QString &language, int length, int remembered, const QStringList &ownWords)
{
    const QStringList words = daysToCome(GameManager::Instance()->DailyWords.value(length), GameManager::ElapsedDays());
    QStringList recent = saves.GetLastWordsPlayed(language);
    const QString word = pickWord(ownWords.isEmpty() ? words : ownWords, words, recent);
    // Without a word the history stays as it was.
    if (word.isEmpty())
        return {};
    recent.append(word);
    saves.SaveLastWordsPlayed(language, lastOf(recent, remembered));
    return word;
}

QString pickWord(QStringList ownWords, const QStringList &dailyWords, const QStringList &recent)
{
    const QSet<QString> known(dailyWords.begin(), dailyWords.end());
    ownWords.removeIf([&](const QString &word) { return !known.contains(word); });
    // One draw per usable own word, or a single draw from the daily words if there are none. If
    // every draw was played recently, the last line takes any daily word, even a recent one.
    const int draws = std::max(1, int(ownWords.size()));
    for (int i = 0; i < draws; ++i) {
        const QString word = anyOf(ownWords.isEmpty() ? dailyWords : ownWords);
        if (!recent.contains(word))
            return word;
    }
    return anyOf(dailyWords);
}

QStringList daysToCome(const QStringList &dailyWords, int today)
{
    constexpr int Enough = 365;
    // Of 1000 words, day 600 leaves 400, so the list starts there. Day 700 would leave only 300,
    // so all 1000 are returned.
    return today > 0 && dailyWords.size() - today >= Enough ? dailyWords.mid(today) : dailyWords;
}

int pickLength(QList<int> lengths, const QList<int> &recent)
{
    const qsizetype count = recent.size();
    // After 5, 5 the lengths 4, 5, 6 shrink to 4 and 6. A language's only length is kept, or there
    // would be nothing to choose.
    if (lengths.size() > 1 && count >= 2 && recent[count - 1] == recent[count - 2])
        lengths.removeOne(recent.last());
    return anyOf(lengths);
}

} // namespace Pelmora
