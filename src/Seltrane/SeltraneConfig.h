#pragma once

#include "Economy/PelGachaBox.h"
#include "LiveEvents/PelEvent.h"
#include "Seltrane/Levels/Level.h"

#include <optional>

namespace Pelmora::Seltrane {

// A gift on the way to the whole picture.
struct Milestone
{
    int unlockPoints = 0;
    QString iconName;
    QString labelBackgroundColor;     // "#FF4EC5"
    QList<PelWeightedBundle> rewards; // one of them, by chance
    FIELDS(unlockPoints, iconName, labelBackgroundColor, rewards)
};

// One letter-board event as remote settings describe it.
struct SeltraneConfig
{
    PelEventConfig eventConfig{.id = -1}; // one that is not given is none
    int initialBalance = 0;               // keys that the player begins with
    QString backgroundImage;              // the hidden picture
    std::optional<GridSize> gridSize;
    QList<Milestone> milestones; // by rising points
    QList<Level> levels;         // one for each field of the grid
    FIELDS(eventConfig, initialBalance, backgroundImage, gridSize, milestones, levels)

    bool isComplete(const QList<Difficulty> &difficulties) const;
    static SeltraneConfig GetTestConfig();
};

} // namespace Pelmora::Seltrane
