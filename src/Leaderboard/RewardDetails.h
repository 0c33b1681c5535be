#pragma once

#include "Core/PelResource.h"

namespace Pelmora::Leaderboard {

// A popup with all that is in a reward.
void showRewardDetails(const QString &iconName, const QList<PelResource> &bundle);

} // namespace Pelmora::Leaderboard
