#pragma once

#include "Core/GameLogic/Rows.h"
#include "Engine/DateTime.h"
#include "Engine/OrderedMap.h"
#include "Engine/Record.h"

#include <QStringList>

#include <memory>

namespace Pelmora {

// One daily word, of today or an earlier day.
struct DailyLevelData
{
    QString correctWord;
    int maxAttempts = 0; // rows; 0 = not set yet
    QStringList attempts;
    bool didWin = false;
    bool isPlayedOnCurrentDay = false; // the last guess was made on the day of the word
    DateTime playedDateTime;           // local time of the last guess
    int savedGameplaySeconds = 0;
    int endGamePurchasesCount = 0;
    QList<int> revealedIndexes;
    QStringList revealedKeyboardLabels;
    int resetCount = 0;
    FIELDS(correctWord, maxAttempts, attempts, didWin, isPlayedOnCurrentDay, playedDateTime, savedGameplaySeconds,
           endGamePurchasesCount, revealedIndexes, revealedKeyboardLabels, resetCount)

    // A day can have hints and playing time before its first guess.
    bool isFinished() const { return didWin || (!attempts.isEmpty() && attempts.size() >= maxAttempts); }
};

using DailyLevels = OrderedMap<QString, std::shared_ptr<DailyLevelData>>; // by day, "yyyyMMdd"

// All daily words of one language and word length.
struct DailyData
{
    Pelmora::DailyLevels DailyLevels;
    int CurrentStreak = 0;
    int MaxStreak = 0;
    QList<DateTime> FullyCompletedMonths; // the first day of each
    int maxCompletedDaysInAMonth = 0;
    FIELDS(DailyLevels, CurrentStreak, MaxStreak, FullyCompletedMonths, maxCompletedDaysInAMonth)

    void loaded()
    {
        DailyLevels.removeIf([](const auto &day) { return !day.second; });
        for (const auto &[date, day] : DailyLevels)
            day->maxAttempts = saneRows(day->maxAttempts);
    }
};

// The number of paid resets of daily words on one day.
struct ResetLevelData
{
    QString date;
    int purchaseCount = 0;
    FIELDS(date, purchaseCount)
};

} // namespace Pelmora
