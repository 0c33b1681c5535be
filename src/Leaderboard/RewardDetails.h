#pragma once

#include "Core/PelResource.h"

namespace Pelmora::Leaderboard {

// Opens a popup with everything in a reward.
void showRewardDetails(const QString &iconName, const QList<PelResource> &bundle);

} // namespace Pelmora::Leaderboard
