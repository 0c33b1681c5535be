#pragma once

#include "Core/GameEvents/GameEvents.h"
#include "Core/GameEvents/MissionTerms.h"

#include <QList>

namespace Pelmora {

QList<AchievementType> missionsOfDailyWin(int wordLength);
DailyGameEvents::Data describeDailyGame(const DateTime &date, int addedAttempts);

} // namespace Pelmora
