#pragma once

#include "Core/PelResource.h"

#include <QList>

namespace Pelmora::Leaderboard {

// The reward for one rank of a permanent board.
struct Reward
{
    QString iconName;
    QList<PelResource> bundle;
    FIELDS(iconName, bundle)
    bool operator==(const Reward &) const = default;
};

} // namespace Pelmora::Leaderboard
