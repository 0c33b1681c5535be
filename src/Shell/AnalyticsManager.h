/*
 * Declares one service for reporting what happens in the game. The three Log methods take a ready
 * event name or token with a free map of parameters; the others take the facts of a single
 * happening as typed arguments. All of them return void, so a caller learns nothing about the
 * outcome and can't react to it.
 */
#pragma once

#include "Core/GameLogic/GameMode.h"
#include "Core/GameLogic/HintType.h"
#include "Engine/Service.h"

#include <QString>
#include <QVariantMap>

namespace Pelmora {

// Reports to the analytics services what happens in the game. Never fails: what can't be sent is logged.
class AnalyticsManager : public Service<AnalyticsManager>
{
public:
    void LogCloudAnalyticsEvent(const QString &eventName, const QVariantMap &parameters);
    void LogVantigoAnalyticsEvent(const QString &eventName, const QVariantMap &parameters); // to the publisher
    // An event without details needs only its token, because the parameters default to an empty
    // map.
    void LogAttributionEvent(const QString &token, const QVariantMap &parameters = {}); // only if the player allows it

    // --- Games. Dates are days such as "20260310" ---
    void EndGameEvent(bool didWin, int attempts, const QString &language, int difficulty, const QString &date,
                      int streak, int maxStreak);
    void CompleteEndlessLevelEvent(const QString &language, int level, int attemptsCount);
    void CompleteFtueTutorialLevelEvent(const QString &language, int level, int attemptsCount);
    // Here the language and level come before didWin, whereas EndGameEvent() starts with didWin.
    // Since bool and int convert into each other silently, arguments in the wrong order still
    // compile.
    void CompleteWordRunLevelEvent(const QString &language, int level, bool didWin, int attemptsCount, int maxStreak,
                                   int difficulty);
    // Takes the same types in the same order as CompleteWordRunLevelEvent(), so the compiler can't
    // notice if a mode calls the wrong one.
    void CompleteNormalModeLevelEvent(const QString &language, int level, bool didWin, int attempts, int maxStreak,
                                      int difficulty);
    void SendEndGameEventOnAdjust();
    void CheckDayZeroRetentionGameplayEvents(int completedWordsCount);
    void GameCompletedDuringFirstSessionEvent(GameMode mode, const QString &language, int difficulty, bool didWin);

    // --- First steps ---
    void OnFTUEGameFinishedEvent(bool didWin, int attempts, const QString &language, int difficulty,
                                 const QString &date);
    void OnFTUEStepCompletedEvent(const QString &step);

    // --- Hints and purchases ---
    void HintUsedEvent(const QString &language, const QString &gameMode, int difficulty, const QString &level,
                       HintType hint, const QString &paymentType, int attemptsCount, int currentBalance);
    // The mode is a text here and in HintUsedEvent(), but a GameMode value in
    // GameCompletedDuringFirstSessionEvent().
    void EndGamePurchaseEvent(const QString &language, const QString &date, int difficulty, int currentAttempts,
                              int purchaseCount, const QString &gameMode);
    void ResetLevelPurchaseEvent(const QString &language, const QString &date, int difficulty, int currentAttempts,
                                 int purchaseCount);
    void OnPlayerCollectDailyProgressRewardEvent(bool isDouble);
    void OnPlayerOpenShopEvent();
    // To the attribution service and the publisher. The economy adds its own event.
    void InAppPurchaseEvent(const QString &transactionId, const QString &realMoneyPurchaseId, double price,
                            const QString &currency);

    // --- Challenges ---
    void SocialChallengeSendEvent(const QString &language, int difficulty);
    void SocialChallengeCompleteEvent(bool didWin, int attempts, const QString &language, int difficulty);
};

} // namespace Pelmora
