#pragma once

#include "Core/GameEvents/GameEvents.h"
#include "Core/GameEvents/MissionTerms.h"

#include <QList>

namespace Pelmora {

QList<AchievementType> missionsOfDailyWin(int wordLength);
int wordLengthOf(AchievementType mission); // for missions that ask for daily words of one length; otherwise 0
DailyGameEvents::Data describeDailyGame(const DateTime &date, int addedAttempts);

} // namespace Pelmora
