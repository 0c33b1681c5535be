#pragma once

#include "Economy/PelGachaBox.h"
#include "LiveEvents/PelEvent.h"
#include "Seltrane/Levels/Level.h"

#include <optional>

namespace Pelmora::Seltrane {

// A gift that the player gets for a number of points.
struct Milestone
{
    int unlockPoints = 0;
    QString iconName;
    QString labelBackgroundColor;     // "#FF4EC5"
    QList<PelWeightedBundle> rewards; // one of them is chosen at random
    FIELDS(unlockPoints, iconName, labelBackgroundColor, rewards)
};

// The remote settings of one letter-board event.
struct SeltraneConfig
{
    PelEventConfig eventConfig{.id = -1}; // an id of -1 if the settings have none
    int initialBalance = 0;               // keys at the start
    QString backgroundImage;              // the hidden picture
    std::optional<GridSize> gridSize;
    QList<Milestone> milestones; // sorted by points
    QList<Level> levels;         // one for each field of the picture
    FIELDS(eventConfig, initialBalance, backgroundImage, gridSize, milestones, levels)

    bool isComplete(const QList<Difficulty> &difficulties) const;
    static SeltraneConfig GetTestConfig();
};

} // namespace Pelmora::Seltrane
