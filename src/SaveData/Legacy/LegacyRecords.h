#pragma once

#include "Core/Core.h"
#include "Engine/OrderedMap.h"
#include "Engine/Record.h"

#include <QStringList>

// The daily words in the two oldest formats of the save file.
namespace Pelmora::Legacy {

struct DailyWordSaveData
{
    QString date; // "yyyyMMdd"
    QString correctWord;
    QStringList attempts;
    bool didWin = false;
    QList<QStringList> LetterStates;
    FIELDS(date, correctWord, attempts, didWin, LetterStates)
};

struct LanguageSaveData // all words have five letters
{
    QString languageName;
    QList<DailyWordSaveData> entries;
    OrderedMap<int, int> AttemptsCount;
    FIELDS(languageName, entries, AttemptsCount)
};

struct NewLanguageSaveData // by word length
{
    using Counts = OrderedMap<int, int>;
    static Counts sixAttempts() { return {{1, 0}, {2, 0}, {3, 0}, {4, 0}, {5, 0}, {6, 0}}; }

    QString languageName;
    OrderedMap<int, QList<DailyWordSaveData>> Entries = {{4, {}}, {5, {}}, {6, {}}};
    OrderedMap<int, Counts> Attempts = {{4, sixAttempts()}, {5, sixAttempts()}, {6, sixAttempts()}};
    Counts Streaks = {{4, 0}, {5, 0}, {6, 0}};
    Counts MaxStreaks = Streaks;
    FIELDS(languageName, Entries, Attempts, Streaks, MaxStreaks)
};

} // namespace Pelmora::Legacy
