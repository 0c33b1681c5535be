#pragma once

#include "Core/PelResource.h"
#include "Economy/RewardData.h"

#include <optional>

// Between the rewards of tables and the currencies of the wallet.
namespace Pelmora::RewardDataUtilities {

QString GetCurrencyId(RewardType type); // null for a type that is none

QList<PelResource> GetResource(const RewardData &rewardData); // without those that are no currency, as the next ones
std::optional<Reward> GetRewardFromPelResource(const PelResource &resource);
RewardData GetRewardDataFromPelResources(const QList<PelResource> &resources);

QString GetResourceSprite(const Reward &reward); // URL of its picture; empty when it has none

} // namespace Pelmora::RewardDataUtilities
