#pragma once

#include "Core/GameEvents/MissionTerms.h"
#include "Engine/OrderedMap.h"
#include "Offers/Bundles/BundleOffer.h"
#include "SaveData/Records/DailyMission.h"

namespace Pelmora {

// A bundle that is offered when the player reaches a milestone.
struct MilestoneBundleConfig
{
    RewardBundleConfig bundle;
    RequiredAchievement TriggerCondition;
    int AvailabilityDurationInHours = 0;
    // The popup opens at the start of a run only if at most this many hours are left.
    int HoursLeftToForceShow = 0;
    int ClearedLevelsAmountToForceShow = 0; // the popup also opens after this many levels
    FIELDS(bundle, TriggerCondition, AvailabilityDurationInHours, HoursLeftToForceShow, ClearedLevelsAmountToForceShow)
};

// assets/Settings/Bundles.json
struct Bundles
{
    QList<RewardBundleConfig> starterPacks; // remote settings select one, starting at 1
    OrderedMap<QString, RewardBundleConfig> seasons;
    // In the order of the game; progress is saved by index, so it must not change.
    QList<MilestoneBundleConfig> milestones;
    FIELDS(starterPacks, seasons, milestones)
};

const Bundles &bundles();

// Grants rewards that were paid for but aren't in the catalogue. If offline, currencies are owed.
void giveSoldRewards(const QList<RewardItemData> &rewards, Category category, const QStringList &boxes = {});

} // namespace Pelmora
