#pragma once

#include "Economy/RewardData.h"

namespace Pelmora {

// What levels give: assets/Settings/NormalMode.json.
struct NormalModeRewards
{
    struct LevelAdjustData
    {
        int level = 0; // an absolute one
        QString adjustToken;
        FIELDS(level, adjustToken)
    };

    QList<RewardData> MiniGameRewards; // a deck for each card game that was played; then from the first again
    QList<RewardData> MiniGameBonusRewards;
    QList<RewardData> LevelRewardsPerGuess;      // the first for a win with one guess
    QList<LevelAdjustData> LevelsAdjustDataList; // attribution events that tell how far the player came
    FIELDS(MiniGameRewards, MiniGameBonusRewards, LevelRewardsPerGuess, LevelsAdjustDataList)

    QString GetAdjustTokenForLevel(int level) const;
};

} // namespace Pelmora
