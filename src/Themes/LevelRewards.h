#pragma once

#include "Core/Core.h"
#include "Economy/RewardData.h"
#include "Engine/Task.h"

#include <QString>

// Shows what a won level has brought. Each screen lies over the level, and ends when the player is done with it.
namespace Pelmora::LevelRewards {

Task<> ThemePiece(QString themeId, bool isNew);     // the picture, and where the new piece goes
Task<> CardGame(RewardData deck, RewardData bonus); // goes on where it was left
Task<> GuessReward(Reward reward);

} // namespace Pelmora::LevelRewards
