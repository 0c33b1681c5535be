#pragma once

#include "Core/Core.h"
#include "Economy/RewardData.h"
#include "Engine/Task.h"

#include <QString>

// What a won level can bring. Each screen lies over the level, and ends when the player is done with it.
namespace Pelmora::LevelRewards {

Task<> ThemePiece(QString themeId); // gives one, and shows where it goes
Task<> CardGame(RewardData deck, RewardData bonus);
Task<> GuessReward(Reward reward);

} // namespace Pelmora::LevelRewards
