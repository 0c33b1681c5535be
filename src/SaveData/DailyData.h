#pragma once

#include "Core/GameLogic/Rows.h"
#include "Engine/DateTime.h"
#include "Engine/OrderedMap.h"
#include "Engine/Record.h"

#include <QStringList>

#include <memory>

namespace Pelmora {

// One daily word of the past or of today.
struct DailyLevelData
{
    QString correctWord;
    int maxAttempts = 0; // rows; 0: not set yet
    QStringList attempts;
    bool didWin = false;
    bool isPlayedOnCurrentDay = false; // the last guess was made on the day itself
    DateTime playedDateTime;           // local time of the last guess
    int savedGameplaySeconds = 0;
    int endGamePurchasesCount = 0;
    QList<int> revealedIndexes;
    QStringList revealedKeyboardLabels;
    int resetCount = 0;
    FIELDS(correctWord, maxAttempts, attempts, didWin, isPlayedOnCurrentDay, playedDateTime, savedGameplaySeconds,
           endGamePurchasesCount, revealedIndexes, revealedKeyboardLabels, resetCount)

    // A day may have hints and seconds of play before its first guess.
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

// How often a daily word was bought anew on one day.
struct ResetLevelData
{
    QString date;
    int purchaseCount = 0;
    FIELDS(date, purchaseCount)
};

} // namespace Pelmora
