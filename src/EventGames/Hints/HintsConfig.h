#pragma once

#include "Core/PelResource.h"

#include <QList>

#include <optional>

namespace Pelmora::Hints {

struct HintData
{
    QString id; // also the wallet's currency for owned hints
    QList<PelResource> cost;
    FIELDS(id, cost)

    // The price rises with each purchase of the day, up to the last one in the list.
    const PelResource &price(int purchases) const { return cost[std::clamp<int>(purchases, 0, cost.size() - 1)]; }
};

// The remote settings for the hints of an event game.
struct HintsConfig
{
    int maximumRVAds = 0;    // hints per day for a rewarded ad
    bool favorRVAds = false; // offer the ad even if the player can pay
    QList<HintData> hints;   // in the order of their buttons
    FIELDS(maximumRVAds, favorRVAds, hints)

    bool IsConfigValid() const; // logs what is wrong
};

QString testConfig(const QList<std::pair<QString, int>> &gemPrices); // with these hints and prices
std::optional<HintsConfig> readHintsConfig(const QString &json);     // empty if invalid, which is logged

} // namespace Pelmora::Hints
