#pragma once

#include "Core/PelResource.h"
#include "Economy/RewardData.h"

#include <optional>

// Converts between rewards in tables and currencies of the wallet.
namespace Pelmora::RewardDataUtilities {

QString GetCurrencyId(RewardType type); // null for an invalid type

QList<PelResource> GetResource(const RewardData &rewardData); // these skip rewards that aren't currencies
std::optional<Reward> GetRewardFromPelResource(const PelResource &resource);
RewardData GetRewardDataFromPelResources(const QList<PelResource> &resources);

QString GetResourceSprite(const Reward &reward); // URL of its picture; empty if there is none

} // namespace Pelmora::RewardDataUtilities
