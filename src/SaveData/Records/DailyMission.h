#pragma once

#include "Core/GameEvents/MissionTerms.h"
#include "Engine/Record.h"

#include <QList>

namespace Pelmora {

struct RequiredAchievement
{
    Pelmora::AchievementType AchievementType = Pelmora::AchievementType::Free;
    QList<int> Objectives; // X, and Y for types that have one
    FIELDS(AchievementType, Objectives)

    bool IsPurchasableAchievement() const { return AchievementType == Pelmora::AchievementType::RequiresXGems; }
    int GetPurchaseAmount() const { return Objectives.value(0); } // in gems
};

struct MissionReward
{
    MissionRewardType RewardType = MissionRewardType::Gems;
    int RewardAmount = 0;
    FIELDS(RewardType, RewardAmount)
};

// A weekly mission and the player's progress in it.
struct DailyMission
{
    RequiredAchievement requiredAchievement;
    Pelmora::DailyMissionCategory DailyMissionCategory = Pelmora::DailyMissionCategory::Default;
    Pelmora::DailyMissionType DailyMissionType = Pelmora::DailyMissionType::Normal;
    int MinimumLevelToUnlock = 0;
    Pelmora::MissionReward MissionReward;
    int CurrentValue = 0;
    bool IsClaimed = false;
    FIELDS(requiredAchievement, DailyMissionCategory, DailyMissionType, MinimumLevelToUnlock, MissionReward,
           CurrentValue, IsClaimed)

    bool IsCompleted() const
    {
        return !requiredAchievement.Objectives.isEmpty() && CurrentValue >= requiredAchievement.Objectives.first();
    }
    void ResetData()
    {
        CurrentValue = 0;
        IsClaimed = false;
    }
};

} // namespace Pelmora
