#pragma once

#include "Core/GameEvents/GameEvents.h"
#include "Core/GameEvents/MissionTerms.h"

#include <QList>

namespace Pelmora {

QList<AchievementType> missionsOfDailyWin(int wordLength);
int wordLengthOf(AchievementType mission); // for missions that ask for daily words of one length; otherwise 0
DailyGameEvents::Data describeDailyGame(const DateTime &date, int addedAttempts);
// Call it in the same saved change when the player pays to play on. If the word's day is over, the calendar won't
// charge for it again.
void keepDayOpen(const DateTime &day, int wordLength, const QString &language);

} // namespace Pelmora
