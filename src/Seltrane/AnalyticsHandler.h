#pragma once

#include "Core/Core.h"

#include <QString>

// Analytics of the letter-board event. `language` is the language's name, `level` the letters of its board.
namespace Pelmora::Seltrane::AnalyticsHandler {

void OnTutorialStepCompleted(const QString &language, int eventId, const QString &stepName);
void OnLevelStarted(const QString &level);
void OnLevelFinished(const QString &language, int eventId, const QString &level, int score, int scorablesFound,
                     int bonusFound);
void OnHintUsed(const QString &language, int eventId, const QString &hintId, const QString &payment,
                const QString &level, int remainingScorables, int remainingBonus, int currencyBalance);
void OnEventCompleted(const QString &language, int eventId, int score);

void OnLevelCompleted(const QString &level, int score); // reports only the progress

} // namespace Pelmora::Seltrane::AnalyticsHandler
