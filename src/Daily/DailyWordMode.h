#pragma once

#include "Core/GameEvents/GameEvents.h"
#include "Core/GameEvents/MissionTerms.h"
#include "Shell/ModeRecord.h"

#include <QList>

namespace Pelmora {

const ModeRecord &dailyMode();

QList<AchievementType> missionsOfDailyWin(int wordLength);
DailyGameEvents::Data describeDailyGame(const DateTime &date, int addedAttempts);

} // namespace Pelmora
