#pragma once

#include "Core/GameEvents/MissionTerms.h"
#include "Engine/OrderedMap.h"
#include "Offers/Bundles/BundleOffer.h"
#include "SaveData/Records/DailyMission.h"

namespace Pelmora {

// Offered when the player has come so far.
struct MilestoneBundleConfig
{
    RewardBundleConfig bundle;
    RequiredAchievement TriggerCondition;
    int AvailabilityDurationInHours = 0;
    int HoursLeftToForceShow = 0;           // the popup opens at the start of a run only in the last hours
    int ClearedLevelsAmountToForceShow = 0; // and after so many levels
    FIELDS(bundle, TriggerCondition, AvailabilityDurationInHours, HoursLeftToForceShow, ClearedLevelsAmountToForceShow)
};

// assets/Settings/Bundles.json
struct Bundles
{
    QList<RewardBundleConfig> starterPacks; // remote settings choose one, counted from 1
    OrderedMap<QString, RewardBundleConfig> seasons;
    QList<MilestoneBundleConfig> milestones; // from the first to the last; saved by their place
    FIELDS(starterPacks, seasons, milestones)
};

const Bundles &bundles();

// What was paid for and the catalogue doesn't grant. Without a line the currencies among it are owed.
void giveSoldRewards(const QList<RewardItemData> &rewards, Category category, const QStringList &boxes = {});

} // namespace Pelmora
