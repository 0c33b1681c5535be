#pragma once

#include "Economy/RewardData.h"

namespace Pelmora {

// The rewards of the levels: assets/Settings/NormalMode.json.
struct NormalModeRewards
{
    struct LevelAdjustData
    {
        int level = 0; // an absolute one
        QString adjustToken;
        FIELDS(level, adjustToken)
    };

    QList<RewardData> MiniGameRewards; // one deck for each card game played; the last one is repeated
    QList<RewardData> MiniGameBonusRewards;
    QList<RewardData> LevelRewardsPerGuess;      // the first for a win with one guess
    QList<LevelAdjustData> LevelsAdjustDataList; // attribution events for the player's progress
    FIELDS(MiniGameRewards, MiniGameBonusRewards, LevelRewardsPerGuess, LevelsAdjustDataList)

    QString GetAdjustTokenForLevel(int level) const;
};

} // namespace Pelmora
