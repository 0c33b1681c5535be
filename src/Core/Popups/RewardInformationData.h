#pragma once

#include "Core/Core.h"

#include <QString>

#include <optional>

namespace Pelmora::RewardInformationData {

struct RewardInformation
{
    QString rewardKey; // a resource id such as "GEM"
    QString rewardNameLocalizationKey;
};

std::optional<RewardInformation> GetRewardInformation(const QString &rewardKey);

} // namespace Pelmora::RewardInformationData
