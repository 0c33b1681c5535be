#pragma once

#include "Core/PelResource.h"

#include <QList>

namespace Pelmora::Leaderboard {

// What one rank of a standing board wins.
struct Reward
{
    QString iconName;
    QList<PelResource> bundle;
    FIELDS(iconName, bundle)
    bool operator==(const Reward &) const = default;
};

} // namespace Pelmora::Leaderboard
