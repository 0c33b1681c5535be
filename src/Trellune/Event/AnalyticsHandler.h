#pragma once

#include "Core/Core.h"

#include <QString>

// Analytics of the crossword event. Levels count from 1.
namespace Pelmora::Trellune::AnalyticsHandler {

void OnTutorialStepCompleted(const QString &language, int eventId, const QString &stepName);
void OnLevelStarted(int level);
void OnLevelRetried(int level);
void OnLevelFinished(const QString &language, int eventId, bool didWin, int level, int totalSwaps, int remainingSwaps);
void OnTowerCompleted(const QString &language, int eventId);
void OnLivesPurchased(const QString &language, int eventId, int level, const QString &payment);
void OnEndGamePurchase(const QString &language, int level, int purchaseCount, const QString &payment, int totalSwaps);
void OnHintUsed(const QString &language, int eventId, const QString &hintId, const QString &payment, int level,
                int currentSwaps, int totalSwaps, int currencyBalance);
void OnPlayerRanked(int eventId, int rank); // counts from 0, like the leaderboards
void OnOutOfLives(const QString &language, int eventId, int level);

} // namespace Pelmora::Trellune::AnalyticsHandler
