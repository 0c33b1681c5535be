#pragma once

#include "Core/Core.h"
#include "Economy/RewardData.h"
#include "Engine/Task.h"

#include <QString>

// Show what a won level has brought. Each screen covers the level, and finishes when the player is done with it.
namespace Pelmora::LevelRewards {

Task<> ThemePiece(QString themeId, bool isNew);     // the picture, and the place of the new piece
Task<> CardGame(RewardData deck, RewardData bonus); // continues where it was left
Task<> GuessReward(Reward reward);

} // namespace Pelmora::LevelRewards
